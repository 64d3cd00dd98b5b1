#pragma once

#include "ui/words/Buttons.h"

// A button that is one of several faces at a time, of which only some can be pressed. It has the size of the one shown.
class FaceButton : public Node {
public:
    bool init() override;

protected:
    // With an action the face can be pressed. It stays for as long as the button.
    Node* addFace(Node* picture, ButtonAction action = nullptr);
    void showFace(Node* face);

private:
    Menu* menu = nullptr;
    Node* shownFace = nullptr;
};

// The caption of a face that can be pressed for a reward, and of one that cannot be pressed.
constexpr TextStyle greenCaption(const Fit& size) { return edged(size, {0, 145, 0}, 5, {4, -4}); }
constexpr TextStyle greyCaption(const Fit& size) { return edged(size, {132, 127, 121}, 5, {2, -2}); }

// Centres an icon and the caption to its right as a pair, and moves each by its offset.
void placeIconAndCaption(Node* icon, const Spot& iconAt, Node* caption, const Spot& captionAt);

// A grey face that says "Loading" beside a turning ring.
struct LoadingFace {
    const char* plate;
    const char* spinner;
    Fit size;
    Spot captionAt;

    Node* create() const;
};
