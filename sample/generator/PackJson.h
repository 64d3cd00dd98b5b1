/*
 * Turns a parsed JSON tree into one string of bytes, depth first. Every value begins with a byte
 * for its kind, followed where needed by a size, a number or the content itself. Member names and
 * string values share one table, so a text that comes again costs only its number.
 */
#pragma once

#include "engine/skeletal/PackedJson.h"

#include <rapidjson/document.h>

#include <bit>
#include <cstdint>
#include <string>
#include <unordered_map>

// Writes the packed form of a JSON tree. Null has none, and counts as false.
class JsonPacker {
public:
    using Json = rapidjson::Value;

    static std::string pack(const Json& tree) {
        JsonPacker packer;
        packer.add(tree);
        return packer.bytes;
    }

private:
    void add(const Json& value) {
        if (value.IsObject()) {
            addHead(PackedKind::Object, value.MemberCount());
            for (const auto& member : value.GetObject()) {
                add(member.name);
                add(member.value);
            }
        } else if (value.IsArray()) {
            addHead(PackedKind::List, value.Size());
            for (const Json& entry : value.GetArray()) add(entry);
        } else if (value.IsString()) {
            addText({value.GetString(), value.GetStringLength()});
        } else if (value.IsInt()) {
            // Zigzag keeps small negative numbers short too, with the sign in the lowest bit: 3
            // becomes 6, and -3 becomes 5.
            auto number = static_cast<std::uint32_t>(value.GetInt());
            addHead(PackedKind::Whole, number << 1 ^ (value.GetInt() < 0 ? ~0u : 0u));
        } else if (value.IsNumber()) {
            auto bits = std::bit_cast<std::uint32_t>(value.GetFloat());
            addKind(PackedKind::Float);
            for (int shift = 0; shift < 32; shift += 8) bytes += static_cast<char>(bits >> shift);
        } else {
            addKind(value.IsTrue() ? PackedKind::True : PackedKind::False);
        }
    }

    void addText(const std::string& text) {
        // The size is read before the insertion, so texts are numbered from 0 in the order of
        // their first appearance. A reader has to count them in the same way.
        auto [known, isNew] = texts.try_emplace(text, static_cast<std::uint32_t>(texts.size()));
        addHead(isNew ? PackedKind::Text : PackedKind::EarlierText,
                isNew ? static_cast<std::uint32_t>(text.size()) : known->second);
        if (isNew) bytes += text;
    }

    void addKind(PackedKind kind) { bytes += static_cast<char>(kind); }

    void addHead(PackedKind kind, std::uint32_t size) {
        addKind(kind);
        // Seven bits to a byte, lowest first; the high bit says that more follow. 300 is written
        // as AC 02.
        for (; size >= 0x80; size >>= 7) bytes += static_cast<char>(size | 0x80);
        bytes += static_cast<char>(size);
    }

    std::string bytes{kPackedJsonHead};
    std::unordered_map<std::string, std::uint32_t> texts;
};
