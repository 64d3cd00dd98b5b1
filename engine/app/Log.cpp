/*
 * Formats a message, or puts a tag before it, and passes the finished line to the installed sink,
 * or to stderr while there is none.
 */
#include "engine/app/Log.h"

#include <atomic>
#include <cstdarg>
#include <cstdio>
#include <string>

namespace {

std::atomic<LogSink> sink = nullptr;

void write(const char* line) {
    // Loaded once, so that the sink tested is also the one called, even if another thread swaps it
    // meanwhile.
    if (LogSink current = sink) {
        current(line);
    } else {
        std::fprintf(stderr, "%s\n", line);
    }
}

}

void logLine(const char* format, ...) {
    std::va_list arguments;
    // Measuring uses up the first list, so the second formatting needs its own copy.
    std::va_list again;
    va_start(arguments, format);
    va_copy(again, arguments);
    int length = std::vsnprintf(nullptr, 0, format, arguments);
    va_end(arguments);
    std::string line(static_cast<std::size_t>(length > 0 ? length : 0), '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, again);
    va_end(again);
    write(line.c_str());
}

void logTagged(const char* tag, const char* text) { write((std::string(tag) + ": " + text).c_str()); }

void setLogSink(LogSink newSink) { sink = newSink; }
