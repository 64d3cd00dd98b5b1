#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class MysteryDetailBubble;
class MysteryProgressItem;
class TreasureCollect;
class TreasureCollectItemCfg;
enum class CountdownType : int;
enum class MysteryProgressItemType;

// What the two dialogs of the treasure collect share: the bar towards the next stage, the bubble that explains a prize,
// and the time left.
class CollectDialog : public AlertTouchBase {
public:
    // The player wants to play a level.
    std::function<void()> playCallback;

    bool onTouchBegan(Touch* touch, Event* event) override;
    void loadResources() override;

protected:
    static TreasureCollect* event();
    // Otherwise fireworks are collected.
    static bool isOfGems();
    static const char* getTitleKey();

    void addProgress(MysteryProgressItemType type, const Spot& at);
    void addCountdown(CountdownType type, const Spot& at);
    // The source is what has been tapped; a second tap on it hides the bubble.
    void toggleDetailBubble(const Node* source, const TreasureCollectItemCfg* stage, const Vec2& tip);
    void hideDetailBubble();

private:
    void onProgressRewardClick();
    void showDetailBubble(const TreasureCollectItemCfg* stage);

    MysteryProgressItem* progressItem = nullptr;
    MysteryDetailBubble* detailBubble = nullptr;
    const Node* explained = nullptr;
};
