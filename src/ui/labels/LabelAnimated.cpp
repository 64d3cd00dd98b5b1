/*
 * Animates the letters of a text label one by one, as child sprites that `setString` prepares.
 * Effects that start letter after letter go through `runOneAfterAnother`, which gives each child a
 * clone of one action behind a growing delay; reveal, spin, jump, stretch and vortex build an
 * action for each letter themselves. Entrances first put the letters into their starting state and
 * then run the actions that bring them back, so that order matters. Several effects read the
 * letters' places when called and return to them, so they should start while the letters are at
 * rest.
 */
#include "ui/labels/LabelAnimated.h"

#include "engine/actions/Actions.h"
#include "engine/app/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Truncate.h"
#include "engine/scene/Director.h"

#include <cmath>

namespace {

constexpr float kFlyTime = 1;
constexpr float kSwellScale = 1.5f;
constexpr float kSwellTime = 0.2f;
// The last colour is white, and a letter keeps it when the rainbow is over.
constexpr Color3 kRainbow[] = {{255, 0, 0}, {255, 153, 51}, {255, 255, 0},  {0, 255, 0},
                               {0, 0, 255}, {102, 0, 204},  {255, 51, 255}, {255, 255, 255}};
constexpr float kRainbowTime = 0.2f;
constexpr int kRevealZ = 10;

// A text that flies past covers most of the way fast, and the middle slowly.
constexpr float kPassTime = 0.5f;
constexpr float kPauseTime = 0.9f;
constexpr float kPausePart = 0.05f;
constexpr float kPassSpread = 0.7f;

constexpr int kEchoes = 3;
constexpr int kEchoOpacity = 100;
// In multiples of the vortex's duration.
constexpr int kVortexRemoval = 3;
constexpr int kQuarters = 4;
// Clockwise, from the right of the middle.
constexpr Vec2 kQuarterWays[kQuarters] = {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};

constexpr const char* kNoScale =
    "LabelAnimated::setCharScale- Could not set character sprite scale, index out of bounds";
constexpr const char* kNoOpacity =
    "LabelAnimated::setCharOpacity- Could not set character sprite opacity, index out of bounds";
constexpr const char* kNoRotation =
    "LabelAnimated::setCharRotation- Could not set character sprite rotation, index out of bounds";

// Between the starts of neighbouring letters, when the last one starts after the duration.
float intervalOf(float duration, int letterCount) { return letterCount > 1 ? duration / (letterCount - 1.0f) : 0; }

// In the label's own coordinates.
Size screenIn(const Node& label) { return Director::sharedInstance()->getVisibleSize() / label.getScale(); }

// Each way takes the time.
IntervalAction* swell(float time) { return sequence({scaleTo(time, kSwellScale), scaleTo(time, 1)}); }

// Null has two causes: an index out of range, which is logged, and a child that is not a sprite,
// which is passed over silently.
Sprite* findLetter(const Label& label, int index, const char* warning) {
    if (index >= 0 && index < label.getChildrenCount()) {
        return dynamic_cast<Sprite*>(label.getChildren()[static_cast<std::size_t>(index)]);
    }
    logLine("%s", warning);
    return nullptr;
}

// Walks the live list of children, so the function must not add or remove any.
template <class Change> void forEachLetter(const Label& label, Change change) {
    for (Node* child : label.getChildren()) {
        if (auto* letter = dynamic_cast<Sprite*>(child)) change(letter);
    }
}

// A quarter of a turn: as far to the side as upwards or downwards, and rounded outwards.
IntervalAction* quarterTurn(const Vec2& way, float radius, float time) {
    // With radius 100 the way (−1, −1) leads 100 to the left and 100 down. The second move pushes
    // the letter out by about (29, −29) until half time and takes it back by the end, so it bends
    // the path without changing where it ends. The two run together and rely on their offsets
    // adding up.
    const Vec2 outwards = Vec2(-way.y, way.x) * (radius - radius / std::sqrt(2.0f));
    return spawn({moveBy(time, way * radius),
                  sequence({sineOut(moveBy(time / 2, outwards)), sineIn(moveBy(time / 2, -outwards))})});
}

// A whole turn around the label's middle.
IntervalAction* turn(float distanceToMiddle, float quarterTime) {
    std::vector<FiniteAction*> quarters;
    // A letter right of the middle starts downwards, one on the left upwards, so both go
    // clockwise. The four ways add up to zero and bring the letter back to its place; one exactly
    // in the middle has radius 0 and stays there.
    const int first = distanceToMiddle > 0 ? 0 : kQuarters / 2;
    for (int i = 0; i < kQuarters; i++) {
        quarters.push_back(
            quarterTurn(kQuarterWays[(first + i) % kQuarters], std::fabs(distanceToMiddle), quarterTime));
    }
    return sequence(quarters);
}

// Neighbours get different counts so that the letters drift apart. With 2 loops, letters 0 to 5
// turn 1, 2, 1, 3, 1 and 2 times.
int vortexTurns(int letter, int loops) {
    if (letter % 2 == 0) return loops - 1;
    return letter % 3 == 0 ? loops + 1 : loops;
}

}

LabelAnimated* LabelAnimated::createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                            float maxLineWidth, TextHAlignment horizontal, TextVAlignment vertical) {
    return makeLabel<LabelAnimated>(horizontal, vertical, [&](LabelAnimated& label) {
        return label.initWithTTFExt(text, fontFile, fontSize, maxLineWidth);
    });
}

LabelAnimated* LabelAnimated::createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                            const Size& dimensions, TextHAlignment horizontal,
                                            TextVAlignment vertical) {
    return makeLabel<LabelAnimated>(horizontal, vertical, [&](LabelAnimated& label) {
        return label.initWithTTF(text, fontFile, fontSize, dimensions);
    });
}

// Takes a ready font configuration, which lets `addEcho` build a label from the one it belongs to.
LabelAnimated* LabelAnimated::createWithTTF(const TTFConfig& config, const std::string& text, TextHAlignment horizontal,
                                            float maxLineWidth) {
    return makeLabel<LabelAnimated>(horizontal, TextVAlignment::Top, [&](LabelAnimated& label) {
        return label.initWithTTFConfig(config, text, maxLineWidth);
    });
}

// The effects work on children, so `getLetter` is called here for the sprite it provides, not for
// its result. The old children go first, and with them whatever was set on the letters of the
// former text.
void LabelAnimated::setString(const std::string& text) {
    removeAllChildren();
    LabelExt::setString(text);
    for (int i = 0; i < getStringLength(); i++) getLetter(i);
}

void LabelAnimated::setCharScale(int index, float scale) {
    if (Sprite* letter = findLetter(*this, index, kNoScale)) letter->setScale(scale);
}

// Opacity runs from 0 to 255, not from 0 to 1.
void LabelAnimated::setCharOpacity(int index, float opacity) {
    Sprite* letter = findLetter(*this, index, kNoOpacity);
    if (letter) letter->setOpacity(truncated<std::uint8_t>(opacity));
}

void LabelAnimated::setCharRotation(int index, float degrees) {
    if (Sprite* letter = findLetter(*this, index, kNoRotation)) letter->setRotation(degrees);
}

void LabelAnimated::setAllCharsScale(float scale) {
    forEachLetter(*this, [&](Sprite* letter) { letter->setScale(scale); });
}

void LabelAnimated::setAllCharsOpacity(float opacity) {
    forEachLetter(*this, [&](Sprite* letter) { letter->setOpacity(truncated<std::uint8_t>(opacity)); });
}

void LabelAnimated::setAllCharsRotation(float degrees) {
    forEachLetter(*this, [&](Sprite* letter) { letter->setRotation(degrees); });
}

// Counts from where the letters are now, so repeated calls add up.
void LabelAnimated::offsetAllCharsPositionBy(const Vec2& offset) {
    forEachLetter(*this, [&](Sprite* letter) { letter->setPosition(letter->getPosition() + offset); });
}

// Runs the action itself and not a clone, so each letter needs an action of its own.
void LabelAnimated::runActionOnSpriteAtIndex(int index, FiniteAction* action) {
    if (index < 0 || index >= getChildrenCount()) {
        logLine("LabelAnimated::runActionOnSpriteAtIndex - index out of bounds");
        return;
    }
    getChildren()[static_cast<std::size_t>(index)]->runAction(action);
}

// A duration of 0 makes all delays 0, so the letters start together. On an empty label nothing
// runs and the callback does not come.
void LabelAnimated::runActionOnAllSprites(FiniteAction* action, bool removeOnCompletion, const Callback& callback) {
    runOneAfterAnother(action, 0, false, removeOnCompletion, callback);
}

// Also drops a callback still waiting at the end of a letter's sequence. Actions on the label
// itself, such as the turn of `animateInSpin` or the fade of the vortex, go on.
void LabelAnimated::stopActionsOnAllSprites() {
    for (Node* letter : getChildren()) letter->stopAllActions();
}

// The duration spreads the starts only; the last letter still needs the action's own time after
// it. With fewer than two children nothing runs and the callback does not come, which is why
// `animateInTypeWriter` deals with that case beforehand.
void LabelAnimated::runActionOnAllSpritesSequentially(FiniteAction* action, float duration, bool removeOnCompletion,
                                                      const Callback& callback) {
    if (getChildrenCount() < 2) {
        logLine("LabelAnimated::runActionOnAllSpritesSequentially() requires at least 2 children to operate");
        return;
    }
    runOneAfterAnother(action, duration, false, removeOnCompletion, callback);
}

void LabelAnimated::runActionOnAllSpritesSequentiallyReverse(FiniteAction* action, float duration,
                                                             bool removeOnCompletion, const Callback& callback) {
    if (getChildrenCount() < 2) {
        logLine("LabelAnimated::runActionOnAllSpritesSequentiallyReverse() requires at least 2 children to operate");
        return;
    }
    runOneAfterAnother(action, duration, true, removeOnCompletion, callback);
}

// Five letters over 1 second start at 0, 0.25, 0.5, 0.75 and 1; reversed, the first letter gets
// the 1. All clones last equally long, so the letter that starts last also ends last, and it alone
// carries the callback. The action passed in is only a pattern and never runs itself.
void LabelAnimated::runOneAfterAnother(FiniteAction* action, float duration, bool reversed, bool removeOnCompletion,
                                       const Callback& callback) {
    const int last = getChildrenCount() - 1;
    const float interval = intervalOf(duration, last + 1);
    for (int i = 0; i <= last; i++) {
        const int turn = reversed ? last - i : i;
        std::vector<FiniteAction*> steps = {delay(interval * static_cast<float>(turn)), action->clone()};
        if (turn == last && callback) steps.push_back(call(callback));
        if (turn == last && removeOnCompletion) steps.push_back(removeSelf());
        getChildren()[static_cast<std::size_t>(i)]->runAction(sequence(steps));
    }
}

// Scaling in no time makes each letter pop up at its turn. With fewer than two letters the text
// appears at once, and the callback comes before this method returns.
void LabelAnimated::animateInTypeWriter(float duration, bool removeOnCompletion, const Callback& callback) {
    if (getChildrenCount() < 2) {
        setAllCharsScale(1);
        if (callback) callback();
        return;
    }
    setAllCharsScale(0);
    runActionOnAllSpritesSequentially(scaleTo(0, 1), duration, removeOnCompletion, callback);
}

// The letters are first set back by the whole way and then moved forward by it, so they end where
// they began. The screen's width is divided by the label's scale: on a screen 1000 wide, a label
// at scale 0.5 moves them by 2000 of its own units.
void LabelAnimated::animateInFlyInFromLeft(float duration) {
    const Vec2 way(screenIn(*this).width, 0);
    offsetAllCharsPositionBy(-way);
    runActionOnAllSpritesSequentially(exponentialOut(moveBy(kFlyTime, way)), duration);
}

// Mirrors the flight from the left: here the last letter, nearest to the side they come from,
// starts first.
void LabelAnimated::animateInFlyInFromRight(float duration) {
    const Vec2 way(-screenIn(*this).width, 0);
    offsetAllCharsPositionBy(-way);
    runActionOnAllSpritesSequentiallyReverse(exponentialOut(moveBy(kFlyTime, way)), duration);
}

void LabelAnimated::animateInFlyInFromTop(float duration) {
    const Vec2 way(0, -screenIn(*this).height);
    offsetAllCharsPositionBy(-way);
    runActionOnAllSpritesSequentially(exponentialOut(moveBy(kFlyTime, way)), duration);
}

void LabelAnimated::animateInFlyInFromBottom(float duration) {
    const Vec2 way(0, screenIn(*this).height);
    offsetAllCharsPositionBy(-way);
    runActionOnAllSpritesSequentially(exponentialOut(moveBy(kFlyTime, way)), duration);
}

// The same way as `animateInFlyInFromTop`, but the letters bounce where they land.
void LabelAnimated::animateInDropFromTop(float duration) {
    const Vec2 way(0, -screenIn(*this).height);
    offsetAllCharsPositionBy(-way);
    runActionOnAllSpritesSequentially(bounceOut(moveBy(kFlyTime, way)), duration);
}

// From nothing each letter grows to one and a half times its size and settles at 1. The last one
// is done 0.4 seconds after the duration.
void LabelAnimated::animateInSwell(float duration) {
    setAllCharsScale(0);
    animateSwell(duration);
}

// The other letters start invisible at the first one's x and slide out to their places, all at
// once. The first stays visible and is raised by `kRevealZ`, so that they come out from behind it.
void LabelAnimated::animateInRevealFromLeft(float duration) {
    if (getChildrenCount() == 0) return;
    Node* first = getChildren()[0];
    setAllCharsOpacity(0);
    first->setOpacity(255);
    first->setZOrder(first->getZOrder() + kRevealZ);
    forEachLetter(*this, [&](Sprite* letter) {
        if (letter == first) return;
        const Vec2 place = letter->getPosition();
        letter->setPositionX(first->getPositionX());
        letter->runAction(spawn({exponentialOut(moveTo(duration, place)), exponentialOut(fadeIn(duration))}));
    });
}

// The label turns one way and each letter the other by the same angle: for 2 spins, 720 and −720
// degrees. Both need the same time and easing, or the letters would tilt on the way instead of
// staying upright. Meanwhile they spread from the middle to their places.
void LabelAnimated::animateInSpin(float duration, int spins) {
    const float turns = 360.0f * static_cast<float>(spins);
    const float middle = getContentSize().width / 2;
    setAllCharsOpacity(0);
    forEachLetter(*this, [&](Sprite* letter) {
        const Vec2 place = letter->getPosition();
        letter->setPositionX(middle);
        letter->runAction(
            spawn({exponentialOut(moveTo(duration, place)), sineOut(rotateBy(duration, -turns)), fadeIn(duration)}));
    });
    runAction(sineOut(rotateBy(duration, turns)));
}

// The opacity is read before it is set to 0, since the fade has to lead back to it. The echoes get
// opacities of 100, 50 and 33.
void LabelAnimated::animateInVortex(bool removeWhenDone, bool withEchoes, float duration, int loops) {
    const std::uint8_t opacity = getOpacity();
    setOpacity(0);
    runAction(fadeTo(duration / 4, opacity));
    for (int i = 1; withEchoes && i <= kEchoes; i++) {
        addEcho(static_cast<std::uint8_t>(kEchoOpacity / i), duration, loops);
    }

    const float middle = getContentSize().width / 2;
    int index = 0;
    forEachLetter(*this, [&](Sprite* letter) {
        const int turns = vortexTurns(index++, loops);
        // Up to 0.9 seconds more for each letter, so that they do not all stop together. With a
        // duration of 2, 0.5 more and 2 turns, a quarter takes 2.5 / 8, about 0.31 seconds.
        const float turnTime = duration + static_cast<float>(randomInt(0, 9)) / 10;
        // With 1 loop every second letter gets no turn and stays in place. This also keeps the
        // division below from a zero.
        if (turns <= 0) return;
        const float quarterTime = turnTime / static_cast<float>(turns * kQuarters);
        letter->runAction(sineOut(repeat(turn(letter->getPositionX() - middle, quarterTime), turns)));
    });
    // The slowest letter needs the duration and at most 0.9 seconds, so from a duration of 0.45 on
    // the label goes only after all have stopped.
    if (removeWhenDone) runAction(sequence({delay(kVortexRemoval * duration), removeSelf()}));
}

// The echo is a sibling of the label, so without a parent there is none. Its opacity has to be set
// before the vortex starts, which takes it as the end of its fade. It makes no echoes of its own,
// which would never end, and removes itself.
void LabelAnimated::addEcho(std::uint8_t opacity, float duration, int loops) {
    LabelAnimated* echo = createWithTTF(getTTFConfig(), getString(), TextHAlignment::Center);
    if (!echo || !getParent()) return;
    echo->setPosition(getPosition());
    echo->setOpacity(opacity);
    getParent()->addChild(echo);
    echo->animateInVortex(true, false, duration, loops);
}

// Starts from the letters' present scale and leaves them at 1.
void LabelAnimated::animateSwell(float duration) { runActionOnAllSpritesSequentially(swell(kSwellTime), duration); }

// Each letter jumps to the place where it already is, and so lands where it started. A single
// letter jumps at once.
void LabelAnimated::animateJump(float duration, float height, float jumpDuration) {
    float start = 0;
    forEachLetter(*this, [&](Sprite* letter) {
        letter->runAction(sequence({delay(start), jumpTo(jumpDuration, letter->getPosition(), height, 1)}));
        start += intervalOf(duration, getChildrenCount());
    });
}

// With a width of 200 and a stretch of 2, letters at 0, 100 and 200 go to −100, 100 and 300: the
// middle stays and the ends move apart. The elastic release then leads back to the places read at
// the start.
void LabelAnimated::animateStretchElastic(float stretchDuration, float releaseDuration, float stretch) {
    const float pivot = getContentSize().width / 4;
    forEachLetter(*this, [&](Sprite* letter) {
        const Vec2 place = letter->getPosition();
        letter->runAction(sequence({moveTo(stretchDuration, {(place.x - pivot) * stretch, place.y}),
                                    elasticOut(moveTo(releaseDuration, place))}));
    });
}

// Eight tints of 0.2 seconds keep each letter busy for 1.6 seconds, beyond the duration that
// spreads the starts.
void LabelAnimated::animateRainbow(float duration) {
    std::vector<FiniteAction*> tints;
    for (const Color3& color : kRainbow) tints.push_back(tintTo(kRainbowTime, color));
    runActionOnAllSpritesSequentially(sequence(tints), duration);
}

// On a width of 1000 the pause covers 50 and each pass 975. A letter starts 1000 to the left,
// arrives 25 short of its place, drifts to 25 beyond it while it swells, and leaves to end 1000 to
// the right. The last letter leads, as the text moves to the right. One letter takes 1.9 seconds,
// the whole text 2.6.
void LabelAnimated::flyPastAndRemove() {
    const float width = screenIn(*this).width;
    const float pause = width * kPausePart;
    const Vec2 pass(width - pause / 2, 0);
    offsetAllCharsPositionBy({-width, 0});
    runActionOnAllSpritesSequentiallyReverse(sequence({
                                                 exponentialInOut(moveBy(kPassTime, pass)),
                                                 spawn({moveBy(kPauseTime, {pause, 0}), swell(kPauseTime / 2)}),
                                                 exponentialInOut(moveBy(kPassTime, pass)),
                                             }),
                                             kPassSpread, true);
}
