/*
 * Encodes a bitmap as a picture file held in memory. `encodePicture` picks one of three encoders
 * by the name's ending, and each returns the whole file as a string. PNG and WebP take the
 * straight colours as they are, and their encoders throw when the library reports a failure. The
 * packed format gets its colours multiplied by alpha first.
 */
#include "sample/kit/PictureFile.h"

#include "engine/render/PackedTexture.h"

#include <png.h>
#include <webp/encode.h>

#include <stdexcept>

namespace {

std::string encodePng(const Bitmap& bitmap) {
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(bitmap.width);
    image.height = static_cast<png_uint_32>(bitmap.height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // Room for the largest possible file. Writing sets `size` to the bytes really used, and the
    // string is cut to that.
    std::string file(PNG_IMAGE_PNG_SIZE_MAX(image), '\0');
    png_alloc_size_t size = file.size();
    if (!png_image_write_to_memory(&image, file.data(), &size, 0, bitmap.bytes.data(), 0, nullptr))
        throw std::runtime_error(image.message);
    file.resize(size);
    return file;
}

// Without loss, which keeps the frames of a sheet apart and at this effort is the quickest, too.
std::string encodeWebp(const Bitmap& bitmap) {
    WebPConfig settings;
    WebPPicture picture;
    WebPMemoryWriter output;
    WebPMemoryWriterInit(&output);
    if (!WebPConfigInit(&settings) || !WebPConfigLosslessPreset(&settings, 0) || !WebPPictureInit(&picture))
        throw std::runtime_error("pictures cannot be encoded");
    // Has to be set before the import, which then fills the ARGB pixels that lossless encoding
    // works on.
    picture.use_argb = 1;
    picture.width = bitmap.width;
    picture.height = bitmap.height;
    picture.writer = WebPMemoryWrite;
    picture.custom_ptr = &output;
    const bool isEncoded =
        WebPPictureImportRGBA(&picture, bitmap.bytes.data(), 4 * bitmap.width) && WebPEncode(&settings, &picture);
    // Copied out before the writer's memory is released. A failed encoding is reported only after
    // both have been freed.
    std::string file(output.mem, output.mem + output.size);
    WebPPictureFree(&picture);
    WebPMemoryWriterClear(&output);
    if (!isEncoded) throw std::runtime_error("a picture cannot be encoded");
    return file;
}

// Packed pictures hold premultiplied colours.
std::string encodePacked(const Bitmap& bitmap) {
    // Works on a copy, so the caller's bitmap keeps its straight colours. Alpha doesn't change and
    // isn't written back.
    PackedTexture::Pixels pixels{bitmap.width, bitmap.height, bitmap.bytes};
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4) {
        std::uint8_t* pixel = &pixels.bytes[i];
        const Color4 color = Color4(pixel[0], pixel[1], pixel[2], pixel[3]).premultiplied();
        pixel[0] = color.r;
        pixel[1] = color.g;
        pixel[2] = color.b;
    }
    const std::vector<std::uint8_t> file = PackedTexture::write(pixels);
    return {file.begin(), file.end()};
}

}

std::string encodePicture(const Bitmap& bitmap, std::string_view name) {
    if (name.ends_with(".png")) return encodePng(bitmap);
    if (name.ends_with(".webp")) return encodeWebp(bitmap);
    if (name.ends_with(".pvr.ccz")) return encodePacked(bitmap);
    throw std::runtime_error("unknown picture format: " + std::string(name));
}
