#pragma once

#include <functional>
#include <string>

class Texture;

// The shared textures, each loaded once. A picture's key is the full path that the file search gives for its name, so
// any name that leads there finds it. Dropping one only drops the cache's reference.
class TextureCache {
public:
    // Null when the file cannot be read.
    static Texture* add(const std::string& file);
    // Reads the file on another thread. One answer for each request, on the main thread and never inside this call: the
    // texture or null.
    static void addAsync(const std::string& fullPath, std::function<void(Texture*)> done);
    static Texture* find(const std::string& file);
    static void remove(const std::string& file);
    static void remove(const Texture* texture);
    static void clear();
};
