/*
 * Writes to a neighbour named with ".new" and renames it over the target; copying supplies a
 * writer that copies and syncs.
 */
#include "framework/presentation/resources/QNFileHelper.h"

#include "engine/files/Files.h"

#include <filesystem>

namespace fs = std::filesystem;

namespace quarn2d {

bool QNFileHelper::replaceFile(const std::string& path, const std::function<bool(const std::string&)>& write) {
    const std::string fresh = path + ".new";
    std::error_code error;
    if (write(fresh)) {
        fs::rename(fresh, path, error);
        if (!error) return true;
    }
    // Reached when the writer or the rename fails, so that no partial copy stays behind.
    fs::remove(fresh, error);
    return false;
}

bool QNFileHelper::copyFile(const std::string& source, const std::string& destination) {
    return replaceFile(destination, [&source](const std::string& copy) {
        std::error_code error;
        fs::copy_file(source, copy, fs::copy_options::overwrite_existing, error);
        // Synced before the rename, or the new name could reach the disk ahead of its data.
        return !error && Files::sync(copy);
    });
}

}
