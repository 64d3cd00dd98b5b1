#pragma once

#include "engine/files/ResizableBuffer.h"

#include <string>
#include <string_view>
#include <vector>

// Finds, reads and writes files. A name is looked for in every search path and, below it, in every resolution
// directory; absolute paths are taken as they are wherever a name is. Missing files are ordinary: nothing is logged.
// Safe from any thread.
class Files {
public:
    enum class Status { Success = 0, NotFound, ReadFailed, TooLarge };

    // Folder names below the resource root, which itself always comes last.
    static void setSearchPaths(const std::vector<std::string>& folders);
    static std::vector<std::string> getSearchPaths();
    // Holds at least the empty text; the others end in "/".
    static void setResolutionDirectories(const std::vector<std::string>& directories);
    static std::vector<std::string> getResolutionDirectories();

    // Empty when there is no such file.
    static std::string fullPath(const std::string& name);
    // The same for this one folder; a relative one lies below the resource root.
    static std::string fullPathInFolder(const std::string& name, const std::string& folder);
    static bool exists(const std::string& name);
    static bool isAbsolute(const std::string& path);
    // The path in the form in which the platform's own calls open it, which here is the path itself.
    static const std::string& systemPath(const std::string& path) { return path; }

    // Folders, ending in "/".
    static std::string getResourceRoot();
    static std::string getWritablePath();
    // For the platform, and for tests.
    static void setResourceRoot(const std::string& folder);
    static void setWritablePath(const std::string& folder);

    // The whole file; empty when it cannot be read.
    static std::string readText(const std::string& name);
    static Status read(const std::string& name, ResizableBuffer& buffer);
    // True only when writing, flushing and closing all succeeded.
    static bool writeText(std::string_view text, const std::string& path);
    // Waits until a file, or the names in a folder, are on the disk, where a cut of the power leaves them alone. True
    // only when they are.
    static bool sync(const std::string& path);
    // With the folders above it. True as well when it is there already.
    static bool createFolder(const std::string& path);
    // The names in a folder, sorted, folders with "/" at their end. A relative folder lies below the resource root.
    static std::vector<std::string> list(const std::string& folder);
    static bool remove(const std::string& path);
};
