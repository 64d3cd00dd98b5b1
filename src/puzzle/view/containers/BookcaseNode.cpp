/*
 * Shows a bookcase picture with a book sprite for each display level, or, through createBook, one
 * book as a skeleton whose animation plays once. updateElementSprite brings the sprites in line
 * with the display level, so lowering that level and calling it again, as runClearBookAction does,
 * takes the highest book away. The book positions follow the same level numbering.
 */
#include "puzzle/view/containers/BookcaseNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "ui/util/Fitted.h"

namespace {
constexpr UISpineAnimationID kBookCollect{491};
constexpr int kBooksPerShelf = 5;

bool isOnUpperShelf(int level) { return level > kBooksPerShelf; }

// On the bookcase's picture; each shelf fills from the right.
Vec2 getBookPosByLevel(int level) {
    // Level 1 stands at x 294, level 5 at 294 − 58 · 4 = 62, and level 6 is back at 294, on the
    // upper shelf at y 260.
    return fitted(static_cast<float>(294 - 58 * ((level - 1) % kBooksPerShelf)), isOnUpperShelf(level) ? 260 : 108);
}
}

BookcaseNode* BookcaseNode::createBook(Element* element) {
    return element && element->isBookcase() ? makeWith<BookcaseNode>(&BookcaseNode::initBook, element) : nullptr;
}

bool BookcaseNode::initBook(Element* bookcase) {
    // Set before init, so that any drawing done there already takes the book's branch.
    isBook = true;
    return init(bookcase);
}

void BookcaseNode::updateElementSprite() {
    if (isBook) {
        playOnce(showBody(bookSpine, BoardSkeletons::BookcaseAniNew), kBookCollect);
        return;
    }
    if (!elementSprite) showPicture("Elements/Bookcase.png");
    for (int level = 1; level <= std::ssize(bookSprites); ++level) {
        RefPtr<Sprite>& book = bookSprites[level - 1];
        if (level > element->getDisplayLevel()) {
            removeAndForget(book);
        } else {
            showSprite(book, elementSprite, isOnUpperShelf(level) ? "Elements/Book_1.png" : "Elements/Book_2.png",
                       getBookPosByLevel(level));
        }
    }
}

void BookcaseNode::runClearBookAction() {
    clearDisplayLevel();
    updateElementSprite();
}

Vec2 BookcaseNode::getBookWorldPosByLevel(int level) const {
    return elementSprite ? elementSprite->toWorld(getBookPosByLevel(level)) : Vec2();
}

Vec2 BookcaseNode::getClearedBookWorldPosition() const {
    if (elementSprite && element->getDisplayLevel() == std::ssize(bookSprites)) return elementSprite->toWorld({});
    return getBookWorldPosByLevel(element->getDisplayLevel());
}
