#pragma once

#include "engine/base/Value.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Node.h"

// Sends out small pictures that live, move, turn and change colour as a description says. Many systems share one
// description; it names its texture from the resource roots. It never removes itself.
class ParticleSystem : public Node {
public:
    // Null when the description is empty or its texture is missing.
    static ParticleSystem* create(const ValueMap& description) { return make<ParticleSystem>(description); }
    static ParticleSystem* create(const std::string& file);

    ParticleSystem();
    ~ParticleSystem() override;
    using Node::init;
    virtual bool init(const ValueMap& description);

    // Ends the emission; the living particles finish. Reset starts afresh. Both may be repeated.
    void stopSystem();
    void resetSystem();
    bool isEmitting() const;
    int getParticleCount() const;

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    void advance(float delta) override;
};
