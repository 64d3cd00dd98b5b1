#pragma once

// Writes one line to the platform log, printf form, without a prefix.
[[gnu::format(printf, 1, 2)]] void logLine(const char* format, ...);

// Writes one line under a tag of its own.
void logTagged(const char* tag, const char* text);

// Lets a test read what the code under test logs. An empty sink gives the lines back to the platform.
using LogSink = void (*)(const char* line);
void setLogSink(LogSink sink);
