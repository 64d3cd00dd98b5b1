/*
 * Builds a rapidjson tree from packed bytes by sending it the events that a parser of JSON text
 * would send. Unpacker takes bytes off the front, so each read goes on where the last one stopped,
 * and the order of reads is the format itself. Lists and objects lead back to readValue for their
 * contents, and a false from any step ends the whole descent. Texts, keys included, are noted in
 * the order read, so that later ones can refer to them by place.
 */
#include "engine/skeletal/PackedJson.h"

#include <rapidjson/document.h>

#include <bit>
#include <cstdint>
#include <vector>

namespace {

// Bounds the recursion and so the stack it takes. The root has depth 0; a value at depth 32 is
// still read, one at 33 is refused.
constexpr int kDeepest = 32;

// Each step answers false at the end of the bytes and for anything of the wrong form.
class Unpacker {
public:
    explicit Unpacker(std::string_view bytes) : bytes(bytes) {}

    bool operator()(rapidjson::Document& tree) {
        if (!bytes.starts_with(kPackedJsonHead)) return false;
        bytes.remove_prefix(kPackedJsonHead.size());
        // Bytes left over after the one value count as damage too.
        return readValue(tree, 0) && bytes.empty();
    }

private:
    bool readValue(rapidjson::Document& tree, int depth) {
        std::uint8_t kind;
        std::uint32_t size;
        std::string_view text;
        if (depth > kDeepest || !readByte(kind)) return false;
        switch (PackedKind(kind)) {
        case PackedKind::False:
        case PackedKind::True:
            // The two kinds are 0 and 1, so the kind byte is also the truth value.
            return tree.Bool(kind);
        case PackedKind::Whole:
            // The lowest bit tells the sign: 6 gives 3 ^ 0 = 3, and 5 gives 2 ^ -1 = -3.
            return readSize(size) && tree.Int(static_cast<int>(size >> 1) ^ -static_cast<int>(size & 1));
        case PackedKind::Float:
            return readFloat(tree);
        case PackedKind::Text:
        case PackedKind::EarlierText:
            // The last argument, false, keeps rapidjson from copying the text, so the bytes must
            // outlive the tree.
            return readText(PackedKind(kind), text) && tree.String(text.data(), length(text), false);
        case PackedKind::List:
            return readList(tree, depth);
        case PackedKind::Object:
            return readObject(tree, depth);
        }
        // Reached by a kind byte beyond the enumerators.
        return false;
    }

    bool readList(rapidjson::Document& tree, int depth) {
        std::uint32_t size;
        if (!readSize(size) || !tree.StartArray()) return false;
        // Nothing is reserved for the stated size: each value takes at least one byte, so an
        // excessive size fails when the bytes run out.
        for (std::uint32_t i = 0; i < size; i++) {
            if (!readValue(tree, depth + 1)) return false;
        }
        return tree.EndArray(size);
    }

    bool readObject(rapidjson::Document& tree, int depth) {
        std::uint32_t size;
        if (!readSize(size) || !tree.StartObject()) return false;
        for (std::uint32_t i = 0; i < size; i++) {
            std::uint8_t kind;
            std::string_view key;
            // A key has a kind byte as well, and readText refuses all but the two text kinds.
            if (!readByte(kind) || !readText(PackedKind(kind), key)) return false;
            if (!tree.Key(key.data(), length(key), false) || !readValue(tree, depth + 1)) return false;
        }
        return tree.EndObject(size);
    }

    static rapidjson::SizeType length(std::string_view text) { return static_cast<rapidjson::SizeType>(text.size()); }

    bool readByte(std::uint8_t& byte) {
        if (bytes.empty()) return false;
        byte = static_cast<std::uint8_t>(bytes.front());
        bytes.remove_prefix(1);
        return true;
    }

    bool readSize(std::uint32_t& size) {
        size = 0;
        // At most five bytes. For example, 0xAC 0x02 gives 44 + (2 << 7) = 300. A fifth byte that
        // announces another one is refused.
        for (int shift = 0; shift < 32; shift += 7) {
            std::uint8_t byte;
            if (!readByte(byte)) return false;
            size |= static_cast<std::uint32_t>(byte & 0x7f) << shift;
            if (byte < 0x80) return true;
        }
        return false;
    }

    bool readFloat(rapidjson::Document& tree) {
        std::uint32_t bits = 0;
        for (int shift = 0; shift < 32; shift += 8) {
            std::uint8_t byte;
            if (!readByte(byte)) return false;
            bits |= static_cast<std::uint32_t>(byte) << shift;
        }
        // Put together by shifts, the bits do not depend on the machine's byte order.
        return tree.Double(std::bit_cast<float>(bits));
    }

    bool readText(PackedKind kind, std::string_view& text) {
        std::uint32_t size;
        if (!readSize(size)) return false;
        if (kind == PackedKind::EarlierText && size < texts.size()) {
            text = texts[size];
            return true;
        }
        // Also refuses an earlier text whose place is not yet filled, as it falls through from
        // above.
        if (kind != PackedKind::Text || size > bytes.size()) return false;
        text = bytes.substr(0, size);
        bytes.remove_prefix(size);
        // Only texts spelled out are noted; a reference takes no new place.
        texts.push_back(text);
        return true;
    }

    std::string_view bytes;
    std::vector<std::string_view> texts;
};

}

void unpackJson(std::string_view bytes, rapidjson::Document& tree) {
    Unpacker unpacker(bytes);
    // Populate gives the tree a new value only when the unpacker answers true; otherwise the tree
    // keeps what it held.
    tree.Populate(unpacker);
}
