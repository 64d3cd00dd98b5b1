/*
 * Keeps a picture as rows of RGBA bytes from the top and encodes it on demand. The pixel at x, y
 * begins at byte 4 * (y * width + x), and each encoder relies on rows without gaps.
 */
#include "tests/support/pictures/Painting.h"

#include <png.h>
#include <webp/encode.h>

Painting::Painting(int width, int height, const std::function<Color4(int x, int y)>& paint)
    : width(width), height(height) {
    for (int y = 0; y < height; y++) {
        for (int x = 0; x < width; x++) {
            Color4 color = paint(x, y);
            bytes.insert(bytes.end(), {color.r, color.g, color.b, color.a});
        }
    }
}

// Goes by way of a PNG, so the texture passes through the engine's own decoding as one from a file
// does.
Texture* Painting::texture() const {
    std::string file = png();
    Image* image = Image::create();
    image->initWithData({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    return Texture::create(image);
}

std::string Painting::png() const {
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    // Room for the largest possible file. The writer puts the true length into `size`, and the
    // string is cut to it.
    std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), '\0');
    png_alloc_size_t size = file.size();
    png_image_write_to_memory(&image, file.data(), &size, 0, bytes.data(), 0, nullptr);
    file.resize(size);
    return file;
}

std::string Painting::webp() const {
    std::uint8_t* output = nullptr;
    // Lossless for all that can be seen, but WebP may change the colour below fully transparent
    // pixels.
    std::size_t size = WebPEncodeLosslessRGBA(bytes.data(), width, height, 4 * width, &output);
    std::string file(reinterpret_cast<const char*>(output), size);
    // The encoder allocated this buffer, so it is given back by the library's own call once the
    // string holds a copy.
    WebPFree(output);
    return file;
}

std::string Painting::packed(const std::optional<PackedTexture::Key>& key) const {
    std::vector<std::uint8_t> file = PackedTexture::write({width, height, bytes}, key);
    return {file.begin(), file.end()};
}
