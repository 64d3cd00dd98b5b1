/*
 * Maps a file name to a path inside the pack's folder. A lookup asks the cache first, then tries
 * each search path with each resolution directory, and the first hit wins. Only hits are cached,
 * and they last until the folder is set anew.
 */
#include "framework/presentation/resources/QNAssetPack.h"

#include "engine/app/Missing.h"
#include "engine/files/Files.h"

namespace quarn2d {

void QNAssetPack::setAssetsPath(const std::string& path) {
    if (!path.empty() && path == assetsPath) return;
    assetsPath = path;
    if (!path.empty() && !path.ends_with('/')) assetsPath += '/';
    pathCache.clear();
}

std::string QNAssetPack::fullPathForFile(const std::string& file) {
    if (Files::isAbsolute(file)) return file;
    if (auto known = pathCache.find(file); known != pathCache.end()) return known->second;
    std::string path = findFile(file);
    // What is missing may still be delivered.
    if (path.empty()) {
        reportMissing("file", assetsPath + file);
    } else {
        pathCache.emplace(file, path);
    }
    return path;
}

std::string QNAssetPack::findFile(const std::string& file) const {
    std::string root = Files::getResourceRoot();
    std::vector<std::string> directories = Files::getResolutionDirectories();
    for (std::string searchPath : Files::getSearchPaths()) {
        // A search path below the resource root is cut to its relative part, so that it can be
        // appended to the pack's folder.
        if (searchPath.starts_with(root)) searchPath.erase(0, root.size());
        for (const std::string& directory : directories) {
            std::string path = getPathForFilename(file, directory, searchPath);
            if (!path.empty()) return path;
        }
    }
    return {};
}

std::string QNAssetPack::getPathForFilename(const std::string& file, const std::string& resolutionDirectory,
                                            const std::string& searchPath) const {
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the folder part is empty. For
    // "ui/a.png" split is 3.
    std::size_t split = file.rfind('/') + 1;
    std::string folder = assetsPath + searchPath + file.substr(0, split) + resolutionDirectory;
    return Files::fullPathInFolder(file.substr(split), folder);
}

}
