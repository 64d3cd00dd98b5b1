#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Texts.h"

#include <functional>

// The bar that counts down to the merge store's next pages, with the button that brings them at once. It needs the
// server's time, and asks for that once.
class MergeStoreRefreshNode : public Sprite {
public:
    // Seconds that a server is given to answer.
    static constexpr float kServerTimeout = 20;

    static MergeStoreRefreshNode* create() { return make<MergeStoreRefreshNode>(); }

    bool init() override;

    std::function<void()> refreshCallback;

    // The price, or the word "Free" once the time is up.
    void updatePriceLabel();
    void updateTime(float = 0);

private:
    void addButton();
    void showClock(bool hasTime);

    Node* priceGroup = nullptr;
    Node* freeLabel = nullptr;
    Digits* timeLabel = nullptr;
    Node* clock = nullptr;
    Node* noNetwork = nullptr;
    bool hasAskedForTime = false;
};
