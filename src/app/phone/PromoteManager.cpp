/*
 * Reads a JSON list of games once, when the shared manager is constructed, and turns each of its
 * records into an item of four texts. The record whose app id equals that of the running build is
 * skipped.
 */
#include "app/phone/PromoteManager.h"

#include "BuildSettings.h"
#include "data/config/ConfigRecord.h"
#include "engine/base/Shared.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"

using namespace quarn2d;

namespace {

constexpr const char* kListFile = "Promotion-GooglePlay.json";

}

PromoteItem::PromoteItem(QNDictionary* dictionary) {
    const ConfigRecord record(dictionary);
    appID = record.text("AppID");
    urlScheme = record.text("UrlScheme");
    marketID = record.text("MarketID");
    image = record.text("image");
}

PromoteManager* PromoteManager::sharedInstance() { return shared<PromoteManager>(); }

PromoteManager::PromoteManager() {
    const QNJsonObject* list = QNJson::parseFile(kListFile);
    // The parse result may be null, so it is tested before its array is asked for, and a null
    // array is passed on instead.
    for (QNDictionary* entry : ConfigRecord::recordsOf(list ? list->arrayValue() : nullptr)) {
        const auto item = makeRef<PromoteItem>(entry);
        if (item->getAppID() != kAppID) items.append(item);
    }
}
