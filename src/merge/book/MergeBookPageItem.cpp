/*
 * Draws a category's tab as an icon on a plate, and changes both when the tab is selected. The
 * page is looked up once in init and tells whether a reward waits. Nothing here listens for
 * claims, so checkShowHint has to be called again after one.
 */
#include "merge/book/MergeBookPageItem.h"

#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/words/Words.h"

namespace {
constexpr Size kSize{290, 170};
// By category.
constexpr Vec2 kIconAt[] = {{-1.5f, -9}, {4.5f, -10.5f}, {6, -11},     {-1.5f, -12.5f},
                            {2, -11},    {-4.5f, -7.5f}, {1.5f, -7.5f}};
constexpr float kSelectedScale = 1.1f;
constexpr Spot kReminderFromCorner{267, 143};

struct Plate {
    const char* frame;
    Spot at;
};
constexpr Plate kSelected{"MergeCategory/Page1.png", {0, 0}}, kUnselected{"MergeCategory/Page2.png", {0, 1}};
}

bool MergeBookPageItem::init(MergeItemCategoryID shown, const Callback& callback) {
    category = shown;
    if (!MainSpriteItem::init(frame("MergeCategory/CategoryIcon/" + numeral(category) + ".png"), callback))
        return false;
    setContentSize(fitted(kSize));
    background = put(this, frame(kUnselected.frame), kUnselected.at, {.z = -1});
    shift(spriteNode, entryOf(kIconAt, category));
    page = MergeData::current()->getBookData()->getBookPage(category);
    checkShowHint();
    return true;
}

void MergeBookPageItem::setPageSelected(bool value) {
    // Stores the new value and compares it with the old one in a single step, so a repeated call
    // changes nothing.
    if (value == std::exchange(pageSelected, value)) return;
    spriteScale = value ? kSelectedScale : 1;
    // An icon that still bounces from its tap bounces anew, to its new size.
    spriteNode->getRunningActionCount() > 0 ? unselected() : spriteNode->setScale(spriteScale);
    const Plate& plate = value ? kSelected : kUnselected;
    // The plates sit one unit apart in height, so the shift goes with the frame and is left out if
    // the frame was not changed.
    if (background->setSpriteFrame(plate.frame)) shift(background, plate.at);
}

void MergeBookPageItem::checkShowHint() {
    // The badge is made for the first reward and then kept, to be shown or hidden.
    if (hasRewardToClaim() && !reminder)
        reminder = put(this, MainItemReminderNode::createDefault(), kReminderFromCorner, {.from = At::BottomLeft});
    setVisibleIfAny(reminder, hasRewardToClaim());
}
