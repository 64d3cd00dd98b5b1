/*
 * Knows a picture's size from the start and makes its GL texture when it is bound in a context
 * that does not have it yet. bind decides: a name that belongs to the current context is just
 * bound, otherwise upload makes a new one, sets its parameters and sends the pixels. First use and
 * a lost context therefore take the same way. Other methods touch GL only after checking the
 * context.
 */
#include "engine/render/Texture.h"

#include "engine/render/Graphics.h"
#include "engine/scene/Director.h"

#include <GLES2/gl2.h>
#include <algorithm>

namespace {

int liveTextures = 0;

// Rows follow each other without a gap.
GLenum prepareUpload(const Image& image) {
    // GL assumes by default that rows start at multiples of 4 bytes. Three pixels of 2 bytes fill
    // 6, so it would look for the second row at byte 8 and skew the picture.
    glPixelStorei(GL_UNPACK_ALIGNMENT, image.getBytesPerPixel());
    return image.getBytesPerPixel() == 2 ? GL_LUMINANCE_ALPHA : GL_RGBA;
}

}

int Texture::getLiveCount() { return liveTextures; }

Texture::Texture() { liveTextures++; }

Texture::~Texture() {
    liveTextures--;
    // Names are plain numbers that count within their context. In another one the same number may
    // stand for a different texture, which must not be deleted.
    if (name && Graphics::owns(context)) glDeleteTextures(1, &name);
}

Texture* Texture::createUnread(const std::string& fullPath) {
    RefPtr<Texture> texture = makeRef<Texture>();
    texture->path = fullPath;
    return Image::readSize(fullPath, texture->width, texture->height) ? autoreleased(texture) : nullptr;
}

bool Texture::init(Image* source) {
    if (!source || source->getPixels().empty()) return false;
    image = source;
    path = source->getPath();
    width = source->getWidth();
    height = source->getHeight();
    if (Graphics::isAvailable()) bind();
    return true;
}

Size Texture::getContentSize() const {
    return Size(static_cast<float>(width), static_cast<float>(height)) / Director::sharedInstance()->getContentScale();
}

void Texture::setParameters(const Parameters& newParameters) {
    parameters = newParameters;
    // Without a texture in this context the values are just stored; upload applies them later.
    if (!name || !Graphics::owns(context)) return;
    bind();
    applyParameters();
}

void Texture::updateRows(int firstRow, int rowCount) {
    int first = std::clamp(firstRow, 0, height);
    // With a height of 64, ten rows from row 60 become four. A start beyond the end leaves none,
    // and the call does nothing.
    int count = std::clamp(rowCount, 0, height - first);
    // A texture with a path lets go of its image once uploaded, so from then on this has no pixels
    // to send.
    if (!count || !image || !name || !Graphics::owns(context)) return;
    bind();
    const std::uint8_t* rows = image->getPixels().data() + std::size_t(image->getBytesPerPixel()) * width * first;
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, first, width, count, prepareUpload(*image), GL_UNSIGNED_BYTE, rows);
}

void Texture::bind(int unit) {
    glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
    if (name && Graphics::owns(context)) {
        glBindTexture(GL_TEXTURE_2D, name);
    } else {
        // Leaves the new texture bound as well, so callers find it current either way.
        upload();
    }
}

void Texture::upload() {
    glGenTextures(1, &name);
    context = Graphics::getContext();
    glBindTexture(GL_TEXTURE_2D, name);
    applyParameters();

    if (!image) image = Image::createWithFile(path);
    if (image) {
        const GLenum format = prepareUpload(*image);
        glTexImage2D(GL_TEXTURE_2D, 0, static_cast<int>(format), image->getWidth(), image->getHeight(), 0, format,
                     GL_UNSIGNED_BYTE, image->getPixels().data());
    } else {
        // Its file has gone meanwhile.
        constexpr std::uint8_t kTransparent[4] = {};
        // One clear pixel keeps the texture valid to draw with, while the stored width and height
        // stay. The name is set by now, so the file is not tried again as long as this context
        // lasts.
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, kTransparent);
    }
    if (!path.empty()) image = nullptr;
}

void Texture::applyParameters() const {
    int filter = parameters.linear ? GL_LINEAR : GL_NEAREST;
    int wrap = parameters.repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}
