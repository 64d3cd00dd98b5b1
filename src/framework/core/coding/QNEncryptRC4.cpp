#include "framework/core/coding/QNEncryptRC4.h"

#include "framework/core/QNData.h"

#include <array>
#include <numeric>

namespace quarn2d {

namespace {

using State = std::array<std::uint8_t, 256>;

State scheduleKey(std::string_view key) {
    State state;
    std::iota(state.begin(), state.end(), std::uint8_t());
    std::uint8_t j = 0;
    for (std::size_t i = 0; i < state.size(); ++i) {
        j += state[i] + static_cast<std::uint8_t>(key[i % key.size()]);
        std::swap(state[i], state[j]);
    }
    return state;
}

}

void QNEncryptRC4::encrypt(QNData* data, std::string_view key) {
    if (data) encrypt({data->bytes(), static_cast<std::size_t>(data->size())}, key);
}

void QNEncryptRC4::encrypt(std::span<std::uint8_t> bytes, std::string_view key) {
    if (key.empty()) return;
    State state = scheduleKey(key);
    std::uint8_t i = 0;
    std::uint8_t j = 0;
    for (std::uint8_t& byte : bytes) {
        j += state[++i];
        std::swap(state[i], state[j]);
        byte ^= state[static_cast<std::uint8_t>(state[i] + state[j])];
    }
}

}
