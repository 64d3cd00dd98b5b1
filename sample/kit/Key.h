#pragma once

#include <bit>
#include <cstdint>
#include <string_view>

// A fingerprint of everything that was put into it, in order. What has the same key is made only once.
class Key {
public:
    Key() = default;
    template <class... Values> explicit Key(std::string_view kind, const Values&... values) { add(kind, values...); }

    template <class... Values> Key& add(const Values&... values) {
        (mix(values), ...);
        return *this;
    }
    std::uint64_t getValue() const { return value; }

private:
    void mix(std::uint64_t number) {
        value = (value ^ number) * 0x9e3779b97f4a7c15;
        value = (value ^ value >> 29) * 0xbf58476d1ce4e5b9;
        value ^= value >> 32;
    }
    void mix(int number) { mix(static_cast<std::uint64_t>(number)); }
    void mix(float number) { mix(std::uint64_t{std::bit_cast<std::uint32_t>(number)}); }
    void mix(const Key& other) { mix(other.value); }
    void mix(std::string_view text) {
        mix(static_cast<std::uint64_t>(text.size()));
        for (unsigned char byte : text) mix(std::uint64_t{byte});
    }

    std::uint64_t value = 1;
};
