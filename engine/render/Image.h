#pragma once

#include "engine/base/Ref.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

// A decoded picture: rows from the top, four bytes a pixel, colours premultiplied. It needs no context and may be
// decoded on any thread. PNG, WebP and compressed textures are told apart by their content, not by their names.
class Image : public Ref {
public:
    static Image* create() { return make<Image>(); }
    // Null when there is no such file or it cannot be read.
    static Image* createWithFile(const std::string& path);

    virtual bool init() { return true; }
    virtual bool initWithFile(const std::string& path);
    virtual bool initWithData(std::span<const std::uint8_t> file);
    // Takes pixels as they are, premultiplied.
    bool initWithPixels(int width, int height, std::vector<std::uint8_t> pixels);

    int getWidth() const { return width; }
    int getHeight() const { return height; }
    const std::vector<std::uint8_t>& getPixels() const { return pixels; }
    // Where it was read from; empty for one made from bytes.
    const std::string& getPath() const { return path; }

    // Whether compressed textures hold premultiplied colours; those of this game do.
    static void setCompressedPremultiplied(bool premultiplied);
    // The key of enciphered compressed textures, four words.
    static void setCompressedKey(std::uint32_t k1, std::uint32_t k2, std::uint32_t k3, std::uint32_t k4);

private:
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;
    std::string path;
};
