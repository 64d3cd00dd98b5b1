/*
 * Turns the bytes of a picture file into pixels with premultiplied colours. initWithFile finds and
 * reads the file, initWithData chooses a reader by the first bytes, and initWithPixels checks the
 * result and takes it over. The readers differ in whether their colours are already premultiplied,
 * so initWithData multiplies only those that are not. The two settings for packed textures are
 * shared by all images and read without a lock, so they have to stand before another thread
 * decodes.
 */
#include "engine/render/Image.h"

#include "engine/files/Files.h"
#include "engine/render/PackedTexture.h"

#include <png.h>
#include <webp/decode.h>

#include <algorithm>

namespace {

constexpr std::uint32_t kLongestSide = 8192;

bool packedPremultiplied = false;
PackedTexture::Key packedKey{};

using Bytes = std::span<const std::uint8_t>;

bool isPng(Bytes file) { return file.size() >= 8 && png_sig_cmp(file.data(), 0, 8) == 0; }

// Straight colours.
bool readPng(Bytes file, PackedTexture::Pixels& pixels) {
    png_image picture{};
    picture.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&picture, file.data(), file.size())) return false;
    // Comes before PNG_IMAGE_SIZE is used, which depends on the format.
    picture.format = PNG_FORMAT_RGBA;
    if (!Image::isSizeAccepted(picture.width, picture.height)) {
        // Frees what libpng has kept since the beginning of the read; png_image_finish_read does
        // this itself, so only an early return needs it.
        png_image_free(&picture);
        return false;
    }
    pixels = {static_cast<int>(picture.width), static_cast<int>(picture.height), {}};
    pixels.bytes.resize(PNG_IMAGE_SIZE(picture));
    return png_image_finish_read(&picture, nullptr, pixels.bytes.data(), 0, nullptr);
}

// Premultiplied colours.
bool readWebP(Bytes file, PackedTexture::Pixels& pixels) {
    WebPDecoderConfig config;
    if (!WebPInitDecoderConfig(&config)) return false;
    if (WebPGetFeatures(file.data(), file.size(), &config.input) != VP8_STATUS_OK) return false;
    if (!Image::isSizeAccepted(static_cast<std::uint32_t>(config.input.width),
                               static_cast<std::uint32_t>(config.input.height))) {
        return false;
    }
    pixels = {config.input.width, config.input.height, {}};
    pixels.bytes.resize(std::size_t(4) * pixels.width * pixels.height);
    // The lower-case letters are how libwebp names premultiplied colours.
    config.output.colorspace = MODE_rgbA;
    // The decoder writes straight into the vector, which therefore must have its full size before
    // and must not be resized until the decoding is over.
    config.output.is_external_memory = 1;
    config.output.u.RGBA = {pixels.bytes.data(), pixels.width * 4, pixels.bytes.size()};
    return WebPDecode(file.data(), file.size(), &config) == VP8_STATUS_OK;
}

}

bool Image::isSizeAccepted(std::uint32_t width, std::uint32_t height) {
    // The largest picture takes 8192 * 8192 * 4 = 268435456 bytes, which still fits an int. A
    // negative size that was cast to unsigned is far above the limit and is refused as well.
    return width > 0 && height > 0 && width <= kLongestSide && height <= kLongestSide;
}

// Reads the file but decodes no pixels. The sizes may have been written even when the answer is
// false.
bool Image::readSize(const std::string& file, int& width, int& height) {
    const std::string content = Files::readText(file);
    const Bytes bytes(reinterpret_cast<const std::uint8_t*>(content.data()), content.size());
    if (isPng(bytes)) {
        png_image picture{};
        picture.version = PNG_IMAGE_VERSION;
        if (!png_image_begin_read_from_memory(&picture, bytes.data(), bytes.size())) return false;
        width = static_cast<int>(picture.width);
        height = static_cast<int>(picture.height);
        png_image_free(&picture);
    } else if (!WebPGetInfo(bytes.data(), bytes.size(), &width, &height)) {
        return false;
    }
    return isSizeAccepted(static_cast<std::uint32_t>(width), static_cast<std::uint32_t>(height));
}

void Image::setPackedPremultiplied(bool premultiplied) { packedPremultiplied = premultiplied; }

void Image::setPackedKey(std::uint32_t k1, std::uint32_t k2, std::uint32_t k3, std::uint32_t k4) {
    packedKey = {k1, k2, k3, k4};
}

bool Image::initWithFile(const std::string& file) {
    std::string found = Files::fullPath(file);
    if (found.empty()) return false;
    std::string content = Files::readText(found);
    if (!initWithData({reinterpret_cast<const std::uint8_t*>(content.data()), content.size()})) return false;
    // Set last, because initWithPixels clears the path.
    path = std::move(found);
    return true;
}

bool Image::initWithData(Bytes file) {
    PackedTexture::Pixels read;
    bool premultiplied = true;
    if (PackedTexture::isPacked(file)) {
        auto unpacked = PackedTexture::read(file, packedKey);
        if (!unpacked) return false;
        read = std::move(*unpacked);
        premultiplied = packedPremultiplied;
    } else if (isPng(file)) {
        if (!readPng(file, read)) return false;
        // Whatever is neither packed nor a PNG is tried as WebP, whose own header check refuses
        // the rest.
        premultiplied = false;
    } else if (!readWebP(file, read)) {
        return false;
    }
    if (!initWithPixels(read.width, read.height, std::move(read.bytes))) return false;
    // Works on the member, so the pixels have to be taken over first.
    if (!premultiplied) premultiply();
    return true;
}

bool Image::initWithPixels(int newWidth, int newHeight, std::vector<std::uint8_t> newPixels) {
    if (newWidth <= 0 || newHeight <= 0) return false;
    const std::size_t count = std::size_t(newWidth) * newHeight;
    if (newPixels.size() != count * 4 && newPixels.size() != count * 2) return false;
    width = newWidth;
    height = newHeight;
    // Follows from the length alone: 2 by 2 pixels in 16 bytes have four each, in 8 bytes two.
    bytesPerPixel = static_cast<int>(newPixels.size() / count);
    pixels = std::move(newPixels);
    path.clear();
    return true;
}

// Expects four bytes a pixel, as all three readers deliver.
void Image::premultiply() {
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        int alpha = pixels[i + 3];
        if (alpha == 255) continue;
        for (std::size_t channel = i; channel < i + 3; channel++) {
            // Adding 127 rounds to the nearest value: 201 at alpha 128 is 100.9 and becomes 101,
            // where plain division would give 100.
            pixels[channel] = static_cast<std::uint8_t>((pixels[channel] * alpha + 127) / 255);
        }
    }
}
