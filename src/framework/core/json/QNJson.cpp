#include "framework/core/json/QNJson.h"

#include "engine/files/Files.h"
#include "framework/core/QNString.h"
#include "framework/core/json/QNJsonObject.h"

namespace quarn2d {

namespace {

template <class Source> bool writeText(const Source* source, const std::string& path) {
    const QNString* text = QNJson::writeJson(source);
    return text && Files::writeText(text->getString(), path);
}

}

QNJsonObject* QNJson::parseFile(const std::string& path) {
    RefPtr<QNString> text = newJsonStringFromFile(path);
    return text ? parseJson(text->getString(), true) : nullptr;
}

QNJsonObject* QNJson::parseJson(std::string text, bool skipMark) {
    auto object = makeRef<QNJsonObject>();
    return object->parse(std::move(text), skipMark) ? autoreleased(object) : nullptr;
}

QNJsonObject* QNJson::parseJson(const QNData* data) {
    auto object = makeRef<QNJsonObject>();
    return object->parse(data) ? autoreleased(object) : nullptr;
}

RefPtr<QNString> QNJson::newJsonStringFromFile(const std::string& path) {
    return Files::fullPath(path).empty() ? nullptr : makeRef<QNString>(Files::readText(path));
}

bool QNJson::writeFile(const QNDictionary* dictionary, const std::string& path) { return writeText(dictionary, path); }
bool QNJson::writeFile(const QNArray* array, const std::string& path) { return writeText(array, path); }
bool QNJson::writeFile(const QNJsonObject* object, const std::string& path) { return writeText(object, path); }

}
