#pragma once

#include <rapidjson/fwd.h>

#include <cstdint>
#include <string_view>

// The packed form of a JSON tree, the content of a ".skel" file: these bytes, the last of which is the version, and
// then one value. A value is a byte for its kind and what that asks for. A size takes seven bits a byte, the lowest
// first; the highest bit tells that another byte follows.
constexpr std::string_view kPackedJsonHead = "skel\1";

enum class PackedKind : std::uint8_t {
    False,
    True,
    // As a size: 2n for n from 0 on, −2n − 1 below.
    Whole,
    // Four bytes, the lowest first.
    Float,
    // The size in bytes, then UTF-8.
    Text,
    // As a size: the place among the texts that came before.
    EarlierText,
    // The size, then the values.
    List,
    // The size, then pairs of a text and a value.
    Object,
};

// The tree borrows its texts from the bytes. It is null when they are damaged.
void unpackJson(std::string_view bytes, rapidjson::Document& tree);
