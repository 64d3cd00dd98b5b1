/*
 * Keeps the gold pass's menu button in step with the pass by asking for its state every few
 * seconds. Each check goes through updateReminder, which renews the plate of days, works out the
 * claim state, shows or hides the glow and the badge, and starts the wobble if none is running.
 * The wobble looks at the claim state itself after each round, and then goes on, changes its pause
 * or ends.
 */
#include "store/goldpass/MainGoldPassItem.h"

#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "engine/armature/Armature.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ItemParts.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Spot kPlateAt{0, -102};
constexpr TextStyle kUnit = kPlateText.sized(Fit(43, (Zh | Ko | Vi)(38), (Zht | Ja)(39)));
constexpr Fit kUnitY(2.5f, (Zh | Ko)(3), (Zht | Ja | Th)(0));
constexpr Fit kUnitGap(8, Cjk(2));
// Of the plate.
constexpr float kDaysShare = 0.88f;
// From the lower left corner.
constexpr Spot kBadgeAt{223, 187};

// Midnight brings the next coins.
constexpr float kCheckInterval = 3;
constexpr float kFirstCheck = 3.5f;
constexpr int kWobbleTag = 102;

GoldPassData* pass() { return DataManager::currentUser()->getGoldPassData(); }

}

bool MainGoldPassItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::GoldPass, frame("MainButtonLayer/GoldPass/GoldCard.png"), callback)) return false;
    resources.load({.armatures = {UIAnimationID::MapItemLight}});
    // Sets the button up at once, as the first scheduled check comes only after 3.5 seconds.
    updateReminder(false);
    schedule(&MainGoldPassItem::checkReminder, kCheckInterval, Scheduler::kForever, kFirstCheck);
    return true;
}

void MainGoldPassItem::updateDaysLeft() {
    const int days = pass()->getRemainNum();
    // Stores the new number while comparing the old one, so an unchanged number leaves the plate
    // alone. From 5 to 4 the plate is built anew; from 1 to 0 it is only removed.
    if (std::exchange(shownDays, days) == days) return;
    if (plate) std::exchange(plate, nullptr)->removeFromParent();
    if (days > 0) addDaysLeft(days);
}

void MainGoldPassItem::addDaysLeft(int days) {
    plate = put(this, frame(kNamePlate), kPlateAt);
    Node* line = put(plate, group());
    Node* number = put(line, digits(days, {kTimeDigits}));
    LabelExt* unit = put(line, literal("", kUnit));
    // Runs once now and again on each change of language: the unit's width differs between
    // languages, so the line has to be laid out again around it.
    const auto write = [=, this] {
        restyle(unit, kUnit);
        unit->setString(quarn2d::QNTimerUtil::localizedUnitDays(days, 0));
        lineUp(line, {{number, 0.5f}, {unit, kUnitY}}, {kUnitGap, layoutWidth(plate) * kDaysShare});
    };
    write();
    listen(plate, kEventLanguageChanged, write);
}

void MainGoldPassItem::updateReminder(bool) {
    updateDaysLeft();
    using enum ClaimState;
    // The order matters: zero days are looked at only when nothing can be claimed, and what
    // remains is a running pass whose coins are taken.
    claimState = pass()->canClaim() ? Claimable : pass()->getRemainNum() == 0 ? NoPass : Claimed;
    if (claimState == Claimable) showReminder();
    setVisibleIfAny(glow, claimState == Claimable);
    setVisibleIfAny(reminderNode, claimState == Claimable);
    // A running wobble is not restarted here; it notices a new state at the end of its round.
    if (!spriteNode->getActionByTag(kWobbleTag)) runShineAction();
}

void MainGoldPassItem::showReminder() {
    if (!glow) glow = putGlow(this);
    if (!reminderNode)
        reminderNode = put(this, MainItemReminderNode::create(1), kBadgeAt, {.from = At::BottomLeft, .z = 1});
}

// One round, and then another for as long as there is a reason.
void MainGoldPassItem::runShineAction() {
    if (claimState == ClaimState::Claimed) return;
    const ClaimState reason = claimState;
    const auto checkReason = [this, reason] {
        if (claimState == reason) return;
        // The old action has to go before the next starts, or two endless wobbles would turn the
        // same sprite.
        spriteNode->stopActionByTag(kWobbleTag);
        runShineAction();
    };
    // The swings last 0.8 seconds together and end at 0, so that the next round starts upright.
    spriteNode
        ->runAction(repeatForever(sequence({
            swings({{0.13f, -6}, {0.13f, 6}, {0.14f, -4}, {0.13f, 4}, {0.13f, -3}, {0.14f, 0}}),
            sineInOut(shine(1, true, true)),
            delay(reason == ClaimState::Claimable ? 0.2f : 5.2f),
            call(checkReason),
        })))
        ->setTag(kWobbleTag);
}
