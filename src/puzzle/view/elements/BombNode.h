#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A bomb: a looping skeleton for each kind, and no picture.
class BombNode : public ElementNode {
public:
    static BombNode* create(Element* element) { return make<BombNode>(element); }

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override { return {}; }
    void showBombSpine();
    void hideBombSpine() { setVisibleIfAny(bombAnimation, false); }

    void runClearLockAction() override;
    float runCombineBombAction() override;

    // These three are for a single bomb, whose view somebody else moves to its target. It may carry another bomb, which
    // swings around it.
    void startFly(BombType carried, bool carriedInFront, float duration);
    void addStreakFollowNode(Node* node);
    void setSingleSkin(const std::string& skin);

protected:
    Node* getFigure() const override { return bombAnimation; }
    Vec2 getFigureRestPosition() const override;

private:
    bool isShownSingle() const { return bombAnimation && element->isBomb(BombType::Single); }
    void playCombine();
    void flash();
    void carry(BombType carried, bool inFront, float duration);

    RefPtr<UISpineAnimation> bombAnimation;
};
