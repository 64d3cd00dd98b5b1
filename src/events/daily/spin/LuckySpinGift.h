#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <vector>

class LoadingBar;
class UISpineAnimation;
enum class UISpineAnimationID : int;

// The gift that hangs beside the wheel, over a bar that every spin fills by a fifth. A tap shows what it holds.
class LuckySpinGift : public Node {
public:
    // The call-back comes whenever the bar arrives at the top, until the gift has been taken.
    static LuckySpinGift* create(std::function<void()> full) { return make<LuckySpinGift>(std::move(full)); }
    using Node::init;
    bool init(std::function<void()> full);

    // The first update sets the bar, later ones let it glide.
    void updateLoadingBar();

    // In the world. The second is the mark of the present progress, and (0, 0) when there is none.
    Vec2 getGiftPosInAlert() const;
    Vec2 getTargetNumPosInAlert() const;

    void playGiftShowAnim();
    void playGiftFullAnim();
    void hideGiftSpine();

    bool isShowDetail() const { return showsDetail; }
    void hideDetail();

private:
    void addBar(Node* track);
    void loadingBarSmoothTo(float percent);
    void checkGiftWhetherFull();
    void checkNextDay(float delta);
    // In the place of the icon; false without the animation.
    bool playGiftSpine(UISpineAnimationID id, bool loop);
    void detailAction();
    void loadDetailBubble();

    std::function<void()> fullCallback;
    LoadingBar* loadingBar = nullptr;
    std::vector<Node*> numLabels;
    Node* giftItem = nullptr;
    // These three are made on first use.
    UISpineAnimation* giftSpine = nullptr;
    Node* lightArmature = nullptr;
    Node* detailBubble = nullptr;
    bool isFirstUpdate = true;
    bool showsDetail = false;
    bool detailIsGrowing = false;
};
