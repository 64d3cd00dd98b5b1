#pragma once

#include "engine/controls/MenuItem.h"

#include <string>

class IntervalAction;

// The game's button: a picture that gives way under the finger and bounces when it is let go. While it is disabled it
// can show a second picture.
class MainSpriteItem : public MenuItem {
public:
    static MainSpriteItem* create(Node* node, const Callback& callback) { return make<MainSpriteItem>(node, callback); }
    static MainSpriteItem* create(const std::string& frameName, const Callback& callback);
    using MenuItem::init;
    // The item takes the size of the node, with the scale that this has.
    virtual bool init(Node* node, const Callback& callback);

    // The two motions, for other things that can be pressed.
    static IntervalAction* zoomInAction(float scale, float factor);
    static IntervalAction* zoomOutAction(float scale, float factor);

    void selected() override;
    void unselected() override;
    void setEnabled(bool value) override;

    Node* getSpriteNode() const { return spriteNode; }
    virtual void setDisableNode(Node* node);
    // The point that the picture shrinks towards.
    virtual void setSpriteAnchor(const Vec2& anchor);
    // Of the picture at rest; the item's size follows.
    virtual void setSpriteScale(float scale);
    // Factors: under the finger, and at the height of the bounce.
    virtual void setTouchScale(float factor) { touchScale = factor; }
    virtual void setZoomOutScale(float factor) { zoomOutScale = factor; }

protected:
    virtual void updateVisibility();

    RefPtr<Node> spriteNode;
    RefPtr<Node> disableNode;
    float spriteScale = 1;
    float touchScale = 0.88f;
    float zoomOutScale = 1.1f;

private:
    void addFace(Node* face);
    void placeSpriteNode();
    void runPressAction(Action* action, int tag);
};
