#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <string>

// Plays the movements of an exported armature. Its content size is 0 × 0. A movement that has ended holds its last
// frame, and playing it again starts it from its beginning.
class Armature : public Node {
public:
    enum class MovementEvent { Start = 0, Complete = 1, LoopComplete = 2 };
    using MovementCallback = std::function<void(Armature*, MovementEvent, const std::string& movement)>;

    // Null for an unknown name.
    static Armature* create(const std::string& name) { return make<Armature>(name); }

    Armature();
    ~Armature() override;
    using Node::init;
    virtual bool init(const std::string& name);

    // A blend time of −1 takes the data's own. An unknown name completes in the next tick.
    void play(const std::string& movement, float blendTime = -1, bool loop = false);
    // Kept across plays until replaced.
    void setMovementCallback(MovementCallback callback);

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    void advance(float delta) override;
};
