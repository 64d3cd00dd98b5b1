#pragma once

#include "ui/words/Placing.h"

class MergeItem;

// The wobbling soap bubble in which airships and balloons show what they offer.
class OfferBubble : public Node {
public:
    static OfferBubble* create(const char* frameName) { return make<OfferBubble>(frameName); }
    using Node::init;
    bool init(const char* frameName);

    // Behind the glass, and so much narrower and lower than it at least. A small picture is enlarged.
    void showItem(MergeItem* item, float inset);
    void showInside(Node* picture, float scale);
    // In front of it: "x3".
    void showCount(int count);
};
