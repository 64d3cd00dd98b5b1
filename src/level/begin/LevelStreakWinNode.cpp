/*
 * Builds a tappable sign from pictures chosen by the type and stage of the win streak, with a
 * countdown on a plate below the gift. The pictures are picked once in init, so a later change of
 * type or stage does not show on a sign that already exists. The countdown ticks through
 * updateTime, which shows exactly one of three labels at a time and stops ticking once the end
 * date is reached.
 */
#include "level/begin/LevelStreakWinNode.h"

#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "ui/time/ClockText.h"
#include "ui/time/UnitTimeRow.h"
#include "ui/words/Words.h"

namespace {

const std::string kFolder = "StreakWinChallenge2/";
constexpr Size kSize(419, 430);

struct Look {
    const char* name;
    const char* ropeSuffix;
    float giftY;
};
constexpr Look kRoyal{"RoyalGift", ".png", 198};
constexpr Look kMagic{"MagicGift", "2.png", 217};

// Spelled out in full, because a constexpr style cannot be built from kFolder, a string made at
// run time.
constexpr const char* kDigits = "StreakWinChallenge2/TimeNum/";
constexpr Color4 kInk(172, 76, 59);
constexpr UnitTimeRow::Style kTimeRow{
    .digits = {kDigits},
    .numberY = 1,
    .unit = {.size = Fit(50, Zh(44), (Zht | Ja | Ko | Vi)(45)), .color = kInk, .shadow = {Color4::White, {5, -5}}},
    .unitY = Fit(3, (Zh | Ko)(2.5f), (Zht | Ja)(-1), Th(0.5f)),
    .betweenPairs = Fit(16, (Chinese | Ja)(2)),
    .maxWidth = 266};
constexpr TextStyle kFinished{.size = Fit(53, Ru(37), (Pt | Es)(46.5f), (It | Th | Cjk)(48), (Vi | Tr)(43)),
                              .color = kInk};
constexpr Spot kFinishedAt{0, Fit(3, (Zht | Ja)(0), Vi(-2))};

const StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

}

bool LevelStreakWinNode::init(const Callback& onTap) {
    // The sheet has to be loaded before the frames below are asked for by name.
    resources.load({.sheets = {"Common/StreakWinChallenge2"}});
    if (!MenuItem::init(onTap)) return false;
    setOpacityCascading(true);
    setContentSize(fitted(kSize));

    const Look& look = streak()->getType() == StreakWinType::RoyalGift ? kRoyal : kMagic;
    // At stage 3 the royal gift's picture is StreakWinChallenge2/RoyalGift_3.png.
    const std::string name = kFolder + look.name;
    const std::string rope =
        kFolder + (DeviceUtil::isLevelBeginLongRope() ? "RopeLong" : "RopeShort") + look.ropeSuffix;
    put(this, frame(name + "BG.png"), {}, {.from = At::Bottom, .anchor = At::Bottom});
    put(this, frame(rope), {-2, 388}, {.from = At::Bottom, .anchor = At::Bottom});
    gift = put(this, frame(name + "_" + std::to_string(streak()->getStage()) + ".png"), {0, look.giftY},
               {.from = At::Bottom});

    Sprite* plate = put(this, frame(name + "TimeBG.png"), {0, 55}, {.from = At::Bottom});
    clockLabel = put(plate, digits("", {kDigits, 2}), {0, 2});
    timeRow = put(plate, UnitTimeRow::create(kTimeRow));
    finishedLabel = put(plate, text("Common.Finished", kFinished), kFinishedAt);
    // Needs all three labels to exist. It sets them right at once and starts the ticking.
    updateTime();
    return true;
}

void LevelStreakWinNode::updateTime(float) {
    const double left = streak()->getEndDate() - DateUtil::now();
    const bool runs = left > 0;
    // Exactly one day left still shows the row, anything less the clock. With 0.4 seconds left the
    // clock is given 0, and the finished text follows when nothing remains.
    const bool isLong = left >= kDailySecondsPerDay;
    finishedLabel->setVisible(!runs);
    clockLabel->setVisible(runs && !isLong);
    timeRow->setVisible(isLong);
    if (isLong) {
        timeRow->setSeconds(static_cast<int>(left));
    } else if (runs) {
        clockLabel->setString(clockText(static_cast<int>(left)));
    }
    tickWhile(this, runs, &LevelStreakWinNode::updateTime);
}

void LevelStreakWinNode::selected() {
    if (!isEnabled()) return;
    MenuItem::selected();
    // Ends a zoom still under way, so that a quick press and release do not pull the gift two
    // ways.
    gift->stopAllActions();
    gift->runAction(MainSpriteItem::zoomInAction(1, Button::Press().down));
}

void LevelStreakWinNode::unselected() {
    if (!isEnabled()) return;
    MenuItem::unselected();
    gift->stopAllActions();
    gift->runAction(MainSpriteItem::zoomOutAction(1, Button::Press().up));
}
