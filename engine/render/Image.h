#pragma once

#include "engine/base/Ref.h"

#include <cstddef>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

// A decoded picture: rows from the top, four bytes a pixel, colours premultiplied. It needs no context and may be
// decoded on any thread. PNG, WebP and packed textures are told apart by their content, not by their names.
class Image : public Ref {
public:
    static Image* create() { return make<Image>(); }
    // Null when there is no such file or it cannot be read.
    static Image* createWithFile(const std::string& file) { return makeWith<Image>(&Image::initWithFile, file); }

    virtual bool init() { return true; }
    virtual bool initWithFile(const std::string& file);
    virtual bool initWithData(std::span<const std::uint8_t> file);
    // Takes pixels as they are, premultiplied; also of two bytes, a grey and its alpha.
    bool initWithPixels(int width, int height, std::vector<std::uint8_t> pixels);

    int getWidth() const { return width; }
    int getHeight() const { return height; }
    int getBytesPerPixel() const { return bytesPerPixel; }
    const std::vector<std::uint8_t>& getPixels() const { return pixels; }
    std::vector<std::uint8_t>& getPixels() { return pixels; }
    // The full path it was read from; empty for one made from bytes.
    const std::string& getPath() const { return path; }

    // What the header of a PNG or WebP file says; false for any other.
    static bool readSize(const std::string& file, int& width, int& height);
    // Whether a picture of so many pixels is read at all, so that a damaged file cannot ask for all memory.
    static bool isSizeAccepted(std::uint32_t width, std::uint32_t height);
    // Both are set before the first picture is read. Whether packed textures hold premultiplied colours; false at
    // first.
    static void setPackedPremultiplied(bool premultiplied);
    // The key of enciphered packed textures.
    static void setPackedKey(std::uint32_t k1, std::uint32_t k2, std::uint32_t k3, std::uint32_t k4);

private:
    void premultiply();

    int width = 0;
    int height = 0;
    int bytesPerPixel = 4;
    std::vector<std::uint8_t> pixels;
    std::string path;
};
