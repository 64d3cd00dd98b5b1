/*
 * Reads arbitrary bytes as a packed texture and drops the result.
 */
#include "engine/render/PackedTexture.h"

#include <cstdint>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    PackedTexture::read({data, size}, {1, 2, 3, 4});
    return 0;
}
