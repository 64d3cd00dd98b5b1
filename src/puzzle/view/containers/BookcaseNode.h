#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A bookcase with a book for each level, or one of its books on the way to the goals.
class BookcaseNode : public ElementNode {
public:
    static BookcaseNode* create(Element* element) { return make<BookcaseNode>(element); }
    // Null for an element that is no bookcase.
    static BookcaseNode* createBook(Element* element);
    BookcaseNode* createBookNode() const { return createBook(element->createCopy()); }
    bool initBook(Element* bookcase);

    void updateElementSprite() override;
    void runMatchBookAction() { clearLevel(); }
    void runClearBookAction();
    void runClearBookcaseAction() { setVisibleIfAny(elementSprite, false); }
    void didClearBookcase() { removeFromParent(); }

    Vec2 getBookWorldPosByLevel(int level) const;
    Vec2 getClearedBookWorldPosition() const;

private:
    bool isBook = false;
    RefPtr<UISpineAnimation> bookSpine;
    std::array<RefPtr<Sprite>, 10> bookSprites;
};
