#pragma once

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/elements/ElementNode.h"

// A shell that may hold a pearl. A skeleton takes the picture's place for each hit; after the last one the view leaves.
class PearlBoxNode : public ElementNode {
public:
    static constexpr int kClearActionTag = 200;

    static PearlBoxNode* create(Element* element) { return make<PearlBoxNode>(element); }

    void updateElementSprite() override;
    void runMatchPearlBoxAction() { clearLevel(); }
    // Answers how many seconds it takes.
    float runClearPearlBoxAction();
    // For the copy that flies to the goals, which has two ways to do so.
    void playPearlBoxCollectAnim(bool secondWay);

private:
    UISpineAnimation* showPearlBoxSpine() { return showBody(pearlBoxSpine, BoardSkeletons::PearlBoxAniNew); }
    void hidePearlBoxSpine();

    RefPtr<UISpineAnimation> pearlBoxSpine;
};
