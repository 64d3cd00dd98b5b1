/*
 * Runs the main screen's button for the item book. Whether the book is open decides both the look
 * at the start and whether a badge may show. News of a received item comes as an event, which
 * plays the hit and refreshes the badge.
 */
#include "merge/buttons/MainMergeBookItem.h"

#include "framework/core/events/QNEventCenter.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/buttons/ItemParts.h"
#include "ui/places/Places.h"
#include "ui/words/Timing.h"

namespace {

constexpr AnimatedItem::Look kLook{.size = {238, 242},
                                   .file = MergeSkeletons::MainMergeBookItemAni,
                                   .at = {4, -4},
                                   .idle = UISpineAnimationID{772},
                                   .locked = UISpineAnimationID{773},
                                   .unlock = UISpineAnimationID{774},
                                   .badgeAt = {210, 198},
                                   .labelAt = {5, -80},
                                   .unlockLevel = MergeBookData::kUnlockLevel};
// Shares its file and spot with the button's own look, so both have to be moved together.
constexpr Flourish kHit{.file = kLook.file, .animation = UISpineAnimationID{771}, .at = kLook.at, .z = 0};

MergeBookData* book() { return MergeData::current()->getBookData(); }

}

bool MainMergeBookItem::init(const Callback& callback) {
    if (!initAnimated(Type::MergeBook, kLook, callback)) return false;
    markPlace(this, Place::MergeBook);
    showOpenOrLocked(book()->isOpen());
    listen(this, kEventMergeItemReceived, [this] {
        playHitAnimation();
        updateReminder(false);
    });
    return true;
}

// Static, so the sender needs no pointer to a button.
void MainMergeBookItem::notifyMergeItemReceived() {
    quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventMergeItemReceived);
}

void MainMergeBookItem::playHitAnimation() {
    runHitAction();
    kHit.playIn(spriteNode);
}

// A reward in a book that is not yet open shows no badge.
bool MainMergeBookItem::needDisplayReminder() { return book()->isOpen() && book()->hasRewardToClaim(); }
