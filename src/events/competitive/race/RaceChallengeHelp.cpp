/*
 * Lays the rules of the open race over its board, as a boat or a knight version that differs in
 * picture, subtitle, middle hint and heights. The pieces are built first and hidden or moved by
 * the entrance afterwards; only the knights get a progress bar, so code that touches it checks for
 * null. The touch handlers share where the touch began and whether it is still a plain tap. Such a
 * tap away from the bar closes the overlay, unless a box's peek is up, which it hides instead.
 */
#include "events/competitive/race/RaceChallengeHelp.h"

#include "data/config/DataConfig.h"
#include "data/events/race/RaceChallengeCfg.h"
#include "engine/events/Touch.h"
#include "events/EventSkeletons.h"
#include "events/HelpStamp.h"
#include "events/competitive/race/RaceWords.h"
#include "events/competitive/race/parts/KnightHelpProgress.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kTitle{.size = Fit(134, Th(144)),
                           .gradient = {{255, 253, 74}, {255, 204, 0}},
                           .outline = {{198, 98, 0}, 5},
                           .shadow = {{198, 98, 0}, {0, -4}}};
constexpr TextStyle kSubtitle{.size = Fit(66, Th(76)), .color = {86, 225, 106}};
constexpr TextStyle kHint{.size = Fit(55, Th(60)), .outline = {{156, 82, 9}, 5}, .wrap = 800};
// The columns of the three hints, by their index in hintLabels.
constexpr float kHintX[] = {-917.5f, 12.5f, 927};
// In design units.
constexpr float kMoveSlop = 5;

struct Look {
    UISpineAnimationID show;
    const char* subtitleKey;
    float stampY;
    float hintY;
    const char* middleHintKey;
    Fit middleHintWrap;
};
constexpr Look kBoat{.show = UISpineAnimationID{157},
                     .subtitleKey = "RaceChallenge.Help.Subtitle.Boat",
                     .stampY = -44,
                     .hintY = -280,
                     .middleHintKey = "RaceChallenge.Help.Hint2",
                     .middleHintWrap = Fit(650, (Ru | Pt | Es | Cjk | De | It | Fr | Vi | Tr)(800), Th(820), Id(850))};
constexpr Look kKnight{.show = UISpineAnimationID{158},
                       .subtitleKey = "RaceChallenge.Help.Subtitle.Knight",
                       .stampY = 26.5f,
                       .hintY = -210,
                       .middleHintKey = "RaceChallenge.Help.Hint4",
                       .middleHintWrap = Fit(800, Fr(760), Ko(700))};

const Look& lookOfRace() { return isBoatRace() ? kBoat : kKnight; }

}

// The content is scaled to fit pads, so heights that must stay put on the screen are divided by
// that scale. At 0.8 the title is put at 651.5 / 0.8 = 814.4, which shows at 651.5 again. The
// subtitle's wrap width is converted in the same way before its margin of 100 is taken off.
bool RaceChallengeHelp::init() {
    const float scale = DeviceUtil::getPlayOnScaleForPad();
    if (!initOverlay({.readyAfter = 1.3f, .scale = scale})) return false;
    const Look& look = lookOfRace();
    pictures = putSkeleton(content, EventSkeletons::RaceHelpAni);
    stamp = put(content, helpStamp(), {-1.5f, look.stampY}, {.scale = 0.92f});
    titleLabel = put(content, text("RaceChallenge.Help.Title", kTitle), {0, 651.5f / scale});
    subtitleLabel =
        put(content, text(look.subtitleKey, kSubtitle.wrapped(layoutWindow().width / scale - 100)), {0, 437 / scale});
    addHints();
    tapLabel = putTapHint(this, "Common.TapToContinue");
    if (!isBoatRace()) addProgress();
    return true;
}

// Hung by their top edge, so that a hint with more lines grows downwards and the first lines stay
// level.
void RaceChallengeHelp::addHints() {
    const Look& look = lookOfRace();
    hintLabels = {text("RaceChallenge.Help.Hint1", kHint.sized(Fit(60, Th(76)))),
                  text(look.middleHintKey, kHint.wrapped(look.middleHintWrap)),
                  text("RaceChallenge.Help.Hint3", kHint)};
    for (int i = 0; Node * label : hintLabels) put(content, label, {kHintX[i++], look.hintY}, {.anchor = At::Top});
}

void RaceChallengeHelp::addProgress() {
    const auto tapped = [this](Node* box, int roundID) { progressBoxAction(box, roundID); };
    progress = put(content, KnightHelpProgress::create(raceChallenge()->getRaceRound(), tapped),
                   {0, -566 / content->getScaleX()}, {.anchor = {0.5f, 0.3647f}});
}

// The box is selected before the config is checked. Its middle goes through world space because
// the box sits deep inside the bar, while the peek is placed in the content, 60 units higher.
void RaceChallengeHelp::progressBoxAction(Node* box, int roundID) {
    const RaceChallengeCfg* races = DataConfig::sharedInstance()->getRaceChallngeCfg();
    if (peek.select(box) && races) {
        peek.show(content, content->toNode(worldMiddleOf(box)) + fitted(0, 60),
                  races->getRaceRoundCfg(RaceChallengeType::Knight, roundID), 1);
    }
}

void RaceChallengeHelp::playEntrance() {
    playOnce(pictures, lookOfRace().show);
    swellInAfter(titleLabel, 0);
    swellInAfter(subtitleLabel, 0.16f);
    stampIn(stamp, 0, 3.5f);
    dropInOneByOne(hintLabels);
    fadeInAfter(tapLabel, 1, 0.3f);
    if (!progress) return;
    // Shrunk and made clear before the action starts, since that waits half a second first;
    // otherwise the bar would stand there in full and then jump.
    progress->setScale(0.9f);
    progress->setOpacity(0);
    progress->runAction(sequence(
        {delay(0.5f), sineInOut(spawn({scaleTo(0.2f, 1.05f), fadeIn(0.2f)})), squashes({{0.26f, 0.98f}, {0.3f, 1}})}));
}

void RaceChallengeHelp::playExit() { tapLabel->runAction(fadeOut(0.2f)); }

// The bounding box is in the space of the bar's parent, so the touch is converted to the content
// and not to the bar itself. False for the boats, which have no bar.
bool RaceChallengeHelp::isOnProgress(const Touch* touch) const {
    return progress && progress->getBoundingBox().contains(content->toNode(touch->getLocation()));
}

bool RaceChallengeHelp::onTouchBegan(Touch* touch, Event*) {
    touchStart = touch->getLocation();
    isPlainTap = !isOnProgress(touch);
    return true;
}

void RaceChallengeHelp::onTouchMoved(Touch* touch, Event*) {
    // Measured from the start of the touch, and not undone if the finger comes back: a move of 3
    // across and 4 up is a distance of 5 and already ends the plain tap.
    if (touchStart.distance(touch->getLocation()) >= kMoveSlop) isPlainTap = false;
}

void RaceChallengeHelp::onTouchEnded(Touch* touch, Event*) {
    // A touch has to begin and end off the bar to dismiss. With a peek open it takes two taps, one
    // to hide the peek and one to leave.
    isPlainTap && !isOnProgress(touch) && !peek.isVisible() ? dismiss() : peek.hide();
}
