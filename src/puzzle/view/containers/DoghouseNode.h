#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A doghouse, perhaps in a crate. A skeleton shows house and dog while the dog is at home, a picture the empty house.
class DoghouseNode : public ElementNode {
public:
    static DoghouseNode* create(Element* element) { return make<DoghouseNode>(element); }

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override;
    void resetElementSpriteWhenCollect() override;

    void runMatchDoghouseAction() { clearLevel(); }
    void runClearDoghouseAction();
    // The empty house is squashed, or breaks.
    void runHouseMatchAction();

    bool canMatchDog() const { return !dogMatching && !dogBacking && element->getHoldType() != HoldType::None; }
    // The dog runs out. Answers how many seconds that takes.
    float runDogMatchAction();
    // The dog is back in the element, and then is seen to come.
    void dogReadyBack();
    void runDogBackAction();
    // For the copy that flies to the goals.
    void runDogCollectAction();
    // The dog at home, in the place of the picture.
    UISpineAnimation* showDoghouseSpine();

private:
    bool isCrated() const { return element->getDisplayLevel() >= 2; }
    void updateEdgeSprite();
    void squashCrate(std::span<const KeyFrame> frames);
    void didDogBack();

    bool firstIdle = true;
    bool dogMatching = false;
    bool dogBacking = false;
    RefPtr<Sprite> edgeSprite;
    RefPtr<UISpineAnimation> dogSpine;
};
