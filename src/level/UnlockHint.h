#pragma once

class Label;
class Node;
class Prop;

// The bubble that points at the button of a locked booster or hammer, and tells at which level that unlocks. It is a
// member of whoever owns the buttons.
class UnlockHint {
public:
    static constexpr const char* kBubble = "Alert/AlertBG/UnlockHintBG.webp";

    enum class Side { Above, Left };

    explicit UnlockHint(Side side) : side(side) {}

    // A second tap on the same button takes it away. The button's place is one in the parent.
    void toggle(Node* parent, const Node* button, Prop* prop);
    void hide();

private:
    void build(Node* parent);

    Side side;
    Node* bubble = nullptr;
    Label* label = nullptr;
    const Node* pointsAt = nullptr;
};
