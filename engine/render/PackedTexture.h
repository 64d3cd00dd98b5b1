#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

// The layout of packed textures, the files named ".pvr.ccz". Numbers are little-endian and 32 bits wide:
//
//     "PTEX", version (1), enciphered (0 or 1), width, height,
//     then the rows from the top, four bytes a pixel, as one zlib stream
//
// The stream of an enciphered file is combined with XTEA in counter mode.
class PackedTexture {
public:
    using Key = std::array<std::uint32_t, 4>;
    struct Pixels {
        int width = 0;
        int height = 0;
        std::vector<std::uint8_t> bytes;
    };

    static bool isPacked(std::span<const std::uint8_t> file);
    // Nothing when the file is damaged.
    static std::optional<Pixels> read(std::span<const std::uint8_t> file, const Key& key);
    // Enciphers when there is a key.
    static std::vector<std::uint8_t> write(const Pixels& pixels, const std::optional<Key>& key = {});
};
