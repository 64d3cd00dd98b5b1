#pragma once

#include "puzzle/model/board/TileArea.h"
#include "puzzle/model/elements/Element.h"
#include "puzzle/view/locks/ElementLock.h"
#include "ui/actions/KeyFrames.h"
#include "ui/animation/Figures.h"

class FiniteAction;

// The view of one element: its picture, its lock, and the small motions that the board gives it. Gems and keys need no
// more; ElementNodeFactory picks the class for every other kind.
//
// A hit comes in two steps. The element's level drops when the rules decide it, its displayed level and the picture
// when the player sees it land.
class ElementNode : public Node {
public:
    static constexpr int kReboundActionTag = 100;
    static constexpr int kHintMoveActionTag = 101;
    static constexpr int kHintRotateActionTag = 102;
    static constexpr int kWindActionTag = 103;
    static constexpr int kBlastActionTag = 104;
    static constexpr int kRainbowSpineTag = 105;
    static constexpr int kRainbowShineActionTag = 106;
    static constexpr int kColoringSpineTag = 107;
    static constexpr int kColoringLightTag = 107;

    // Boxes overlap the row below them, toasters the row above.
    static int getBoxZOrder(const ElementNode* node);
    static int getToasterZOrder(const ElementNode* node);
    // Above all that rests or falls, and in the order of toasters.
    int getTallZOrder() const;

    // A plain view whatever the element's kind, for copies that fly. Null without an element.
    static ElementNode* create(Element* element) { return make<ElementNode>(element); }
    ElementNode* createCopy() const { return create(element->createCopy()); }
    using Node::init;
    virtual bool init(Element* shownElement);

    // Never null.
    Element* getElement() const { return element; }
    TilePos getTilePos() const { return element->getTilePos(); }
    int getPosRow() const { return element->getPosRow(); }
    int getPosCol() const { return element->getPosCol(); }
    bool isEmpty() const { return element->isEmpty(); }

    // Shows the element as it is now. A chain lies in the view's parent, and so appears only once there is one.
    void reload();
    virtual void updateElementSprite();
    void updateLockSprite();
    // Empty for an element without a picture.
    virtual std::string getElementSpriteFrameName() const;
    // Before a flight to the goals.
    virtual void resetElementSpriteWhenCollect();

    void select();
    void unselect() { removeAndForget(selectedFrame); }
    bool isSelected() const { return selectedFrame; }

    // One step of the fall along the element's path. The page calls it; the view schedules nothing.
    void update(float delta) override;
    void setPosition(const Vec2& position) override;
    void setPosition(float x, float y) override { setPosition(Vec2(x, y)); }

    // Each of these motions has a way to stop it that puts the picture back at rest.
    void runReboundAction();
    virtual void stopReboundAction();
    void runWindAction(TileGravity gravity);
    void stopWindAction();
    // Towards the cell of the hinted move; the partner of a swap leans the other way.
    void runHintMovingAction(ExchangeDirection direction, bool reverse);
    void stopHintMovingAction();
    void runHintToMatchAction();
    void stopHintToMatchAction();
    void runBlastAction(float dx, float dy);
    void stopBlastAction();

    void clearLevel() { element->clearLevel(); }
    void clearDisplayLevel() { element->clearDisplayLevel(); }
    // Answers how many seconds it takes.
    virtual float runClearAction();
    FiniteAction* createNormalClearAction();
    void runHiddenAction() { setVisible(false); }

    void clearLock() { element->clearLock(); }
    virtual void clearDisplayLock() { element->clearDisplayLock(); }
    void runMatchLockAction();
    virtual void runClearLockAction();
    void runLockTouchAnim();

    // The view gets a new element, the bomb that the match record of the old one names. Its looks do not change.
    void combineToBomb();
    void tintToBomb();
    // Only a bomb's own view has something to show. Answers how many seconds that takes.
    virtual float runCombineBombAction() { return 0; }
    void runTintBombAction() { reload(); }

    // When a rainbow's ray has reached the element.
    void runRainbowShineAction();
    void stopRainbowShineAction();
    // When a shot gives it another colour.
    void runColoringShineAction();
    void didTintColor();
    void stopColoringShineAction();

protected:
    // Within the content.
    static constexpr int kPictureZOrder = 11;
    static constexpr int kOverlayZOrder = 12;
    static constexpr int kShineZOrder = 14;

    // The cells of an element of two by two, and their numbers row by row.
    static constexpr TileArea kQuarters{{0, 0}, {1, 1}};
    static constexpr int quarterOf(TilePos cell) { return 2 * cell.row + cell.col; }

    // What the wind, a hint and a blast move, and where it rests.
    virtual Node* getFigure() const { return elementSprite; }
    virtual Vec2 getFigureRestPosition() const;
    // What bounces after a fall when there is no picture.
    virtual Node* getReboundingSkeleton() const { return nullptr; }
    // Whether a hit has lifted the picture and will put it down itself.
    virtual bool isPictureLifted() const { return false; }

    Vec2 getMiddle() const { return middleOf(this); }
    // Where a picture's anchor lies when the picture stands in the middle of the view.
    Vec2 getCenteredPosition(const Node* picture) const;
    // The element's picture in the middle of the content. It is squashed about a point at this part of its height.
    Sprite* showPicture(const std::string& frame, float pivot = 0.5f);
    // The element's skeleton in the middle of the content, or null.
    UISpineAnimation* showBody(RefPtr<UISpineAnimation>& skeleton, UISpineFileID file, int zOrder = kPictureZOrder);
    // A glow on the picture, which blinks while the element waits for something to shoot at.
    void blinkArmedLight(RefPtr<Sprite>& light, const std::string& frame);
    // The figure makes its exit above the board, and then the view goes.
    void leaveWith(Node* figure, IntervalAction* exit);
    void popAwayAndLeave(Node* skeleton);
    // Lets the skeleton run at another speed for a second, so that those made together do not move alike.
    void putOutOfStep(UISpineAnimation* skeleton, float speed);
    // How many shots a single box or a pumpkin box fires.
    int shootCount() const;

    RefPtr<Element> element;
    RefPtr<Node> contentNode;
    RefPtr<Sprite> elementSprite;
    bool isRebounding = false;

private:
    ElementLock* createLock(bool behind);
    bool isLockInParent() const { return lockNode && lockNode->getParent() != contentNode; }
    void settleLock(ElementLock* lock);
    void becomeBomb(void (Element::*change)());

    RefPtr<ElementLock> lockNode;
    RefPtr<ElementLock> lockBehindNode;
    RefPtr<Sprite> selectedFrame;
    bool isWinding = false;
    bool isBlasting = false;
};
