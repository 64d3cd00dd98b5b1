/*
 * Shows a portrait beside a speech bubble and types pages of text into it one after another. init
 * lays out the page at currentPage but leaves it hidden; showCurrentTalk then starts the typing.
 * Both the end of the typing and finishTalk lead to didGirlTalk, which settles the arrow and, on
 * the last page, tells talkOverCallback. nextTalk moves on, lays out and types in one call.
 */
#include "guide/GuideGirlTalk.h"

#include "engine/base/Tell.h"
#include "guide/NextArrow.h"
#include "ui/labels/LabelAnimated.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

constexpr Spot kLeftPortraitAt{0.5f, 68.5f};
constexpr Spot kRightPortraitAt{32, 74.5f};
constexpr float kHeadroom = 38;

constexpr Rect kBubbleMiddle(130, 179, 180, 153);
constexpr Size kLeastText(1080, 265);
constexpr Size kPadding(250, 146);
// The bubble's tail lies this far below its top, and this high beside the portrait.
constexpr float kTailDrop = 120;
constexpr float kTailY = 290;

constexpr TextStyle kWords{.size = Fit(68, (Cjk | Vi)(65), Th(71)), .align = TextHAlignment::Left};
constexpr Spot kWordsAt{30, Fit(15, (Zht | Ja | Vi)(10))};
constexpr Color3 kInk(195, 99, 37);
constexpr Color3 kHighlight(74, 196, 0);

}

bool GuideGirlTalk::init(const std::vector<std::string>& texts, float width, GirlType side) {
    if (!Node::init()) return false;
    girlType = side;
    pages = texts;
    setOpacityCascading(true);
    portraitBackground = put(this, frame("Guide/IconBG.png"));
    // The number of the side is part of the picture's name, such as Guide/Icon2.png for Right, so
    // the enum's values must match the pictures.
    portrait = put(portraitBackground, frame("Guide/Icon" + std::to_string(static_cast<int>(side)) + ".png"),
                   side == GirlType::Right ? kRightPortraitAt : kLeftPortraitAt);
    bubble = put(this, stretchedPicture("Guide/TalkBG.webp", kBubbleMiddle, kLeastText));
    label = put(bubble, make<LabelAnimated>());
    label->setOpacityCascading(true);
    restyle(label, kWords);
    arrow = nextArrow::putIn(this);
    updateCurrentTalk(width);
    return true;
}

void GuideGirlTalk::clearTalk() {
    pages.clear();
    currentPage = 0;
    label->setVisible(false);
    arrow->setVisible(false);
}

void GuideGirlTalk::updateCurrentTalk(float width) {
    if (currentPage >= pages.size()) return;
    arrow->setVisible(false);
    label->setVisible(false);
    label->setMaxLineWidth(width);
    StringUtil::setHighlightStringForLabel(label, pages[currentPage], kInk, kHighlight);

    // Back to design units, in which the minimum and the padding are given. With the least text
    // the bubble is 1080 + 250 = 1330 wide and 265 + 146 = 411 high.
    const Size words = label->getContentSize() * unfitted(1);
    const Size size(std::max(words.width, kLeastText.width) + kPadding.width,
                    std::max(words.height, kLeastText.height) + kPadding.height);
    const float beside = layoutWidth(portraitBackground);
    bubble->setContentSize(fitted(size));
    // The anchor lies 120 below the top, so the top stays at 290 + 120 = 410 and longer text grows
    // downwards. At a height of 411 the anchor is 291 / 411, about 0.71.
    bubble->setAnchorPoint({0, (size.height - kTailDrop) / size.height});
    setContentSize(fitted(Size(beside + size.width, layoutHeight(portrait) + kHeadroom)));
    shift(label, kWordsAt);

    // On the right the bubble is mirrored, and the words in it once more.
    const float inwards = girlType == GirlType::Right ? -1 : 1;
    const Vec2 corner = girlType == GirlType::Right ? At::BottomRight : At::BottomLeft;
    bubble->setScaleX(inwards);
    label->setScaleX(inwards);
    shift(portraitBackground, {inwards * beside / 2, layoutHeight(portraitBackground) / 2}, corner);
    shift(bubble, {inwards * beside, kTailY}, corner);
}

void GuideGirlTalk::showCurrentTalk() {
    talking = true;
    label->setVisible(true);
    label->animateInTypeWriter(label->getStringNumLines() == 1 ? 0.5f : 1, false, [this] { didGirlTalk(); });
}

void GuideGirlTalk::finishTalk() {
    label->stopActionsOnAllSprites();
    label->setAllCharsScale(1);
    didGirlTalk();
}

bool GuideGirlTalk::nextTalk(float width) {
    // Adding to the page number, not subtracting from the size, keeps an empty list from wrapping
    // round.
    if (currentPage + 1 >= pages.size()) return false;
    ++currentPage;
    updateCurrentTalk(width);
    showCurrentTalk();
    return true;
}

void GuideGirlTalk::didGirlTalk() {
    talking = false;
    // With three pages, page 0 gives 1 >= 3 and is not the last; page 2 gives 3 >= 3 and is.
    const bool isLastPage = currentPage + 1 >= pages.size();
    !isLastPage || showArrowAlways ? nextArrow::show(arrow) : arrow->setVisible(false);
    if (isLastPage) tell(talkOverCallback);
}
