#pragma once

#include <functional>
#include <string>

namespace quarn2d {

class QNFileHelper {
public:
    // Both replace a file by one that was written whole beside it. When that fails, or is cut off, the old file stays
    // as it was. `write` gets the path to write to.
    static bool replaceFile(const std::string& path, const std::function<bool(const std::string&)>& write);
    // Waits for the disk: a cut of the power, too, leaves the old file or the whole copy.
    static bool copyFile(const std::string& source, const std::string& destination);
};

}
