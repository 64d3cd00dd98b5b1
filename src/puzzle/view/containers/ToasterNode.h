#pragma once

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/elements/ElementNode.h"

// A toaster, or a slice of its bread on the way to the goals.
class ToasterNode : public ElementNode {
public:
    static ToasterNode* create(Element* element) { return make<ToasterNode>(element); }
    // Null for an element that is no toaster.
    static ToasterNode* createBread(Element* element);
    ToasterNode* createBreadNode() const { return createBread(element->createCopy()); }
    bool initBread(Element* toaster);

    void updateElementSprite() override;
    float runClearAction() override;
    // The bread pops up from where it stands.
    void runCollectAction();

private:
    UISpineAnimation* showToasterSpine() { return showBody(toasterSpine, BoardSkeletons::ToasterAni); }

    bool isBread = false;
    RefPtr<UISpineAnimation> toasterSpine;
    bool clearing = false;
};
