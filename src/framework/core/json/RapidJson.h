#pragma once

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <string>

namespace quarn2d {

// No real file nests deeper. Neither reader nor writer goes further, so that whoever walks a text may recurse, and what
// is written can be read again.
constexpr std::size_t kDeepestJson = 200;

// A parsed text, which it keeps, since the strings of its values stand in it.
class BoundedDocument : public rapidjson::Document {
public:
    // Reads from the given byte on.
    bool parse(std::string source, std::size_t start = 0) {
        text = std::move(source);
        bool parsed = false;
        auto read = [&](rapidjson::Document&) {
            rapidjson::InsituStringStream stream(text.data() + start);
            constexpr unsigned kFlags = rapidjson::kParseInsituFlag | rapidjson::kParseNumbersAsStringsFlag;
            parsed = !rapidjson::Reader().Parse<kFlags>(stream, *this).IsError();
            return parsed;
        };
        Populate(read);
        return parsed;
    }

    // The reader calls these in the place of the document's own.
    bool StartObject() { return ++depth <= kDeepestJson && rapidjson::Document::StartObject(); }
    bool StartArray() { return ++depth <= kDeepestJson && rapidjson::Document::StartArray(); }
    bool EndObject(rapidjson::SizeType count) { return --depth, rapidjson::Document::EndObject(count); }
    bool EndArray(rapidjson::SizeType count) { return --depth, rapidjson::Document::EndArray(count); }

    // The reader's own conversion misses some doubles by a bit, so that they would change with every save.
    bool RawNumber(const char* digits, rapidjson::SizeType length, bool) {
        const char* end = digits + length;
        std::int64_t integer = 0;
        std::uint64_t wide = 0;
        auto [stop, error] = std::from_chars(digits, end, integer);
        if (stop == end && error == std::errc()) return Int64(integer);
        if (stop == end && std::from_chars(digits, end, wide).ec == std::errc()) return Uint64(wide);
        // The phone's standard library has no `from_chars` for doubles. Out of range gives 0 or infinity.
        const double number = std::strtod(digits, nullptr);
        return std::isfinite(number) && Double(number);
    }

private:
    std::string text;
    std::size_t depth = 0;
};

class BoundedWriter : public rapidjson::Writer<rapidjson::StringBuffer> {
public:
    explicit BoundedWriter(rapidjson::StringBuffer& buffer) : Writer(buffer) {}

    bool StartObject() { return mayNest() && Writer::StartObject(); }
    bool StartArray() { return mayNest() && Writer::StartArray(); }

private:
    bool mayNest() const { return level_stack_.GetSize() / sizeof(Level) < kDeepestJson; }
};

// Writes compact text. False when a number is infinite or none, which JSON lacks.
inline bool writeCompact(const rapidjson::Value& value, rapidjson::StringBuffer& buffer) {
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    return value.Accept(writer);
}

}
