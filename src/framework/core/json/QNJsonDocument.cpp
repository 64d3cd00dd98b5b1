#include "framework/core/json/QNJsonDocument.h"

#include "engine/base/RefPtr.h"
#include "framework/core/QNData.h"
#include "framework/core/QNString.h"
#include "framework/core/json/RapidJson.h"

#include <string_view>

namespace quarn2d {

QNJsonDocument* QNJsonDocument::create(std::string text, bool skipMark) {
    auto document = makeRef<QNJsonDocument>();
    return document->parse(std::move(text), skipMark) ? autoreleased(document) : nullptr;
}

QNJsonDocument::QNJsonDocument() = default;
QNJsonDocument::~QNJsonDocument() = default;

bool QNJsonDocument::parse(std::string text, bool skipMark) {
    constexpr std::string_view kMark = "\xEF\xBB\xBF";
    root = std::make_unique<BoundedDocument>();
    bool isMarked = skipMark && text.starts_with(kMark);
    if (!root->parse(std::move(text), isMarked ? kMark.size() : 0)) root = nullptr;
    return root != nullptr;
}

bool QNJsonDocument::parse(const QNData* data) {
    root = nullptr;
    return data && parse(data->asString(), false);
}

const rapidjson::Document* QNJsonDocument::getJsonRoot() const { return root.get(); }

QNString* QNJsonDocument::writeJson() const {
    rapidjson::StringBuffer buffer;
    return root && writeCompact(*root, buffer) ? QNString::create(buffer.GetString()) : nullptr;
}

QNData* QNJsonDocument::writeData() const {
    auto data = makeRef<QNData>();
    return writeToData(*data) ? autoreleased(data) : nullptr;
}

bool QNJsonDocument::writeToData(QNData& data) const {
    rapidjson::StringBuffer buffer;
    if (!root || !writeCompact(*root, buffer)) return false;
    data.setBytes(buffer.GetString(), buffer.GetSize());
    return true;
}

}
