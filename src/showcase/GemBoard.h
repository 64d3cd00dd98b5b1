#pragma once

#include "engine/render/Sprite.h"

#include <array>
#include <functional>
#include <vector>

class Event;
class Touch;

// A board of gems to play with, without a goal. A gem that is dragged changes places with its neighbour, and where
// three or more of a colour then hang together they give way to new ones.
class GemBoard : public Node {
public:
    // Told for every gem that goes, with its place in the world.
    using Listener = std::function<void(const Vec2&)>;
    static GemBoard* create(const Listener& listener) { return make<GemBoard>(listener); }
    using Node::init;
    bool init(const Listener& newListener);

    // All gems jump, one diagonal after the other.
    void cheer();

    // For the board's touch listener.
    bool onTouchBegan(Touch* touch, Event* event);
    void onTouchMoved(Touch* touch, Event* event);
    void onTouchEnded(Touch* touch, Event* event);
    void onTouchCancelled(Touch* touch, Event* event) { onTouchEnded(touch, event); }

private:
    static constexpr int kSide = 6;
    static constexpr int kNone = -1;

    struct Gem {
        Sprite* sprite = nullptr;
        int color = 0;
    };

    // Cells are numbered row by row, from the bottom left.
    static Vec2 placeOf(int cell);
    int cellAt(const Vec2& point) const;
    void addCell(int cell);
    void addGem(int cell, int color);
    // Each takes the place of the gem's last one of its kind.
    void move(int cell, Action* action) const;
    void resize(int cell, Action* action) const;
    void letGo();
    void swap(int from, int to);
    void settle(int from, int to);
    // The cells of one colour that hang together with this one.
    std::vector<int> findGroup(int cell) const;
    void renew(int cell);

    std::array<Gem, kSide * kSide> gems;
    Sprite* frame = nullptr;
    int picked = kNone;
    bool busy = false;
    Listener listener;
};
