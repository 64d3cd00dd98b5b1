#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace quarn2d {

class QNData;

// The RC4 cipher, in place. Null data and an empty key change nothing.
class QNEncryptRC4 {
public:
    static void encrypt(QNData* data, std::string_view key);
    static void encrypt(std::span<std::uint8_t> bytes, std::string_view key);
    // The cipher is its own inverse.
    static void decrypt(QNData* data, std::string_view key) { encrypt(data, key); }
};

}
