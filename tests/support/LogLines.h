#pragma once

#include <string>
#include <vector>

// Keeps the lines that are logged while it lives, in the place of the platform log.
class LogLines {
public:
    LogLines();
    ~LogLines();
    LogLines(const LogLines&) = delete;
    LogLines& operator=(const LogLines&) = delete;

    // What was logged since the last call.
    std::vector<std::string> take();
};
