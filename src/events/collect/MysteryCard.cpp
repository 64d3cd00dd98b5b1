/*
 * Builds one card of a strip and shows it as passed, current or still to come. init lays out the
 * fixed pieces and ends in reloadCurrentIndex, which can be called again whenever the current
 * stage moves. The glow and the prize are made only when a state first needs them, and are then
 * shown or hidden.
 */
#include "events/collect/MysteryCard.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "events/EventSkeletons.h"
#include "events/collect/MysteryRewardNode.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/util/ScrollMenu.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kWidth = 480;
// Above the middle of the card.
constexpr float kLineHeight = 320;

// The anchors let the pieces of neighbouring cards meet.
struct LinePiece {
    const char* frame;
    float anchorX;
    // Moves the dot along with the piece, but not the number.
    float x = 0;
};
constexpr LinePiece kFirstLine{"TreasureMysterySplice/Line1.png", 0.229f, 2};
constexpr LinePiece kMiddleLine{"TreasureMysterySplice/Line2.png", 0.5f};
constexpr LinePiece kLastLine{"TreasureMysterySplice/Line3.png", 0.751f};

constexpr UISpineAnimationID kGlow{78};
constexpr TextStyle kComingNumber{.font = kNumberFont, .size = 57, .outline = {{4, 112, 181}, 5}};
constexpr TextStyle kPassedNumber{.font = kNumberFont, .size = 57, .outline = {{11, 132, 5}, 5}};

}

MysteryCard::MysteryCard() = default;
MysteryCard::~MysteryCard() = default;

bool MysteryCard::init(TreasureCollectItemCfg* cfg, int place, int current, int count,
                       const MenuItem::Callback& onPrize) {
    if (!cfg) return false;
    itemCfg = cfg;
    index = place;
    callback = onPrize;
    setOpacityCascading(true);

    // Of five cards, 0 gets the first piece, 4 the last and 1 to 3 the middle one. A lone card
    // counts as the first.
    const LinePiece& piece = index == 0 ? kFirstLine : index + 1 == count ? kLastLine : kMiddleLine;
    background = frame("TreasureMysteryAlert/CardBG.png");
    line = frame(piece.frame);
    const float middle = layoutHeight(background) / 2;
    // The card's foot is the foot of the background, and its top is the upper edge of the line.
    // With a background 500 high and a line of 40, the middle is at 250, the line at 570 and the
    // top at 590.
    setContentSize(fitted(Size(kWidth, middle + layoutHeight(line) / 2 + kLineHeight)));
    put(this, background, {0, middle}, {.from = At::Bottom});
    put(this, line, {piece.x, middle + kLineHeight}, {.from = At::Bottom, .anchor = {piece.anchorX, 0.5f}});

    dot = put(this, frame("TreasureMysteryAlert/DotBlue.png"), {piece.x, middle + kLineHeight},
              {.from = At::Bottom, .z = 1});
    numberLabel = put(this, literal(std::to_string(index + 1), kComingNumber), {0, middle + 324.5f},
                      {.from = At::Bottom, .z = 1});
    checkMark = put(background, frame("TreasureMysteryAlert/Allright.png"), {6, -1});
    lock = put(background, frame("TreasureMysteryAlert/Lock.png"), {143, -166.5f}, {.z = 1});
    // Has to come last, as it changes the dot, the number, the tick and the lock made above.
    reloadCurrentIndex(current);
    return true;
}

void MysteryCard::reloadCurrentIndex(int current) {
    // With current at 3, cards 0 to 2 are passed, 3 glows, and those from 4 on carry the lock.
    const bool passed = index < current;
    const bool isCurrent = index == current;
    showGlow(isCurrent);
    dot->setSpriteFrame(passed      ? "TreasureMysteryAlert/DotGreen.png"
                        : isCurrent ? "TreasureMysteryAlert/DotSelect.png"
                                    : "TreasureMysteryAlert/DotBlue.png");
    restyle(numberLabel, passed ? kPassedNumber : kComingNumber);
    checkMark->setVisible(passed);
    lock->setVisible(index > current);
    // A card that is passed from the start never builds a prize; one that is passed later hides
    // it.
    if (!passed && !prizeItem) addPrize(isCurrent);
    if (prizeItem) prizeItem->setVisible(!passed);
}

void MysteryCard::showGlow(bool shown) {
    if (shown && !glow) glow = putSkeleton(this, EventSkeletons::TreasureMysteryAni);
    // Either no glow was ever wanted, or the skeleton could not be made.
    if (!glow) return;
    glow->setPosition(line->getPosition());
    glow->setVisible(shown);
    if (shown) glow->setAnimation(kGlow, true);
}

void MysteryCard::addPrize(bool isCurrent) {
    const bool isBox = itemCfg->getBoxID() != 0;
    const bool isLast = DataManager::currentUser()->getTreasureCollect()->isLastCollectItem(itemCfg);
    ScrollMenu* menu = ScrollMenu::create();
    background->addChild(menu);
    // The button stands on its foot, and the prize of the last stage or a box sits 15 units higher
    // than others.
    prizeItem =
        put(menu, MainSpriteItem::create(MysteryRewardNode::create(itemCfg, MysteryRewardTag::Large, false), callback),
            {0, isLast || isBox ? -112 : -127}, {.anchor = At::Bottom});
    // The call-back gets only the button, and finds the card by this tag.
    prizeItem->setTag(index);

    // A plain prize that is next has nothing to explain.
    const Reward* reward = itemCfg->getFirstReward();
    // Boxes and UnlimitedMultiplier stay open to a tap.
    if (isCurrent && !isBox && reward && reward->getID() != RewardID::UnlimitedMultiplier) prizeItem->setEnabled(false);
}
