/*
 * Draws a reminder badge in one of four styles and keeps it moving. A dot is a sprite of its own,
 * while the mark, the number and the word share one background whose children are thrown away when
 * it changes between text and word. Each style's show method first sets up the background or the
 * dot, which also gives the node its size, then fills in the content and starts the hint if it is
 * wanted. The hint moves the background up and down while its content wiggles.
 */
#include "ui/buttons/MainItemReminderNode.h"

#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

namespace {

constexpr DigitStyle kNumber{"Reminder/RedNum/", -3};
constexpr float kNumberWidth = 62;
constexpr float kSwellTime = 0.167f;
constexpr float kSwell = 1.2f;
constexpr Spot kNewAt{0, 9};
constexpr float kHop = 10;
constexpr float kRest = 1.5f;

const char* newFrameName() {
    if (speaks(Zh)) return "Reminder/New/New-Zh.png";
    if (speaks(Ru)) return "Reminder/New/New-Ru.png";
    if (speaks(Zht | Ja)) return "Reminder/New/New-Zht.png";
    if (speaks(Ko)) return "Reminder/New/New-Ko.png";
    return "Reminder/New/New-En.png";
}

// Up for 0.5 seconds, down for 0.5 and a rest of 1.5 make a cycle of 2.5 seconds, the same as that
// of the wiggle, so the two stay in step when they start together.
IntervalAction* hop() {
    return sequence({sineInOut(moveBy(0.5f, fitted(0, kHop))), sineIn(moveBy(0.5f, fitted(0, -kHop))), delay(kRest)});
}

// The scaling takes 0.23 + 0.13 + 0.5 + 0.14 = 1 second, and the turns also add up to 1. If one
// time is changed, another must make up for it, or the wiggle drifts away from the hop.
IntervalAction* wiggle() {
    return spawn({
        sequence(
            {delay(0.23f), sineInOut(scaleTo(0.13f, 1.1f)), delay(0.5f), sineInOut(scaleTo(0.14f, 1)), delay(kRest)}),
        sequence({sineInOut(rotateTo(0.23f, 3)), rotateTo(0.13f, -3), rotateTo(0.1f, 3), rotateTo(0.04f, -3),
                  rotateTo(0.06f, 3), rotateTo(0.1f, -3), rotateTo(0.1f, 3), rotateTo(0.1f, -3), rotateTo(0.14f, 0),
                  delay(kRest)}),
    });
}

void runHint(Node* node, IntervalAction* cycle) {
    if (node) node->runAction(repeatForever(cycle))->setTag(MainItemReminderNode::kActionTagHint);
}

void stopWiggling(Node* node) {
    if (!node) return;
    node->stopActionByTag(MainItemReminderNode::kActionTagHint);
    // Stopping halfway leaves the node tilted or swollen, so it is set upright again. The scale
    // that fits a number to the badge sits on its holder, so 1 is right for the label.
    node->setScale(1);
    node->setRotation(0);
}

}

bool MainItemReminderNode::init(Style newStyle, int newNumber) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    style = newStyle;
    number = newNumber;
    updateDisplay(false);
    listen(this, kEventLanguageChanged, [this] {
        // Only a word already made needs a new frame; one made later picks its frame by the
        // language of that moment.
        if (newPicture) newPicture->setSpriteFrame(newFrameName());
    });
    return true;
}

void MainItemReminderNode::setNum(int value, bool animated) {
    // Changing the style draws the old number at once, and the new one replaces it below. A dot
    // made with 0 and then set to 5 with animation starts from "0" and swells into "5".
    setStyle(Style::Number);
    if (value == number) return;
    number = value;
    showBadge(animated);
}

void MainItemReminderNode::setStyle(Style value) {
    // An unchanged style must not redraw, since that would cut short a swell that setNum has
    // started.
    if (value == style) return;
    style = value;
    updateDisplay(false);
}

void MainItemReminderNode::updateDisplay(bool animated) {
    if (style == Style::New) return showNew();
    if (style == Style::Dot) return showDot();
    showBadge(animated);
}

void MainItemReminderNode::showBadge(bool animated) {
    showBackground("Reminder/RedBG.png");
    const std::string string = style == Style::Number ? std::to_string(number) : "!";
    // No holder means that the background is new or still carries the word, which has to go first.
    if (!numberHolder) {
        emptyBackground();
        numberHolder = put(background, group(background->getContentSize() * unfitted(1)));
        numberLabel = digits(string, kNumber);
        // It wiggles about its foot.
        put(numberHolder, numberLabel, {0, -layoutHeight(numberLabel) / 2}, {.anchor = At::Bottom});
    }
    // An earlier swell may still be waiting to put in its own text, which would overwrite this
    // newer one.
    numberHolder->stopAllActions();
    if (animated) {
        // The old text grows by a fifth, the new one takes its place at the peak, and placeText
        // shrinks it to its resting scale: twice 0.167 seconds in all.
        numberHolder->runAction(sequence({sineInOut(scaleTo(kSwellTime, numberHolder->getScale() * kSwell)),
                                          call([this, string] { placeText(string, true); })}));
    } else {
        placeText(string, false);
    }
    if (hintWanted) startHintAnimation();
}

void MainItemReminderNode::placeText(const std::string& string, bool animated) {
    // The text is set before measuring, because the scale depends on the width of the new digits.
    numberLabel->setString(string);
    const float scale = scaleToFit(numberLabel, kNumberWidth);
    if (animated) {
        numberHolder->runAction(sineInOut(scaleTo(kSwellTime, scale)));
    } else {
        numberHolder->setScale(scale);
    }
}

void MainItemReminderNode::showNew() {
    showBackground("Reminder/NewBG.png");
    if (!newPicture) {
        emptyBackground();
        newPicture = put(background, frame(newFrameName()), kNewAt);
    }
    if (hintWanted) startHintAnimation();
}

void MainItemReminderNode::showDot() {
    // The hint stops but stays wanted, so changing back to a badge or a word starts it again.
    stopHintAnimation();
    if (!dot) dot = put(this, picture("Alert/AlertBG/Hint.webp"));
    dot->setVisible(true);
    // The size comes first, since the dot is then centred in the node's new box.
    setContentSize(dot->getContentSize());
    shift(dot, {});
    if (background) background->setVisible(false);
}

void MainItemReminderNode::showBackground(const char* frameName) {
    if (dot) dot->setVisible(false);
    if (background) {
        background->setSpriteFrame(frameName);
        background->setVisible(true);
    } else {
        background = put(this, frame(frameName));
    }
    // It keeps its height in a hop: put back in the middle of one, it would come down too far and stay there.
    const Vec2 lift = background->getPosition() - pointIn(this, {});
    // The lift had to be measured against the old size: resizing the node moves the middle from
    // which it counts.
    setContentSize(background->getContentSize());
    background->setPosition(pointIn(this, {}) + (hintRunning ? lift : Vec2()));
}

// Removing the children ends the label, its holder and the word together. Their pointers are
// cleared with them, as the show methods take null to mean that a part must be made.
void MainItemReminderNode::emptyBackground() {
    background->removeAllChildren();
    numberHolder = nullptr;
    numberLabel = nullptr;
    newPicture = nullptr;
}

void MainItemReminderNode::setHintAnimation(bool wanted) {
    if (wanted == hintWanted) return;
    hintWanted = wanted;
    if (wanted) {
        startHintAnimation();
    } else {
        stopHintAnimation();
    }
}

void MainItemReminderNode::startHintAnimation() {
    if (hintRunning) return;
    hintRunning = true;
    runHint(background, hop());
    runHint(numberLabel, wiggle());
    runHint(newPicture, wiggle());
}

void MainItemReminderNode::stopHintAnimation() {
    if (!hintRunning) return;
    hintRunning = false;
    if (background) {
        background->stopActionByTag(kActionTagHint);
        // The hop moves by relative steps, so one that is cut short would leave the background
        // above the middle.
        shift(background, {});
    }
    stopWiggling(numberLabel);
    stopWiggling(newPicture);
}
