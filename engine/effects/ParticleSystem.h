#pragma once

#include "engine/base/Value.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Node.h"

#include <array>
#include <vector>

// Sends out small pictures that live, move, turn and change colour as a description says. Many systems share one
// description; it names its texture from the resource roots. It never removes itself.
//
// A description is the map of a property list. What it leaves out is 0, or as told here. Of the values marked ± each
// particle gets its own, up to the companion "…Spread" more or less.
//
//     texture             the picture's file
//     additive            whether it adds its light to what lies below
//     follows             whether living particles move with the node; otherwise they stay where they were born
//     limit               the most particles alive at once, 100
//     rate, duration      how many are born a second, and for how many seconds, −1 being for ever
//     life ±              seconds
//     x ±, y ±            the place of birth
//     angle ±, speed ±    the direction of flight, clockwise from upwards, and units a second
//     gravityX, gravityY  units a second, every second
//     size ±, rotation ±  the picture's width and its degrees
//     red ±, green ±, blue ±, alpha ±  up to 255, which each of them is
//
// "endSize", "endRotation", "endRed" and so on, marked ± as well, tell what a particle is like at the end of its life:
// as at its birth, when left out.
class ParticleSystem : public Node {
public:
    // Null when the description is empty or its texture is missing.
    static ParticleSystem* create(const ValueMap& description) { return make<ParticleSystem>(description); }
    static ParticleSystem* create(const std::string& file);

    using Node::init;
    virtual bool init(const ValueMap& description);

    // Ends the emission; the living particles finish. Reset starts afresh. Both may be repeated.
    void stopSystem() { emitting = false; }
    void resetSystem();
    // Ends the emission and the living particles at once.
    void clearSystem();
    bool isEmitting() const { return emitting; }
    int getParticleCount() const { return static_cast<int>(particles.size()); }

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    void advance(float delta) override;

private:
    enum Trait { Width, Rotation, Red, Green, Blue, Alpha, TraitCount };
    using Traits = std::array<float, TraitCount>;

    struct Range {
        float value = 0;
        float spread = 0;
        bool isGiven = false;

        float pick() const;
    };
    struct Particle {
        // Where the node was in the world.
        Vec2 birthplace;
        Vec2 position;
        Vec2 velocity;
        float age = 0;
        float life = 0;
        Traits first;
        Traits last;
    };

    void emit(float delta);
    Particle bear(const Vec2& birthplace) const;

    RefPtr<Texture> texture;
    bool additive = false;
    bool follows = false;
    std::size_t limit = 0;
    float rate = 0;
    float duration = 0;
    Range life;
    Range x;
    Range y;
    Range angle;
    Range speed;
    Vec2 gravity;
    std::array<Range, TraitCount> first;
    std::array<Range, TraitCount> last;

    std::vector<Particle> particles;
    bool emitting = true;
    float elapsed = 0;
    // Births that are due; a whole one comes with the next tick.
    float due = 0;
};
