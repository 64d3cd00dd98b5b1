/*
 * Diverts the log into a list shared by the process, under a mutex, so that several threads may
 * log.
 */
#include "tests/support/LogLines.h"

#include "engine/app/Log.h"

#include <mutex>
#include <utility>

namespace {

std::mutex lock;
std::vector<std::string> lines;

}

LogLines::LogLines() {
    setLogSink([](const char* line) {
        std::lock_guard guard(lock);
        lines.emplace_back(line);
    });
}

LogLines::~LogLines() {
    setLogSink(nullptr);
    // The list outlives the object, and the next one must not start with old lines.
    take();
}

std::vector<std::string> LogLines::take() {
    std::lock_guard guard(lock);
    return std::exchange(lines, {});
}
