#pragma once

#include "engine/base/Geometry.h"

#include <functional>

class FiniteAction;
class Node;

// The second base of a node of the home bar that slides onto the screen and off it. A new one counts as shown.
class MainMenuBase {
public:
    static constexpr int kActionTagShow = 101;
    static constexpr int kActionTagDismiss = 102;
    static constexpr float kActionDuration = 0.5f;

    // At the end of each way.
    std::function<void(MainMenuBase*)> showCallback;
    std::function<void(MainMenuBase*)> dismissCallback;

    const Vec2& getTargetPosition() const { return targetPosition; }
    void setTargetPosition(const Vec2& position) { targetPosition = position; }
    const Vec2& getDismissPosition() const { return dismissPosition; }
    void setDismissPosition(const Vec2& position) { dismissPosition = position; }

    // Each turns the other round where it is.
    void show();
    void dismiss();
    bool isShowing() const { return showing; }
    bool isShowed() const { return showed; }
    bool isDismissing() const { return dismissing; }

    // Calls the function while the node stands at its target, to learn where its content will be on screen.
    void whileInPlace(const std::function<void()>& measure);

protected:
    explicit MainMenuBase(Node* self) : node(self) {}
    ~MainMenuBase() = default;

    // For a menu, whose buttons answer only on screen. Tells whether that has changed anything.
    virtual bool letAnswer(bool) { return false; }

private:
    FiniteAction* moveTowards(const Vec2& end) const;
    void didShow();
    void didDismiss();

    Node* node;
    Vec2 targetPosition;
    Vec2 dismissPosition;
    bool showing = false;
    bool showed = true;
    bool dismissing = false;
};
