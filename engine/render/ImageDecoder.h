#pragma once

#include <functional>
#include <string>

class Image;

// Decodes pictures one after the other on a thread of its own, which sleeps while there is nothing to do and lives as
// long as the process.
class ImageDecoder {
public:
    // One answer for each request, on the main thread and never inside this call: the picture, which goes with the
    // frame unless it is retained, or null.
    static void decode(const std::string& fullPath, std::function<void(Image*)> done);
    // Blocks until every request so far has its answer waiting for the next tick.
    static void awaitAll();
};
