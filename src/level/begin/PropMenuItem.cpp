/*
 * Draws the button of one booster and keeps it in step with its Prop. Changes of state pass
 * through updateStatus, which shows either the count or the free time and, while the booster is
 * unlimited, runs again on each tick so that the end of that time is noticed. setChosen calls
 * updateStatus, and both displays can call setChosen in turn, so flags are changed before the
 * calls that depend on them. The entrance takes two calls, first readyPlayShowAnim and then
 * playShowAnim.
 */
#include "level/begin/PropMenuItem.h"

#include "data/DateUtil.h"
#include "data/player/Prop.h"
#include "engine/armature/Armature.h"
#include "level/LevelLook.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/time/ClockText.h"
#include "ui/time/UnitTimeRow.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kPlain = "LevelBeginAlert/PropBG.png";
constexpr const char* kLocked = "LevelBeginAlert/PropBGGray.png";
constexpr const char* kChosen = "LevelBeginAlert/PropBGOn.png";

constexpr Spot kBadgeAt{274, 76};
constexpr DigitStyle kCount{"LevelBeginAlert/PropNum/", -2};
constexpr DigitStyle kLockedCount{"LevelBeginAlert/PropNumGray/", -2};
constexpr float kLongCountScale = 0.85f;

constexpr TextStyle kTimeUnit{.size = Fit(53, Zh(47), (Zht | Ja | Ko | Vi)(48)), .outline = {{205, 31, 67}, 9}};
constexpr TextStyle kTimeNumber = kTimeUnit.inFont(kNumberFont).sized(53);
constexpr UnitTimeRow::Style kTimeRow{.number = kTimeNumber,
                                      .numberY = 2.5f,
                                      .unit = kTimeUnit,
                                      .unitY = Fit(2.5f, (Zh | Ko)(2), (Zht | Ja)(-1), Th(0)),
                                      .betweenPairs = Fit(13, (Chinese | Ja)(2)),
                                      .maxWidth = 167};

// Actions are stopped first, as they would go on changing the scale and opacity set here.
void hideAt(Node* node, float scale) {
    node->stopAllActions();
    node->setScale(scale);
    node->setOpacity(0);
}

// Starts from whatever scale and opacity the node has, so hideAt must come before it. After the
// wait and the rise, settling takes 0.2 + 0.23 + 0.27 = 0.7 seconds.
void springUp(Node* node, float wait, float time, float peak) {
    node->runAction(sequence({delay(wait), spawn({scaleTo(time, peak), fadeIn(time)}), scaleTo(0.2f, 0.95f),
                              scaleTo(0.23f, 1.02f), scaleTo(0.27f, 1)}));
}

}

PropMenuItem::PropMenuItem() = default;
// Placed here because the header only declares Prop, and RefPtr needs the whole class to release
// it.
PropMenuItem::~PropMenuItem() = default;

bool PropMenuItem::init(Prop* booster, const Callback& onTap) {
    prop = booster;
    wasUnlimited = prop->isInUnlimited();
    const bool unlocked = prop->isUnlock();
    background = frame(unlocked ? kPlain : kLocked);
    if (!MainSpriteItem::init(background, onTap)) return false;

    icon = put(background, frame(iconFrame(unlocked)));
    badge = put(background, frame("LevelBeginAlert/PropNumBG.png"), kBadgeAt, {.from = At::BottomLeft});
    checkMark = put(badge, frame("LevelBeginAlert/PropSelect.png"));
    countLabel = put(badge, digits("", unlocked ? kCount : kLockedCount));
    // Comes last, since it works on the badge, the check mark and the count made above.
    updateStatus();
    return true;
}

std::string PropMenuItem::iconFrame(bool unlocked) const {
    return std::string("LevelBeginAlert/Boosters/") + (unlocked ? "" : "Gray") + numeral(prop->getID()) + ".png";
}

// A locked booster never counts as selected, even while it is chosen or unlimited.
bool PropMenuItem::isPropSelected() const { return prop->isUnlock() && (chosen || prop->isInUnlimited()); }

void PropMenuItem::setChosen(bool value) {
    // The flag changes before updateStatus runs, so when displayUnlimited comes back through
    // selectProp, the second call finds no change and ends here. Unselecting a button that is not
    // chosen ends here too, which keeps the grey background of a locked one.
    if (std::exchange(chosen, value) == value) return;
    background->setSpriteFrame(chosen ? kChosen : kPlain);
    updateStatus();
}

void PropMenuItem::updateStatus() {
    const bool unlimited = prop->isUnlock() && prop->isInUnlimited();
    unlimited ? displayUnlimited() : displayNumber();
    tickWhile(this, unlimited, &PropMenuItem::updateTime);
}

void PropMenuItem::displayNumber() {
    if (timePlate) timePlate->setVisible(false);
    // Takes back the choice that the unlimited time had made. The flag has to be cleared, or every
    // later choice by the player would be undone here.
    if (wasUnlimited && !prop->isInUnlimited()) {
        wasUnlimited = false;
        unselectProp();
    }
    const bool unlocked = prop->isUnlock();
    const int count = prop->getNum();
    // Only a locked booster with none in stock has no badge.
    badge->setVisible(chosen || unlocked || count > 0);
    badge->setSpriteFrame(chosen     ? "LevelBeginAlert/PropSelectBG.png"
                          : unlocked ? "LevelBeginAlert/PropNumBG.png"
                                     : "LevelBeginAlert/PropNumBGGray.png");
    checkMark->setVisible(chosen);
    countLabel->setVisible(!chosen);
    countLabel->setString(count > 0 ? std::to_string(count) : "+");
    // A count of 99 keeps its full width; from 100 on it is narrowed to 0.85.
    countLabel->setScaleX(count >= 100 ? kLongCountScale : 1);
    shift(checkMark, {});
    shift(countLabel, {});
}

void PropMenuItem::displayUnlimited() {
    badge->setVisible(false);
    selectProp();
    // Made on first need, so the plate and both of its time labels are null until the booster is
    // shown as unlimited.
    if (!timePlate) addTimePlate();
    timePlate->setVisible(true);

    const int seconds = static_cast<int>(prop->getDisplayUnlimitedSeconds().first);
    // An hour exactly still shows in the row; one second less goes to the clock.
    const bool isLong = seconds >= kSecondsPerHour;
    timeRow->setVisible(isLong);
    clockLabel->setVisible(!isLong);
    isLong ? timeRow->setSeconds(seconds) : clockLabel->setString(clockText(seconds, ':'));
}

void PropMenuItem::addTimePlate() {
    timePlate = put(background, frame("LevelBeginAlert/UnlimitedBG.png"), {0, 46}, {.from = At::Bottom});
    put(timePlate, frame("LevelBeginAlert/Unlimited.png"), {242, -4}, {.from = At::Left});
    clockLabel = put(timePlate, literal("", kTimeNumber), {116, -6}, {.from = At::Left});
    timeRow = put(timePlate, UnitTimeRow::create(kTimeRow), {114.5f, -6}, {.from = At::Left});
}

void PropMenuItem::readyPlayShowAnim() {
    hideAt(background, 0.3f);
    hideAt(icon, 0);
    hideAt(badge, 0);
}

// The starts are staggered, but background and icon settle together: 0.23 + 0.7 and 0.06 + 0.17 +
// 0.7 both give 0.93 seconds. The badge follows at 1.
void PropMenuItem::playShowAnim() {
    springUp(background, 0, 0.23f, 1.3f);
    springUp(icon, 0.06f, 0.17f, 1.15f);
    springUp(badge, 0.13f, 0.17f, 1.1f);
}

void PropMenuItem::playUnlockAnim() {
    // Goes back to the locked look first, since the booster may already be drawn as unlocked.
    background->setSpriteFrame(kLocked);
    background->setScale(1);
    background->runAction(
        sequence({delay(0.033f), swell(0.2f, 1.4f), call([this] { background->setSpriteFrame(kPlain); }),
                  swell(0.267f, 0.9f), swell(0.2f, 1.05f), swell(0.2f, 1)}));
    icon->setSpriteFrame(iconFrame(false));
    icon->setScale(1);
    // The wait of 0.233 is the background's delay of 0.033 plus its first swell of 0.2, so both
    // turn to colour at the same moment. Change them together.
    icon->runAction(sequence(
        {delay(0.233f), call([this] { icon->setSpriteFrame(iconFrame(true)); }), swell(0.097f, 1.3f), swell(0.2f, 1)}));

    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    // The armature is kept and played again if the animation is asked for once more.
    if (!unlockAnimation) unlockAnimation = put(this, loader->getArmature(UIAnimationID::LevelBoosterAni));
    loader->playArmature(unlockAnimation, "LevelBoosterAni", false, false);
}
