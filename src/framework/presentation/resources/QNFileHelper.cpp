#include "framework/presentation/resources/QNFileHelper.h"

#include <filesystem>

namespace fs = std::filesystem;

namespace quarn2d {

bool QNFileHelper::copyFile(const std::string& source, const std::string& destination) {
    const std::string copy = destination + ".new";
    std::error_code error;
    fs::copy_file(source, copy, fs::copy_options::overwrite_existing, error);
    if (!error) fs::rename(copy, destination, error);
    if (!error) return true;
    std::error_code ignored;
    fs::remove(copy, ignored);
    return false;
}

}
