#pragma once

#include <string>

namespace quarn2d {

class QNFileHelper {
public:
    // Replaces the destination by a whole copy. When that fails, or is cut off, the old file stays as it was.
    static bool copyFile(const std::string& source, const std::string& destination);
};

}
