/*
 * Draws a hammer's button and keeps its badge in step with the hammer's state. reloadNumber is the
 * one place that decides on the badge, from the flags propSelected and counting and from the
 * hammer itself. Choosing, putting back and buying therefore set their flag first and then call
 * it. Badges and effects are made when first needed, and afterwards only shown and hidden.
 */
#include "puzzle/scene/ToolMenuItem.h"

#include "data/player/Prop.h"
#include "engine/actions/Actions.h"
#include "engine/effects/ParticleSystem.h"
#include "level/PropAlert.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/play/GameData.h"
#include "ui/actions/KeyFrames.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/words/Words.h"

namespace {
constexpr Spot kIconAt{-6, 0};
constexpr Placing kBadge{.from = At::BottomLeft, .z = 1};
constexpr Spot kFreeBadgeAt{123, 32};
constexpr Spot kFreeAt{0, Fit(51, (Zht | Ja | Vi)(48))};
constexpr TextStyle kFree{.size = Fit(48, (Cjk | Vi)(44)), .outline = {{191, 77, 7, 178}, 4}};
constexpr Spot kNumberBadgeAt{192, 48};
// In design units.
constexpr Vec2 kNumberSpacing{-0.5f, 0};
// By the number of digits.
constexpr float kNumberScales[] = {1, 0.88f, 0.68f};

constexpr UISpineAnimationID kGlow{466};
constexpr float kSparkleScale = 8.f / 27;
// One round takes two seconds: a second of throbbing, then a second of rest.
constexpr KeyFrame kThrob[] = {
    {.time = 0.2f, .ease = Ease::Out, .scale = 1.3f},
    {.time = 0.2f, .ease = Ease::Out, .scale = 0.95f},
    {.time = 0.3f, .ease = Ease::Out, .scale = 1.05f},
    {.time = 0.3f, .ease = Ease::Out, .scale = 1},
    {.time = 1},
};
}

ToolMenuItem::ToolMenuItem() = default;
ToolMenuItem::~ToolMenuItem() = default;

bool ToolMenuItem::init(GameData* data, Prop* shownProp, const Callback& callback) {
    prop = shownProp;
    prop->checkFree();
    const bool unlocked = prop->isUnlock();
    // The lock is read once for the plate and the icon; reloadNumber changes only the badge.
    Sprite* plate = frame("GameLayer/Prop/BG" + (unlocked ? numeral(data->getDisplayDifficulty()) : "Off") + ".png");
    if (!MainSpriteItem::init(plate, callback)) return false;
    icon = put(plate, frame("GameLayer/Prop/" + numeral(prop->getID()) + (unlocked ? ".png" : "Off.png")), kIconAt,
               {.z = 1});
    reloadNumber();
    return true;
}

void ToolMenuItem::reloadNumber() {
    // The running count owns the label; its end calls this method again.
    if (counting) return;
    // Both badges are hidden first, so at most one is visible afterwards. A chosen hammer gets
    // none, and neither does a locked one that is not free and of which the player has none.
    setVisibleIfAny(numberBadge, false);
    setVisibleIfAny(freeBadge, false);
    if (propSelected) return;
    if (prop->isFree()) {
        showFreeBadge();
    } else if (prop->isUnlock() || prop->getNum() > 0) {
        showNumberBadge();
    }
}

void ToolMenuItem::showFreeBadge() {
    if (!freeBadge) {
        freeBadge = put(spriteNode, frame("GameLayer/Prop/FreeBG.png"), kFreeBadgeAt, kBadge);
        put(freeBadge, text("Common.Free", kFree), kFreeAt, {.from = At::Bottom});
    }
    freeBadge->setVisible(true);
}

void ToolMenuItem::showNumberBadge() {
    const std::string count = prop->getNum() > 0 ? std::to_string(prop->getNum()) : "+";
    if (!numberBadge) {
        const bool unlocked = prop->isUnlock();
        numberBadge = put(spriteNode, frame(unlocked ? "GameLayer/Prop/NumBG.png" : "GameLayer/Prop/NumBGGray.png"),
                          kNumberBadgeAt, kBadge);
        numberLabel =
            put(numberBadge, digits(count, {unlocked ? "GameLayer/PropNum/" : "GameLayer/PropNumGray/"}), {}, {.z = 2});
        numberLabel->setCharacterOffset(kNumberSpacing);
    }
    numberBadge->setVisible(true);
    numberLabel->setString(count);
    // "7" keeps the full size, "25" gets 0.88, and three or more digits get 0.68. The text is
    // never empty, so the index cannot fall below 0.
    numberLabel->setScale(kNumberScales[std::min(count.size(), std::size(kNumberScales)) - 1]);
}

void ToolMenuItem::runNumAddAction() {
    auto finish = [this] {
        counting = false;
        reloadNumber();
    };
    // Without a label, as when no number badge was ever needed, or without the light there is
    // nothing to animate, and the badge is brought up to date at once.
    if (!numberLabel || !countUp.showLight(numberLabel, 1)) return finish();
    // Set before the count starts, so that an event about changed hammers cannot overwrite the
    // number on its way up.
    counting = true;
    countUp.run(numberLabel, 1, kPurchasePropNumInGame, finish);
}

void ToolMenuItem::selectProp() {
    // A repeated call is ignored, so the glow and the throbbing do not start afresh.
    if (std::exchange(propSelected, true)) return;
    reloadNumber();
    playSelectAnim();
}

void ToolMenuItem::unselectProp() {
    if (!std::exchange(propSelected, false)) return;
    reloadNumber();
    stopSelectAnim();
}

void ToolMenuItem::playSelectAnim() {
    playLoop(showSkeleton(glow, spriteNode, BoardSkeletons::ToolSelectAni, middleOf(this)), kGlow);
    if (sparkle) {
        sparkle->setVisible(true);
        // stopSelectAnim has stopped the emitter, so showing it again is not enough: it must be
        // restarted.
        sparkle->resetSystem();
    } else {
        sparkle = put(spriteNode, UIAnimationLoader::sharedInstance()->getPartcile(UIAnimationParticle::ToolSelect), {},
                      {.scale = kSparkleScale});
    }
    // The throbbing has to start from the normal size, since its first step grows from whatever
    // scale the icon has.
    icon->setScale(1);
    icon->runAction(repeatForever(keyFrames(kThrob)));
}

void ToolMenuItem::stopSelectAnim() {
    setVisibleIfAny(glow, false);
    if (sparkle) sparkle->stopSystem();
    // Stopping ends only the emission; hiding also takes away the particles that are still in
    // flight.
    setVisibleIfAny(sparkle, false);
    straighten(icon);
}
