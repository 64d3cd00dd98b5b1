#include "framework/core/coding/QNKeyedArchiver.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNEncryptRC4.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"

namespace quarn2d {

namespace {

template <class Container> bool archive(const Container* container, const std::string& path, const std::string& key) {
    QNData data;
    if (path.empty() || !QNJson::writeData(container, data)) return false;
    QNEncryptRC4::encrypt(&data, key);
    return data.writeToFile(path);
}

// The root of the JSON text; an empty object when there is none.
QNJsonObject parse(QNData* data, const std::string& key) {
    QNJsonObject root;
    QNEncryptRC4::decrypt(data, key);
    root.parse(data);
    return root;
}

template <class Result> Result* report(Result* result, bool* ok) {
    if (ok) *ok = result != nullptr;
    return result;
}

}

bool QNKeyedArchiver::archiveObjectToFile(QNCoding* object, const std::string& path, const std::string& key) {
    return !path.empty() && archive(QNCoder::getEncodeObjectDictionary(object), path, key);
}

bool QNKeyedArchiver::archiveDictionaryToFile(QNDictionary* dictionary, const std::string& path,
                                              const std::string& key) {
    return archive(dictionary, path, key);
}

bool QNKeyedArchiver::archiveArrayToFile(QNArray* array, const std::string& path, const std::string& key) {
    return archive(array, path, key);
}

bool QNKeyedArchiver::archiveStringToFile(const std::string& text, const std::string& path, const std::string& key) {
    QNData data(text);
    QNEncryptRC4::encrypt(&data, key);
    return data.writeToFile(path);
}

QNCoder* QNKeyedArchiver::unarchiveObjectWithFile(const std::string& path, const std::string& key, bool* ok) {
    return unarchiveObjectWithData(QNData::createWithFile(path), key, ok);
}

QNDictionary* QNKeyedArchiver::unarchiveDictionaryWithFile(const std::string& path, const std::string& key, bool* ok) {
    return unarchiveDictionaryWithData(QNData::createWithFile(path), key, ok);
}

QNArray* QNKeyedArchiver::unarchiveArrayWithFile(const std::string& path, const std::string& key, bool* ok) {
    return unarchiveArrayWithData(QNData::createWithFile(path), key, ok);
}

std::string QNKeyedArchiver::unarchiveStringWithFile(const std::string& path, const std::string& key, bool* ok) {
    return unarchiveStringWithData(QNData::createWithFile(path), key, ok);
}

QNCoder* QNKeyedArchiver::unarchiveObjectWithData(QNData* data, const std::string& key, bool* ok) {
    return report(QNCoder::decodeDictionaryToObject(parse(data, key).newDictionaryValue()), ok);
}

QNDictionary* QNKeyedArchiver::unarchiveDictionaryWithData(QNData* data, const std::string& key, bool* ok) {
    return report(parse(data, key).dictionaryValue(), ok);
}

QNArray* QNKeyedArchiver::unarchiveArrayWithData(QNData* data, const std::string& key, bool* ok) {
    return report(parse(data, key).arrayValue(), ok);
}

std::string QNKeyedArchiver::unarchiveStringWithData(QNData* data, const std::string& key, bool* ok) {
    QNEncryptRC4::decrypt(data, key);
    if (ok) *ok = data != nullptr;
    return data ? data->asString() : "";
}

}
