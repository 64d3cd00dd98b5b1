#pragma once

// Writes one line to the platform log, printf form, without a prefix.
[[gnu::format(printf, 1, 2)]] void logLine(const char* format, ...);

// Writes one line under a tag of its own.
void logTagged(const char* tag, const char* text);

// Marks the honest least answer of something that the game still lacks, so that a search finds it. Says so once a run.
void notBuilt(const char* what);

// Lets a test read what the code under test logs. An empty sink gives the lines back to the platform.
using LogSink = void (*)(const char* line);
void setLogSink(LogSink sink);
