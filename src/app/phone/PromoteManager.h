#pragma once

#include "engine/base/RefVector.h"

#include <string>

namespace quarn2d {
class QNDictionary;
}

// Another game of ours, and the ways to it.
class PromoteItem : public Ref {
public:
    explicit PromoteItem(quarn2d::QNDictionary* dictionary);

    const std::string& getAppID() const { return appID; }
    const std::string& getUrlScheme() const { return urlScheme; }
    const std::string& getMarketID() const { return marketID; }
    const std::string& getImage() const { return image; }

private:
    std::string appID;
    std::string urlScheme;
    std::string marketID;
    std::string image;
};

// The games that the settings dialog recommends. All our games come with the same list, so this one is left out.
class PromoteManager : public Ref {
public:
    static PromoteManager* sharedInstance();
    PromoteManager();

    const RefVector<PromoteItem>& getItems() const { return items; }

private:
    RefVector<PromoteItem> items;
};
