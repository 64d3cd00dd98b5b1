#pragma once

#include "engine/scene/Node.h"
#include "events/rooms/cup/CupParts.h"

#include <functional>

class LoadingBar;

// The medals on the way to the next cup, whose small picture tells at a tap how many coins it brings.
class CupProgressItem : public Node {
public:
    static CupProgressItem* create() { return make<CupProgressItem>(); }
    bool init() override;

    // Counts from the medals that were last seen to the real ones. Ignored while it counts.
    void doUpdateProgress(const std::function<void()>& done);
    // The bar was full, and the cup has risen.
    void playProgressCompleteAnim();
    void playCupShineAnim();
    void hideCupCoin();
    // Ignored while it fades.
    void dismiss(const std::function<void()>& done);

private:
    // One of a row of animations that begins with the cup of level 2.
    void playOnCup(UISpineAnimationID ofSecondLevel, int level, int lastLevel);
    void showCupIdle();
    void playCupUpgradeAnim();
    void showMedals(int medals);
    void showCupCoin();

    LoadingBar* bar = nullptr;
    LabelExt* medalLabel = nullptr;
    UISpineAnimation* smallCup = nullptr;
    Node* cupItem = nullptr;
    // Made on first use.
    cup::CoinBubble coinBubble;
    bool bubbleShown = false;
    bool bubbleAnimating = false;
    bool updating = false;
    bool dismissing = false;
};
