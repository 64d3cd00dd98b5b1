#pragma once

#include "tests/support/Stage.h"
#include "tests/support/pictures/Screen.h"

constexpr Color4 kRed{255, 0, 0};
constexpr Color4 kGreen{0, 255, 0};
constexpr Color4 kBlue{0, 0, 255};
constexpr Color4 kYellow{255, 255, 0};
constexpr Color4 kBlack{0, 0, 0};
constexpr Color4 kWhite{255, 255, 255};
constexpr Color4 kClear{0, 0, 0, 0};

// A telling pixel, counted from the lower left, and what it must look like.
struct Probe {
    Vec2 place;
    Color4 color;
    const char* what;
};
// Tells colours apart as an eye does.
void expect(const Picture& picture, std::initializer_list<Probe> probes);

// A stage of 400 × 300 on a real surface, so that pictures can be looked at.
class Drawing : public Stage {
protected:
    Picture draw(const std::string& name) {
        frames(1);
        return screen.capture(name);
    }

    template <class T> T* place(T* node, const Vec2& position, Node* parent = nullptr) {
        node->setPosition(position);
        (parent ? parent : scene.get())->addChild(node);
        return node;
    }

    Screen screen{{400, 300}};
};
