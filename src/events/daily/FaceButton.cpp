#include "events/daily/FaceButton.h"

#include "engine/controls/Menu.h"
#include "ui/words/Words.h"

namespace {

constexpr Spot kSpinnerAt{-12, 3};
constexpr float kSpinnerTurnTime = 5;

}

bool FaceButton::init() {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    menu = putMenu(this);
    return true;
}

Node* FaceButton::addFace(Node* picture, ButtonAction action) {
    return action ? putButton(menu, picture, {}, std::move(action)) : put(this, picture);
}

void FaceButton::showFace(Node* face) {
    if (shownFace) shownFace->setVisible(false);
    shownFace = face;
    face->setVisible(true);
    setContentSize(face->getContentSize());
    shift(face, {});
}

void placeIconAndCaption(Node* icon, const Spot& iconAt, Node* caption, const Spot& captionAt) {
    shift(icon, iconAt.get() - Vec2(layoutWidth(caption) / 2, 0));
    shift(caption, captionAt.get() + Vec2(layoutWidth(icon) / 2, 0));
}

Node* LoadingFace::create() const {
    Sprite* face = frame(plate);
    Sprite* ring = put(face, frame(spinner));
    ring->runAction(repeatForever(rotateBy(kSpinnerTurnTime, 360)));
    placeIconAndCaption(ring, kSpinnerAt, put(face, text("Common.Button.Loading", greyCaption(size))), captionAt);
    return face;
}
