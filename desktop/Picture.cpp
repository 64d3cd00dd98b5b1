/*
 * Reads the surface back into memory and writes it as a PNG. The rows stay bottom first, as GL
 * delivers them, and a negative row stride turns them over when saving.
 */
#include "desktop/Picture.h"

#include <GLES2/gl2.h>
#include <png.h>

// GL writes four bytes for each pixel straight into the vector, so a Color4 must have exactly that
// size.
static_assert(sizeof(Color4) == 4);

Picture Picture::capture(int width, int height) {
    Picture picture;
    picture.width = width;
    picture.height = height;
    picture.pixels.resize(static_cast<std::size_t>(width) * height);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    return picture;
}

bool Picture::save(const std::string& path) const {
    std::vector<png_byte> opaque;
    opaque.reserve(3 * pixels.size());
    // Leaves out alpha, so a row takes 3 * width bytes.
    for (const Color4& pixel : pixels) opaque.insert(opaque.end(), {pixel.r, pixel.g, pixel.b});
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGB;
    // The tests write hundreds of pictures, and few are kept.
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The rows start at the bottom.
    return png_image_write_to_file(&image, path.c_str(), 0, opaque.data(), -3 * width, nullptr) != 0;
}
