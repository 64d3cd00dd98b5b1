/*
 * Takes an activity box through a closed, a lit and an opened look, each with its own looping
 * animation. Loading data puts it back to closed; from there showLight and then showOpen lead
 * forward, and either one is ignored when it comes out of turn. showOpenIdle changes the look and
 * the touch handling but not the status.
 */
#include "events/daily/missions/DailyMissionsBox.h"

#include "data/daily/DailyMissionBoxData.h"
#include "events/EventSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"

namespace {

constexpr Size kSize(215, 158);
constexpr DigitStyle kRequirement{"DailyMissions/ActiveNum/"};

constexpr UISpineAnimationID kIdle{184};
constexpr UISpineAnimationID kIdleLight{185};
constexpr UISpineAnimationID kIdleOpen{186};
constexpr UISpineAnimationID kOpen{187};

}

DailyMissionsBox::DailyMissionsBox() = default;
DailyMissionsBox::~DailyMissionsBox() = default;

bool DailyMissionsBox::init(const Callback& callback, DailyMissionBoxData* box) {
    if (!MainSpriteItem::init(group(kSize), callback)) return false;
    animation = putSkeleton(spriteNode, EventSkeletons::DailyChallengeGitAni, {-0.5f, -15});
    requirement = put(spriteNode, digits(0, kRequirement), {0, -72});
    // reload writes into requirement, so the digits have to exist by now.
    reload(box);
    return true;
}

void DailyMissionsBox::reload(DailyMissionBoxData* box) {
    boxData = box;
    requirement->setString(std::to_string(box ? box->getActiveValue() : 0));
    showClose();
}

void DailyMissionsBox::loop(UISpineAnimationID id) { playLoop(animation, id); }

void DailyMissionsBox::showClose() {
    status = Status::Closed;
    setEnabled(true);
    loop(kIdle);
}

void DailyMissionsBox::showLight() {
    if (status != Status::Closed) return;
    status = Status::Lit;
    setEnabled(true);
    loop(kIdleLight);
}

void DailyMissionsBox::showOpen() {
    if (status != Status::Lit) return;
    status = Status::Opened;
    setEnabled(false);
    // With no skeleton or no opening clip the box goes straight to its open loop. The status is
    // already Opened, so the Lit check in showOpenIdle lets this call through.
    if (!animation || !animation->setAnimation(kOpen, false)) return showOpenIdle();
    animation->addAnimation(kIdleOpen, true);
}

void DailyMissionsBox::showOpenIdle() {
    if (status == Status::Lit) return;
    setEnabled(false);
    loop(kIdleOpen);
}
