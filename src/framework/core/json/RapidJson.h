#pragma once

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <string>

namespace quarn2d {

// A parsed text, which it keeps, since the strings of its values stand in it. It nests no deeper than any real file
// does, so that whoever walks it may recurse.
class BoundedDocument : public rapidjson::Document {
public:
    // Reads from the given byte on.
    bool parse(std::string source, std::size_t start = 0) {
        text = std::move(source);
        bool parsed = false;
        auto read = [&](rapidjson::Document&) {
            rapidjson::InsituStringStream stream(text.data() + start);
            parsed = !rapidjson::Reader().Parse<rapidjson::kParseInsituFlag>(stream, *this).IsError();
            return parsed;
        };
        Populate(read);
        return parsed;
    }

    // The reader calls these in the place of the document's own.
    bool StartObject() { return ++depth <= kDeepest && rapidjson::Document::StartObject(); }
    bool StartArray() { return ++depth <= kDeepest && rapidjson::Document::StartArray(); }
    bool EndObject(rapidjson::SizeType count) { return --depth, rapidjson::Document::EndObject(count); }
    bool EndArray(rapidjson::SizeType count) { return --depth, rapidjson::Document::EndArray(count); }

private:
    static constexpr int kDeepest = 200;

    std::string text;
    int depth = 0;
};

// Writes compact text. False when a number is infinite or none, which JSON lacks.
inline bool writeCompact(const rapidjson::Value& value, rapidjson::StringBuffer& buffer) {
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    return value.Accept(writer);
}

}
