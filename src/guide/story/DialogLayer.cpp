/*
 * Plays one story dialogue. init builds the bars, the skip button, the box and the portrait,
 * showInNode moves them in, and didShow starts the first line. From then on a tap either ends the
 * typing or completes the step in the StoryDialog, until that is complete and dismiss runs the
 * exit and removes the layer. The flags showing and dismissing shut out taps and second calls
 * during both animations, and lineFinished decides what a tap means.
 */
#include "guide/story/DialogLayer.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/render/ColorLayer.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "guide/NextArrow.h"
#include "guide/SkipPlate.h"
#include "rooms/StoryText.h"
#include "rooms/model/StoryDialog.h"
#include "ui/actions/Entrances.h"
#include "ui/labels/LabelAnimated.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <climits>

using namespace quarn2d;

namespace {

constexpr const char* kBox = "Guide/DialogBG.webp";
constexpr const char* kSkipPlate = "Guide/SkipBG2.webp";

constexpr float kTopBarHeight = 206, kBottomBarHeight = 261;
constexpr float kBoxHeight = 447, kBoxMargin = 90, kTabletBoxWidth = 3720;
constexpr Rect kBoxStretched{932, 106, 97, 260};

constexpr Fit kTalkSize(67, (Cjk | Vi)(64), Th(69));
constexpr Color4 kTalkColor{195, 99, 37};
constexpr Spot kTalkAt{126, Fit(213, (Zht | Ja | Vi)(207))};
constexpr TextStyle kName{.size = Fit(72, (Cjk | Vi)(66), Th(68))};
constexpr Fit kNameRaise(5, (Zht | Ja | Vi)(2));
constexpr Color4 kSkipColor{199, 192, 188};

// Each half of the entrance and of the exit: the bars, and the rest.
constexpr float kHalfTime = 0.5f;
constexpr float kPortraitWay = 300;
constexpr float kTypingTime = 1;

enum ZOrder { MenuZ = 10, PortraitZ, BoxZ };

// Taken off the box's width to get the longest line of text. The wide one makes the text wrap 60
// design units earlier.
constexpr float kUsualEdge = 240, kWideEdge = 300;

// Lines whose end would run into the arrow, on screens of some shapes.
struct LongLine {
    // Numbers of DialogScene, a snow room's own among them.
    std::vector<int> scenes;
    // Compared with the ID of the step, the same number that ends the key of its text.
    int line;
    Languages language;
    // Numbers of the resolution manager's types.
    std::vector<int> screens;
};
// A row counts only if scene, step, language and screen all match. By the second row, step 2 of
// scene 1 or 6 gets the wide edge in French on screens of type 107 or 207, and the usual one on
// all others.
const LongLine kLongLines[] = {
    {{0, 5}, 1, Fr, {101, 103, 104, 107, 201, 202, 203, 204}},
    {{1, 6}, 2, Fr, {107, 207}},
    {{101}, 1, Id, {101, 104, 201, 204}},
    {{101}, 3, Vi, {105, 205}},
    {{101}, 3, Ja, {102, 202}},
    {{102}, 1, It, {102, 202}},
    {{102}, 1, Ja, {106, 206}},
    {{102}, 1, Es, {101, 104, 201, 204}},
    {{102}, 3, Ja, {101, 104, 201, 204}},
    {{102}, 5, Vi, {102, 202}},
};

float tabletScale() { return DeviceUtil::getDialogScaleForPad(); }

// From where a bar stands to just off the screen.
Vec2 wayOut(const Node* bar) { return {0, bar->getContentSize().height * (bar->getAnchorPoint().y > 0 ? 1 : -1)}; }

}

DialogLayer::DialogLayer() = default;

// StoryDialog is a complete type here, while the header only declares it; the RefPtr member is
// destroyed where the type is known.
DialogLayer::~DialogLayer() = default;

bool DialogLayer::init(StoryDialog* dialog) {
    if (!dialog || !QNLayerBase::init()) return false;
    storyDialog = dialog;
    resources.load({.sheets = {"Guide/Guide", "Guide/Girl"}, .pictures = {kBox, kSkipPlate}});
    listenToTouches(true);
    enableKeyboard();

    // The order of these calls matters: the skip button is placed by the height of the top bar,
    // and the portrait by the name plate in the box and the height of the bottom bar.
    root = put(this, group(layoutWindow()));
    topBar = addBar(kTopBarHeight, At::Top);
    bottomBar = addBar(kBottomBarHeight, At::Bottom);
    addSkipButton();
    addBox();
    // Reset before the portrait is made, because its picture is chosen by the feeling that the
    // dialogue reports at that moment.
    dialog->reset();
    updateGirlSprite();
    return true;
}

// The edge is both the place on the screen and the bar's own anchor, so the bar lies flush inside
// the screen. wayOut reads that anchor again: above 0 the bar leaves upwards, at 0 downwards.
Node* DialogLayer::addBar(float height, const Vec2& edge) {
    Node* bar = ColorLayer::create(Color4::Black, fitted(Size(layoutWindow().width, height * tabletScale())));
    bar->setAnchorIgnoredForPosition(false);
    return put(root, bar, {}, {.from = edge, .anchor = edge});
}

void DialogLayer::addSkipButton() {
    Node* plate = skipPlate(kSkipPlate, "Guide/Skip2.png", kSkipColor);
    skipItem = putButton(putMenu(root, MenuZ), plate, {}, [this] { dismiss(); });
    skipItem->setOpacityCascading(true);
    skipItem->setScale(tabletScale());
    // Half of the scaled plate is added to the margin of 46: at scale 1, a plate 200 wide is moved
    // 146 to the left of the corner.
    shift(skipItem, {-46 - tabletScale() * layoutWidth(plate) / 2, -0.45f * layoutHeight(topBar)}, At::TopRight);
}

void DialogLayer::addBox() {
    // The larger edge is taken off on both sides, which keeps the box in the middle. Edges of 0
    // and 100 design units make it 200 narrower.
    const float notch =
        unfitted(std::max(QNResolutionManager::getSafeLeftEdge(), QNResolutionManager::getSafeRightEdge()));
    const float width = tabletScale() == 1 ? layoutWindow().width - kBoxMargin : kTabletBoxWidth * tabletScale();
    box = put(this, stretchedPicture(kBox, kBoxStretched, {width - 2 * notch, kBoxHeight}),
              {0, 223 * tabletScale() + 56}, {.from = At::Bottom, .z = BoxZ, .scale = tabletScale()});

    talk = LabelAnimated::createWithTTF("", LocalizeUtil::getLocalizedUIFont(), fitted(kTalkSize),
                                        box->getContentSize().width - fitted(kUsualEdge), TextHAlignment::Left,
                                        TextVAlignment::Center);
    if (talk) talk->setTextColor(kTalkColor);
    put(box, talk, kTalkAt, {.from = At::BottomLeft, .anchor = At::Left});

    namePlate = put(box, frame("Guide/NameBG.png"), {460, 377}, {.from = At::BottomLeft});
    put(namePlate, text("Common.GirlName", kName), {0, kNameRaise});
    arrow = nextArrow::putIn(box);
}

// All parts already stand at their resting places, so each is moved out and an action brings it
// back: the bars in the first half second, the portrait, the box and the skip button in the
// second. After the full second didShow starts the talk.
void DialogLayer::showInNode(Node* parent) {
    if (!parent || showing || dismissing) return;
    showing = true;
    tell(willShowCallback, this);
    parent->addChild(this, INT_MAX);

    for (Node* bar : {topBar, bottomBar}) {
        const Vec2 place = bar->getPosition();
        bar->setPosition(place + wayOut(bar));
        bar->runAction(sineOut(moveTo(kHalfTime, place)));
    }
    // Ends the short fade-in that updateGirlSprite began, which would otherwise change the opacity
    // at the same time as this entrance.
    portrait->stopAllActions();
    portrait->setOpacity(0);
    portrait->runAction(sequence(
        {delay(kHalfTime), spawn({sineInOut(moveTo(kHalfTime, portrait->getPosition())), fadeIn(kHalfTime)})}));
    // Moved only now, since the action above has taken the resting place as its goal. With the
    // shift first, the portrait would glide to the shifted place and stay there.
    portrait->setPositionX(portrait->getPositionX() - fitted(kPortraitWay));
    fadeInAfter(box, kHalfTime, kHalfTime);
    fadeInAfter(skipItem, kHalfTime, kHalfTime);
    runAfter(this, 2 * kHalfTime, [this] { didShow(); });
}

// The flag is cleared before the callback, so that a dismiss called from there is not ignored.
void DialogLayer::didShow() {
    showing = false;
    tell(didShowCallback, this);
    updateCurrentStep();
}

// The entrance in reverse: portrait and box go in the first half second, the bars in the second.
// Both the skip button and the end of the dialogue come through here, so the callbacks don't tell
// which of them it was.
void DialogLayer::dismiss() {
    if (showing || dismissing) return;
    dismissing = true;
    tell(willDismissCallback, this);

    for (Node* bar : {topBar, bottomBar})
        bar->runAction(sequence({delay(kHalfTime), sineOut(moveBy(kHalfTime, wayOut(bar)))}));
    portrait->stopAllActions();
    portrait->runAction(spawn({sineInOut(moveBy(kHalfTime, fitted(-kPortraitWay, 0))), fadeOut(kHalfTime)}));
    box->runAction(fadeOut(kHalfTime));
    skipItem->setVisible(false);
    runAfter(this, 2 * kHalfTime, [this] { didDismiss(); });
}

// The removal comes last: during the callback the parent still holds the layer, even if the
// receiver lets go of its own reference, as GuideTask does.
void DialogLayer::didDismiss() {
    tell(didDismissCallback, this);
    removeFromParent();
}

void DialogLayer::onTouchEnded(Touch*, Event*) {
    if (showing || dismissing) return;
    if (!lineFinished) {
        // Stopping alone could leave letters at the scale at which their animation was cut off, so
        // all are set to full size. The line is then marked as finished from here.
        if (talk) talk->stopActionsOnAllSprites();
        if (talk) talk->setAllCharsScale(1);
        return didGirlTalk();
    }
    storyDialog->completeCurrentStep();
    if (storyDialog->isComplete()) return dismiss();
    arrow->setVisible(false);
    updateCurrentStep();
}

void DialogLayer::updateCurrentStep() {
    const DialogStepCfg* line = storyDialog->getCurrentDialogStepCfg();
    if (!line) return;
    lineFinished = false;
    updateGirlFeeling();
    girlTalk(line);
}

// The old portrait fades out and removes itself while the new one fades in. The member points to
// the new one at once, so later steps don't touch the one that is leaving.
void DialogLayer::updateGirlFeeling() {
    if (!storyDialog->isGirlFeelingChange()) return;
    portrait->stopAllActions();
    portrait->runAction(sequence({fadeOut(0.24f), removeSelf()}));
    updateGirlSprite();
}

void DialogLayer::updateGirlSprite() {
    portrait = put(root, frame("Girl/" + std::to_string(storyDialog->getCurrentGirlFeeling()) + ".png"), {},
                   {.anchor = At::Bottom, .z = PortraitZ});
    // The name plate hangs in the scaled box, so its place goes through world coordinates to give
    // the portrait its x. The portrait stands on the upper edge of the bottom bar.
    portrait->setPosition(toNode(namePlate->toWorldFromAnchor({})).x, bottomBar->getContentSize().height);
    fadeInAfter(portrait, 0, 0.18f);
}

void DialogLayer::girlTalk(const DialogStepCfg* line) {
    // Without a label there is nothing to type. The line counts as finished at once, and taps
    // still lead through the dialogue.
    if (!talk) return didGirlTalk();
    // Set anew for each line, as the one before may have had the other edge.
    talk->setMaxLineWidth(box->getContentSize().width - fitted(getGirlTalkEdge(line)));
    // Step 1 of scene 5 has the key "Dialog.5_1".
    talk->setString(storyText("Dialog." + std::to_string(static_cast<int>(storyDialog->getDialogScene())) + "_" +
                              std::to_string(line->getID())));
    talk->animateInTypeWriter(kTypingTime, false, [this] { didGirlTalk(); });
}

void DialogLayer::didGirlTalk() {
    lineFinished = true;
    storyDialog->needShowArrow() ? nextArrow::show(arrow) : arrow->setVisible(false);
}

float DialogLayer::getGirlTalkEdge(const DialogStepCfg* line) const {
    const bool isLong = std::ranges::any_of(kLongLines, [&](const LongLine& known) {
        return known.line == line->getID() && speaks(known.language) &&
               std::ranges::count(known.scenes, static_cast<int>(storyDialog->getDialogScene())) > 0 &&
               std::ranges::count(known.screens,
                                  static_cast<int>(QNResolutionManager::sharedInstance()->getResolutionType())) > 0;
    });
    return isLong ? kWideEdge : kUsualEdge;
}
