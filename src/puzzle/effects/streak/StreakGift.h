#pragma once

#include "puzzle/effects/EffectPlayer.h"

class MotionStreak;

// What the two gifts of a win streak share: each flies in on a rainbow, throws the boosters that it carries onto gems
// of the board, and flies out. Lengths are those of the layout; places of parts count from the gift's own.
class StreakGift : public Node {
public:
    struct Icon {
        // A row bomb stands for a row or a column bomb, by chance.
        BombType bomb;
        float rotation;
        float scale;
        Vec2 position;
    };

    StreakGift();
    ~StreakGift() override;

protected:
    static constexpr int kShadowZOrder = 1;

    // Enters the animation layer at its starting point. The n-th icon will go to the n-th gem.
    void build(EffectPlayer* effects, const RefVector<ElementNode>& targets, std::span<const Icon> icons,
               int iconZOrder);
    void addTrail(const Vec2& anchor, float minSegment, float stroke);
    Node* addLayer(int zOrder);
    static Sprite* addShadow(Node* parent, const std::string& frame, const Vec2& position);

    // A point by its distance from the middle of the screen, and one beyond the screen's right edge.
    Vec2 onScreen(const Vec2& offset) const;
    Vec2 offScreen(float y) const;
    static FiniteAction* curve(float time, const Vec2& from, const Vec2& to);
    void followTrail();
    void dropTrail();

    int getIconCount() const { return static_cast<int>(boosters.size()); }
    // Only as many leave as there are gems.
    int getLaunchCount() const { return std::min(getIconCount(), static_cast<int>(gems.size())); }
    // Once it is clear of the gift, the icon moves on to the other layer, if there is one.
    void launch(int index, float wait, Node* launchLayer = nullptr);
    void letPlayBegin();
    // The trail goes with it.
    void leave();

    RefPtr<EffectPlayer> player;
    RefPtr<Node> shadowLayer;
    RefPtr<Node> iconLayer;
    RefPtr<Node> trailAnchor;

private:
    struct Booster {
        RefPtr<Sprite> icon;
        RefPtr<Sprite> shadow;
        BombType bomb;
    };

    MotionStreak* createTrail(const std::string& file, float minSegment, float stroke, Node* followed);
    void land(const Vec2& world, TilePos cell, Node* iconTrail);

    RefVector<ElementNode> gems;
    std::vector<Booster> boosters;
    RefPtr<MotionStreak> trail;
};
