/*
 * Turns XML property lists into Value trees and back. For reading, pugixml parses the whole text,
 * then valueOf, mapOf and listOf call each other down the tree; what has no place in a list
 * becomes a Value of kind None, which the container above drops. For writing, the append overloads
 * build a document, which is checked for depth and saved to memory before Files gets the text.
 * Both ways count levels against kDeepest, so they have to agree on it.
 */
#include "engine/files/PropertyList.h"

#include "engine/files/Files.h"

#include <pugixml.hpp>

#include <algorithm>
#include <limits>
#include <string_view>

namespace {

// Deeper lists are damage, and would exhaust the stack of a small thread.
constexpr int kDeepest = 64;

// Joins all pieces, since plain characters and CDATA sections arrive as separate nodes.
std::string textOf(const pugi::xml_node& node) {
    std::string text;
    for (const pugi::xml_node& part : node.children()) text += part.value();
    return text;
}

template <class Integer> bool fits(double number) {
    return number >= std::numeric_limits<Integer>::min() && number <= std::numeric_limits<Integer>::max();
}

// Tries int, then unsigned: 3000000000 is above 2147483647 and becomes an unsigned, while
// 5000000000 and -3000000000 stay doubles. A fraction within range is cut off, so 3.7 gives 3. NaN
// fails the comparisons in fits and stays a double.
Value integerOf(double number) {
    if (fits<int>(number)) return Value(static_cast<int>(number));
    if (fits<unsigned>(number)) return Value(static_cast<unsigned>(number));
    return Value(number);
}

ValueMap mapOf(const pugi::xml_node& node, int depth);
ValueList listOf(const pugi::xml_node& node, int depth);

// Of kind None for an element that has no place in a property list.
Value valueOf(const pugi::xml_node& node, int depth) {
    std::string_view kind = node.name();
    if (kind == "string") return Value(textOf(node));
    if (kind == "integer") return integerOf(Value(textOf(node)).asDouble());
    if (kind == "real") return Value(Value(textOf(node)).asDouble());
    if (kind == "true" || kind == "false") return Value(kind == "true");
    if (depth == kDeepest) return Value();
    if (kind == "dict") return Value(mapOf(node, depth + 1));
    if (kind == "array") return Value(listOf(node, depth + 1));
    return Value();
}

ValueMap mapOf(const pugi::xml_node& node, int depth) {
    ValueMap map;
    for (const pugi::xml_node& key : node.children("key")) {
        // White space between elements makes no nodes under the options in read, so the next
        // sibling is the value itself. A key followed by another key, or by nothing, yields None
        // and is left out. Of equal keys the last one with a value wins.
        Value value = valueOf(key.next_sibling(), depth);
        if (!value.isNone()) map.insert_or_assign(textOf(key), std::move(value));
    }
    return map;
}

ValueList listOf(const pugi::xml_node& node, int depth) {
    ValueList list;
    for (const pugi::xml_node& child : node.children()) {
        // A skipped entry leaves no gap: those after it move up.
        if (Value value = valueOf(child, depth); !value.isNone()) list.push_back(std::move(value));
    }
    return list;
}

// The root of the given kind, or an empty node.
pugi::xml_node read(const std::string& file, const char* kind, pugi::xml_document& document) {
    std::string text = Files::readText(file);
    // A text of spaces alone is a text.
    constexpr unsigned kOptions = pugi::parse_default | pugi::parse_ws_pcdata_single;
    // A failed parse can leave half a tree behind, so the result decides, not the nodes. The node
    // returned is a mere handle into the document, which the caller therefore has to own.
    bool sound = document.load_buffer(text.data(), text.size(), kOptions);
    return sound ? document.child("plist").child(kind) : pugi::xml_node();
}

void append(pugi::xml_node parent, const char* kind, const std::string& text) {
    parent.append_child(kind).append_child(pugi::node_pcdata).set_value(text.c_str());
}

void append(pugi::xml_node parent, const ValueMap& map);
void append(pugi::xml_node parent, const ValueList& list);

void append(pugi::xml_node parent, const Value& value) {
    switch (value.getKind()) {
    case Value::Kind::None:
        break;
    case Value::Kind::Byte:
    case Value::Kind::Int:
    case Value::Kind::UInt:
        append(parent, "integer", value.asText());
        break;
    case Value::Kind::Float:
    case Value::Kind::Double:
        append(parent, "real", value.asText());
        break;
    case Value::Kind::Bool:
        parent.append_child(value.asBool() ? "true" : "false");
        break;
    case Value::Kind::Text:
        append(parent, "string", value.asText());
        break;
    case Value::Kind::List:
        append(parent, value.asList());
        break;
    case Value::Kind::Map:
        append(parent, value.asMap());
        break;
    // Keys are text in this format: 7 is written as "7" and is read back as a Map, not as a
    // MapInt.
    case Value::Kind::MapInt: {
        ValueMap map;
        for (const auto& [key, entry] : value.asMapInt()) map.emplace(std::to_string(key), entry);
        append(parent, map);
        break;
    }
    }
}

void append(pugi::xml_node parent, const ValueMap& map) {
    pugi::xml_node node = parent.append_child("dict");
    for (const auto& [key, value] : map) {
        // Has to come before the key is written: a key without its value would break the pairs
        // that mapOf relies on.
        if (value.isNone()) continue;
        append(node, "key", key);
        append(node, value);
    }
}

void append(pugi::xml_node parent, const ValueList& list) {
    pugi::xml_node node = parent.append_child("array");
    for (const Value& value : list) append(node, value);
}

struct TextWriter : pugi::xml_writer {
    std::string text;

    // XML reads a bare carriage return as a line feed.
    void write(const void* data, std::size_t size) override {
        // Going byte by byte is enough, because no part of a longer UTF-8 character equals a
        // carriage return.
        for (char character : std::string_view(static_cast<const char*>(data), size)) {
            character == '\r' ? text += "&#13;" : text += character;
        }
    }
};

// The root is met at depth 0, so the 64th container in a row is met at 63 and passes, while a 65th
// at 64 does not. valueOf draws the same line, with the root already counted as 1.
bool nestsTooDeep(const pugi::xml_node& parent, int depth) {
    return std::any_of(parent.begin(), parent.end(), [depth](const pugi::xml_node& node) {
        std::string_view kind = node.name();
        return (kind == "dict" || kind == "array") && (depth == kDeepest || nestsTooDeep(node, depth + 1));
    });
}

template <class Root> bool writeRoot(const Root& root, const std::string& path) {
    pugi::xml_document document;
    pugi::xml_node list = document.append_child("plist");
    list.append_attribute("version") = "1.0";
    append(list, root);
    if (nestsTooDeep(list, 0)) return false;
    TextWriter writer;
    document.save(writer, "\t", pugi::format_default, pugi::encoding_utf8);
    return Files::writeText(writer.text, path);
}

}

ValueMap PropertyList::readMap(const std::string& file) {
    pugi::xml_document document;
    return mapOf(read(file, "dict", document), 1);
}

ValueList PropertyList::readList(const std::string& file) {
    pugi::xml_document document;
    return listOf(read(file, "array", document), 1);
}

bool PropertyList::write(const ValueMap& map, const std::string& path) { return writeRoot(map, path); }

bool PropertyList::write(const ValueList& list, const std::string& path) { return writeRoot(list, path); }
