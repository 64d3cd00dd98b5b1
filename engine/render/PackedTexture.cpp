/*
 * Reads and writes packed textures. read checks the header before it reserves memory, deciphers
 * the stream if it has to, unpacks it and accepts only the exact number of bytes that the size
 * calls for. write goes the other way, compressing first and enciphering last, and the header
 * stays plain in both cases.
 */
#include "engine/render/PackedTexture.h"

#include "engine/render/Image.h"

#include <zlib.h>

#include <algorithm>

namespace {

constexpr std::uint8_t kMark[] = {'P', 'T', 'E', 'X'};
constexpr std::uint32_t kVersion = 1;
constexpr std::size_t kHeaderSize = 20;
// A zlib stream cannot hold more bytes for each of its own, so a file that promises more is damaged.
constexpr std::size_t kHighestCompression = 1040;

// The caller makes sure that four bytes are there. The bytes 1, 2, 0, 0 give 513; the last one is
// cast because, shifted by 24, it may not fit an int.
std::uint32_t numberAt(std::span<const std::uint8_t> file, std::size_t place) {
    return file[place] | file[place + 1] << 8 | file[place + 2] << 16 |
           static_cast<std::uint32_t>(file[place + 3]) << 24;
}

void appendNumber(std::vector<std::uint8_t>& file, std::uint32_t number) {
    for (int shift = 0; shift < 32; shift += 8) file.push_back(static_cast<std::uint8_t>(number >> shift));
}

// The eight key bytes that XTEA makes of a block's number.
std::uint64_t cipherBlock(std::uint64_t block, const PackedTexture::Key& key) {
    constexpr std::uint32_t kDelta = 0x9E3779B9;
    auto low = static_cast<std::uint32_t>(block);
    auto high = static_cast<std::uint32_t>(block >> 32);
    std::uint32_t sum = 0;
    for (int round = 0; round < 32; round++) {
        low += (((high << 4) ^ (high >> 5)) + high) ^ (sum + key[sum & 3]);
        // The sum grows between the two halves of a round. Moving this step would change the key
        // bytes, and existing enciphered files could no longer be read.
        sum += kDelta;
        high += (((low << 4) ^ (low >> 5)) + low) ^ (sum + key[(sum >> 11) & 3]);
    }
    return low | static_cast<std::uint64_t>(high) << 32;
}

// Enciphers and deciphers alike.
void cipher(std::span<std::uint8_t> bytes, const PackedTexture::Key& key) {
    std::uint64_t block = 0;
    for (std::size_t i = 0; i < bytes.size(); i++) {
        if (i % 8 == 0) block = cipherBlock(i / 8, key);
        // Byte 10 is combined with the third byte of block 1, since 10 / 8 is 1 and the shift is
        // 16. Doing it twice restores the byte.
        bytes[i] ^= static_cast<std::uint8_t>(block >> i % 8 * 8);
    }
}

}

bool PackedTexture::isPacked(std::span<const std::uint8_t> file) {
    // The length check also lets read take its four numbers from the header without looking again.
    return file.size() >= kHeaderSize && std::equal(std::begin(kMark), std::end(kMark), file.begin());
}

std::optional<PackedTexture::Pixels> PackedTexture::read(std::span<const std::uint8_t> file, const Key& key) {
    if (!isPacked(file) || numberAt(file, 4) != kVersion) return {};
    bool enciphered = numberAt(file, 8) != 0;
    std::uint32_t width = numberAt(file, 12);
    std::uint32_t height = numberAt(file, 16);
    if (!Image::isSizeAccepted(width, height)) return {};

    std::span<const std::uint8_t> stream = file.subspan(kHeaderSize);
    // The stream may point into this copy, so it has to live until the unpacking is done.
    std::vector<std::uint8_t> deciphered;
    if (enciphered) {
        deciphered.assign(stream.begin(), stream.end());
        cipher(deciphered, key);
        stream = deciphered;
    }
    uLongf size = std::size_t(4) * width * height;
    // A stream of 1000 bytes may promise at most 1040000, so 500 by 500 pixels pass and 512 by
    // 512, with 1048576 bytes, do not.
    if (size > stream.size() * kHighestCompression) return {};
    Pixels pixels{static_cast<int>(width), static_cast<int>(height), {}};
    pixels.bytes.resize(size);
    int result = uncompress(pixels.bytes.data(), &size, stream.data(), stream.size());
    // uncompress puts the real length into size; a stream that ends early may be sound in itself,
    // so the lengths are compared too.
    if (result != Z_OK || size != pixels.bytes.size()) return {};
    return pixels;
}

std::vector<std::uint8_t> PackedTexture::write(const Pixels& pixels, const std::optional<Key>& key) {
    std::vector<std::uint8_t> file(std::begin(kMark), std::end(kMark));
    // With the four bytes of the mark these four numbers make up the 20 bytes of the header, in
    // the order in which read takes them.
    for (int number : {static_cast<int>(kVersion), key ? 1 : 0, pixels.width, pixels.height}) {
        appendNumber(file, static_cast<std::uint32_t>(number));
    }
    // Room for the worst case, cut to the real length after compressing.
    uLongf size = compressBound(pixels.bytes.size());
    file.resize(kHeaderSize + size);
    compress2(file.data() + kHeaderSize, &size, pixels.bytes.data(), pixels.bytes.size(), Z_BEST_COMPRESSION);
    file.resize(kHeaderSize + size);
    if (key) cipher(std::span(file).subspan(kHeaderSize), *key);
    return file;
}
