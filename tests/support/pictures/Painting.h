#pragma once

#include "engine/base/Color.h"
#include "engine/render/PackedTexture.h"
#include "engine/render/Texture.h"

#include <functional>
#include <optional>
#include <string>

// A picture that a test paints, pixel by pixel from the top left, in straight colours.
class Painting {
public:
    Painting(int width, int height, const std::function<Color4(int x, int y)>& paint);

    Texture* texture() const;
    // As files.
    std::string png() const;
    std::string webp() const;
    std::string packed(const std::optional<PackedTexture::Key>& key = {}) const;

private:
    int width;
    int height;
    std::vector<std::uint8_t> bytes;
};
