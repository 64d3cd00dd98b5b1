#pragma once

#include <functional>

class Node;

// The bubble under the gift of a room's progress bar, which a tap on the gift opens and closes. It is a member of the
// bar.
class GiftBubble {
public:
    // The first time, it hangs what `create` gives, if anything, under the gift.
    void toggle(Node* bar, const Node* gift, const std::function<Node*()>& create);
    void show();
    void hide();
    bool isDisplayed() const;

private:
    Node* bubble = nullptr;
    bool showing = false;
    bool hiding = false;
};
