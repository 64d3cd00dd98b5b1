/*
 * Takes typed values out of a JSON tree without stopping at a fault. Each getter checks the kind
 * of the value and, when it does not fit, marks the reader as unsound and hands back an empty
 * list, object or text, or zero. The forms with a key go through find() and take a member that is
 * left out as no damage.
 */
#include "engine/skeletal/TreeReader.h"

#include <cmath>

static constexpr double kLargestNumber = 1e6;

// like() returns these by reference and the arrays and objects handed out look into them, so they
// live as long as the process.
static const rapidjson::Value kNoList(rapidjson::kArrayType);
static const rapidjson::Value kNoMembers(rapidjson::kObjectType);
static const rapidjson::Value kNoText("");

const TreeReader::Json* TreeReader::find(const Json& object, const char* key) {
    if (!object.IsObject()) return damaged(nullptr);
    auto found = object.FindMember(key);
    return found == object.MemberEnd() ? nullptr : &found->value;
}

TreeReader::Json::ConstArray TreeReader::list(const Json& value) { return like(kNoList, value).GetArray(); }

TreeReader::Json::ConstArray TreeReader::list(const Json& object, const char* key) {
    const Json* value = find(object, key);
    return list(value ? *value : kNoList);
}

TreeReader::Json::ConstObject TreeReader::members(const Json& value) { return like(kNoMembers, value).GetObject(); }

TreeReader::Json::ConstObject TreeReader::members(const Json& object, const char* key) {
    const Json* value = find(object, key);
    return members(value ? *value : kNoMembers);
}

std::string_view TreeReader::text(const Json& value) {
    const Json& found = like(kNoText, value);
    return {found.GetString(), found.GetStringLength()};
}

std::string_view TreeReader::text(const Json& object, const char* key) {
    const Json* value = find(object, key);
    return text(value ? *value : kNoText);
}

float TreeReader::number(const Json& value) {
    // NAN fails the comparison below, so a value that is no number takes the same way as 2e6 does;
    // 1e6 itself still passes.
    double result = value.IsNumber() ? value.GetDouble() : NAN;
    return std::abs(result) <= kLargestNumber ? static_cast<float>(result) : damaged(0.0f);
}

float TreeReader::number(const Json& object, const char* key, float fallback) {
    const Json* value = find(object, key);
    return value ? number(*value) : fallback;
}
