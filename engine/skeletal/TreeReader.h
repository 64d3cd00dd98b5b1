#pragma once

#include <rapidjson/document.h>

#include <string_view>

// Reads a JSON tree that may be damaged. What is left out gives a fallback; what has the wrong kind does so too, and is
// remembered, so that a reader goes on and asks at the end.
class TreeReader {
public:
    using Json = rapidjson::Value;

    bool isSound() const { return sound; }

    // Null when it is left out.
    const Json* find(const Json& object, const char* key);
    Json::ConstArray list(const Json& value);
    Json::ConstArray list(const Json& object, const char* key);
    Json::ConstObject members(const Json& value);
    Json::ConstObject members(const Json& object, const char* key);
    std::string_view text(const Json& value);
    std::string_view text(const Json& object, const char* key);
    // Numbers too large to compute with are damage.
    float number(const Json& value);
    float number(const Json& object, const char* key, float fallback = 0);

protected:
    void damaged() { sound = false; }
    template <class T> T damaged(T harmless) {
        sound = false;
        return harmless;
    }

private:
    const Json& like(const Json& example, const Json& value) {
        return value.GetType() == example.GetType() ? value : *damaged(&example);
    }

    bool sound = true;
};
