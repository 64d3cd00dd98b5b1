#pragma once

#include <string>

namespace quarn2d {

class QNFileHelper {
public:
    // Replaces the destination. True only when all of it has been written.
    static bool copyFile(const std::string& source, const std::string& destination);
};

}
