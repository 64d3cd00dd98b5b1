#pragma once

#include "engine/events/Touch.h"
#include "engine/scene/Scene.h"

class MotionStreak;
class Sprite;

// What the pages of the showcase have in common: a garden in the evening, and a trail of light behind the finger.
class Page : public Scene {
public:
    // Where something stands: a fraction of the page, and a way from there in design units.
    struct Spot {
        Vec2 fraction;
        Vec2 offset;
    };
    // One spot for screens wider than high, and one for the others.
    struct Place {
        Spot wide;
        Spot tall;
    };

    bool init() override;

    // Stars that fly out from a place on the page.
    void sparkle(const Vec2& place);

protected:
    enum Order { Ground, Content, Trails };

    Vec2 find(const Place& place) const;
    // Above the garden, below the trails.
    void put(Node* node, const Place& place);

private:
    void addGarden();
    void addHills();
    void addClouds();
    void addLights();
    void addTrail();
    void listen();
    void startTrail(const Vec2& place);
    void showRing(const Vec2& place);

    // The finger that the trail follows; any others leave only rings.
    RefPtr<Touch> followed;
    MotionStreak* trail = nullptr;
    Sprite* fingertip = nullptr;
};
