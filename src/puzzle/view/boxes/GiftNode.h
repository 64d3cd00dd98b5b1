#pragma once

#include "puzzle/view/boxes/BoxNode.h"

// A gift, which shoots what it holds when it is open, or waits armed for a target.
class GiftNode : public BoxNode {
public:
    static GiftNode* create(Element* element) { return make<GiftNode>(element); }

    void playReadyAnimation();
    void clearWhenReady();
    bool isReady() const { return ready; }

private:
    bool ready = false;
    RefPtr<UISpineAnimation> readySpine;
};
