#include "framework/presentation/resources/QNFileHelper.h"

#include <filesystem>

namespace quarn2d {

bool QNFileHelper::copyFile(const std::string& source, const std::string& destination) {
    std::error_code error;
    return std::filesystem::copy_file(source, destination, std::filesystem::copy_options::overwrite_existing, error);
}

}
