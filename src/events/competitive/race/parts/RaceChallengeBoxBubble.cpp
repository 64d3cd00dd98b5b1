/*
 * Lays out rewards in a row on a stretched background, with an arrow above or below. init() builds
 * the fixed parts and leaves all sizes and positions to setRewards(), which can be called again
 * for other rewards.
 */
#include "events/competitive/race/parts/RaceChallengeBoxBubble.h"

#include "data/player/rewards/Reward.h"
#include "events/competitive/race/parts/RaceChallengeRewardNode.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kBubble = "Alert/AlertBG/BoxBubble.webp";
constexpr Rect kBubbleMiddle(68, 68, 81, 64);
constexpr float kBubbleHeight = 270;
constexpr Size kSizeForOne(259, 285);
constexpr float kFirstCellX = 126;
constexpr float kCellStep = 147;

struct Pointing {
    const char* arrow;
    float arrowY;
    float bubbleY;
};
// The body moves a little away from its arrow: 19 down with the arrow on top, 8 up with it below.
// The cells use the same bubbleY and so stay level with the body.
constexpr Pointing kUp{"Alert/AlertBG/BoxArrow2.webp", 117, -19};
constexpr Pointing kDown{"Alert/AlertBG/BoxArrow.webp", -125, 8};

}

bool RaceChallengeBoxBubble::init(const RefVector<Reward>& rewards, bool onTop) {
    if (!Node::init()) return false;
    arrowOnTop = onTop;
    setOpacityCascading(true);
    const char* arrowFile = (arrowOnTop ? kUp : kDown).arrow;
    resources.load({.dropOnly = {kBubble, arrowFile}});
    background = put(this, stretchedPicture(kBubble, kBubbleMiddle, kSizeForOne));
    arrow = put(this, picture(arrowFile));
    setRewards(rewards);
    return true;
}

void RaceChallengeBoxBubble::setRewards(const RefVector<Reward>& rewards) {
    const Pointing& pointing = arrowOnTop ? kUp : kDown;
    const int count = static_cast<int>(rewards.size());
    // One reward gives 259, three give 259 + 2 * 147 = 553. The last cell always stands 133 from
    // the right edge.
    const float width = kSizeForOne.width + kCellStep * (count - 1);
    setContentSize(fitted(Size(width, kSizeForOne.height)));
    background->setContentSize(fitted(Size(width, kBubbleHeight)));
    shift(background, {0, pointing.bubbleY});
    shift(arrow, {0, pointing.arrowY});

    while (cells.size() < rewards.size()) cells.push_back(put(this, RaceChallengeRewardNode::create(nullptr)));
    // Cells are added but never removed. Going from three rewards to one leaves two of them hidden
    // for later use. Their centres lie at 126, 273, 420 and so on, and the index moves on only in
    // its last use below.
    for (int i = 0; RaceChallengeRewardNode * cell : cells) {
        cell->setReward(rewards.at(i));
        cell->setVisible(i < count);
        shift(cell, {kFirstCellX + kCellStep * i++, pointing.bubbleY}, At::Left);
    }
}
