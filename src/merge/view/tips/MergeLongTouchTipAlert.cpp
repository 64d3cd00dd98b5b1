/*
 * Builds a small bubble with up to two buttons, for details and for selling, each of which reports
 * the held item and leaves the tip open.
 */
#include "merge/view/tips/MergeLongTouchTipAlert.h"

#include "engine/controls/Menu.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "ui/words/Buttons.h"

namespace {
constexpr Size kSize{512, 276};
// From the middle, where there are two.
constexpr float kButtonX = 111;
}

bool MergeLongTouchTipAlert::init(MergeItem* held) {
    item = held;
    if (!Layer::init()) return false;
    initDetailBubble(kSize);

    const bool sells = item && item->canSell();
    // A box can be asked about even while the book is closed. Without an item both answers are
    // false and no button is made.
    const bool tells = item && (item->isBox() || MergeData::current()->getBookData()->isOpen());
    // Two buttons stand at -111 and 111; a single one takes the middle.
    const float x = sells && tells ? kButtonX : 0;
    Menu* menu = putMenu(content);
    if (tells) {
        putButton(menu, {.frame = "MergeUI/IconHelp.png", .at = {-x, getLift()}},
                  [this] { report(MergeUIButtonTag::ItemDetail, item); });
    }
    if (sells) {
        putButton(menu, {.frame = "MergeUI/IconDelete.png", .at = {x, getLift()}},
                  [this] { report(MergeUIButtonTag::ItemSell, item); });
    }
    return true;
}
