#pragma once

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

namespace quarn2d {

// A parsed text that nests no deeper than any real file does, so that whoever walks it may recurse.
class BoundedDocument : public rapidjson::Document {
public:
    bool parse(const char* text) {
        bool parsed = false;
        auto read = [&](rapidjson::Document&) {
            rapidjson::StringStream stream(text);
            parsed = !rapidjson::Reader().Parse(stream, *this).IsError();
            return parsed;
        };
        Populate(read);
        return parsed;
    }

    // The reader calls these in the place of the document's own.
    bool StartObject() { return descend() && rapidjson::Document::StartObject(); }
    bool StartArray() { return descend() && rapidjson::Document::StartArray(); }
    bool EndObject(rapidjson::SizeType count) { return ascend() && rapidjson::Document::EndObject(count); }
    bool EndArray(rapidjson::SizeType count) { return ascend() && rapidjson::Document::EndArray(count); }

private:
    static constexpr int kDeepest = 200;

    bool descend() { return ++depth <= kDeepest; }
    bool ascend() { return --depth >= 0; }

    int depth = 0;
};

// Writes compact text. False when a number is infinite or none, which JSON lacks.
inline bool writeCompact(const rapidjson::Value& value, rapidjson::StringBuffer& buffer) {
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    return value.Accept(writer);
}

}
