#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Resources.h"

class MainCoinItem;
class Reward;

// Shows the coins of the book's boxes: they burst from their card and fly to a counter, which slides in for them and
// out again behind the last. It covers the window, over the book.
class MergeBookRewardLayer : public Node {
public:
    static constexpr int kActionTagCoinItemShow = 101;
    static constexpr int kActionTagCoinItemDismiss = 102;
    static constexpr int kFlyingCoinBase = 10;
    // Design units a second, and the bounds of a coin's time on its curve.
    static constexpr float kFlyingSpeed = 520;
    static constexpr float kMinFlyingDuration = 0.7f;
    static constexpr float kMaxFlyingDurtaion = 1.16f;

    static MergeBookRewardLayer* create() { return make<MergeBookRewardLayer>(); }
    bool init() override;
    void onEnter() override;

    // The coin counters catch up as the first coin lands. Answers when the last one does; 0 when none flies.
    float playCoinCollectAnimation(Reward* reward, const Vec2& worldStart, float wait);
    // It removes itself once all coins have landed and the counter is out.
    void dismissAfterAnimation();

private:
    enum class Counter { Out, Showing, Shown, Dismissing };

    // Answers how long it takes after the wait.
    float flyCoin(Node* coin, int index, const Vec2& burst, float wait);
    void itemFlyReached(Node* coin);
    float getShownX() const;
    float getOutX() const;
    void showCoinItem();
    void dismissCoinItem();
    void leaveIfDone();

    Resources resources;
    MainCoinItem* coinItem = nullptr;
    Counter counter = Counter::Out;
    int flyingCoins = 0;
    bool dismissRequested = false;
    double lastExplosionDate = 0;
};
