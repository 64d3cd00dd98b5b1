/*
 * Runs particles described by a property map. init turns the map into ranges, from which bear
 * picks the values of each new particle. advance first emits, then moves and ages what lives,
 * newborns included, and drops what has reached the end of its life. draw blends each particle
 * between its birth and end traits. The vector of particles never grows beyond the limit.
 */
#include "engine/effects/ParticleSystem.h"

#include "engine/app/Missing.h"
#include "engine/base/Random.h"
#include "engine/files/PropertyList.h"
#include "engine/render/TextureCache.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kUsualLimit = 100;
constexpr float kHighestLimit = 2000;
constexpr float kLargestNumber = 1e6f;

// A particle's size, rotation and colour, at its birth and at the end of its life.
struct TraitKeys {
    const char* first;
    const char* last;
    float usual;
};
// Rows are looked up by trait number, so their order must match that of the enumerators. The usual
// value serves the birth only, since a missing end falls back on the birth value in bear.
constexpr TraitKeys kTraits[] = {
    {"size", "endSize", 0},     {"rotation", "endRotation", 0}, {"red", "endRed", 255},
    {"green", "endGreen", 255}, {"blue", "endBlue", 255},       {"alpha", "endAlpha", 255},
};

float readNumber(const ValueMap& description, const std::string& key, float usual = 0) {
    const Value& value = valueAt(description, key);
    float number = value.isNone() ? usual : value.asFloat();
    // What is not a number fails the comparison too and gives the usual value. So does 2000000: it
    // is replaced, not cut to the largest.
    return std::abs(number) <= kLargestNumber ? number : usual;
}

}

float ParticleSystem::Range::pick() const { return spread == 0 ? value : value + spread * randomFloat(-1, 1); }

ParticleSystem* ParticleSystem::create(const std::string& file) {
    const ValueMap description = PropertyList::readMap(file);
    if (description.empty()) reportMissing("particles", file);
    return create(description);
}

bool ParticleSystem::init(const ValueMap& description) {
    texture = TextureCache::add(valueAt(description, "texture").asText());
    if (!texture || !Node::init()) return false;

    auto range = [&description](const std::string& key, float usual = 0) {
        return Range{readNumber(description, key, usual), readNumber(description, key + "Spread"),
                     !valueAt(description, key).isNone()};
    };
    additive = valueAt(description, "additive").asBool();
    follows = valueAt(description, "follows").asBool();
    // Clamped before the cast, as a float of -1 or less has no defined conversion to an unsigned
    // type.
    limit = static_cast<std::size_t>(std::clamp(readNumber(description, "limit", kUsualLimit), 0.0f, kHighestLimit));
    rate = readNumber(description, "rate");
    // Below zero, emission has no end; 0 stops it after the first tick.
    duration = readNumber(description, "duration", -1);
    life = range("life");
    x = range("x");
    y = range("y");
    angle = range("angle");
    speed = range("speed");
    gravity = {readNumber(description, "gravityX"), readNumber(description, "gravityY")};
    for (int trait = 0; trait < TraitCount; trait++) {
        first[trait] = range(kTraits[trait].first, kTraits[trait].usual);
        last[trait] = range(kTraits[trait].last);
    }

    particles.reserve(limit);
    setAdvancing(true);
    return true;
}

void ParticleSystem::resetSystem() {
    particles.clear();
    emitting = true;
    elapsed = due = 0;
}

void ParticleSystem::clearSystem() {
    particles.clear();
    emitting = false;
}

void ParticleSystem::advance(float delta) {
    if (emitting) emit(delta);
    for (Particle& particle : particles) {
        particle.age += delta;
        particle.velocity += gravity * delta;
        particle.position += particle.velocity * delta;
    }
    // Thanks to this, draw finds a life above 0 and an age below it, so its ratio stays under 1
    // and never divides by zero.
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleSystem::emit(float delta) {
    // Fractions carry over: a rate of 30 in ticks of 0.05 gives 1.5, so one birth, and in the next
    // tick 0.5 + 1.5 = 2 births.
    due += std::max(rate, 0.0f) * delta;
    float births = std::floor(due);
    due -= births;
    // Births beyond the limit are lost, not postponed: with 98 alive, a limit of 100 and 5 due, 2
    // are born.
    births = std::min(births, static_cast<float>(limit - particles.size()));
    Vec2 place = births > 0 ? toWorld(Vec2()) : Vec2();
    for (int i = 0; i < static_cast<int>(births); i++) particles.push_back(bear(place));

    elapsed += delta;
    if (duration >= 0 && elapsed >= duration) emitting = false;
}

ParticleSystem::Particle ParticleSystem::bear(const Vec2& birthplace) const {
    Particle particle;
    particle.birthplace = birthplace;
    particle.position = {x.pick(), y.pick()};
    // Angle 0 points along positive y, 90 degrees along positive x.
    float direction = radians(angle.pick());
    particle.velocity = Vec2(std::sin(direction), std::cos(direction)) * speed.pick();
    particle.life = life.pick();
    for (int trait = 0; trait < TraitCount; trait++) {
        particle.first[trait] = first[trait].pick();
        // Without a given end, the value picked at birth holds for life.
        particle.last[trait] = last[trait].isGiven ? last[trait].pick() : particle.first[trait];
    }
    return particle;
}

void ParticleSystem::draw(Renderer* renderer, const Affine& transform, std::uint32_t) {
    Color4F tint(getDisplayedColor(), getDisplayedOpacity() / 255.0f);
    float ratio = texture->getContentSize().height / texture->getContentSize().width;
    Material material{texture, getProgramState(), Blend::Premultiplied};
    for (const Particle& particle : particles) {
        Traits now;
        for (int trait = 0; trait < TraitCount; trait++) {
            now[trait] = std::lerp(particle.first[trait], particle.last[trait], particle.age / particle.life);
        }
        Color4F color = Color4F(now[Red] / 255, now[Green] / 255, now[Blue] / 255, now[Alpha] / 255) * tint;
        color = additive ? color.light() : color.premultiplied();

        Affine place = transform;
        // Only the offset is replaced: the particle stays by its birthplace while the node moves,
        // but still takes on the node's present rotation and scale.
        if (!follows) {
            place.tx = particle.birthplace.x;
            place.ty = particle.birthplace.y;
        }
        float turn = radians(now[Rotation]);
        // The traits hold only a width. The height comes from the picture's ratio, 0.5 for one of
        // 64 by 32, applied to the right vector after a quarter turn.
        Vec2 right = Vec2(std::cos(turn), -std::sin(turn)) * (now[Width] / 2);
        Vec2 up = Vec2(-right.y, right.x) * ratio;
        const Vec2& middle = particle.position;
        Vertex corners[4] = {{place.apply(middle - right - up), color.bytes(), {0, 1}},
                             {place.apply(middle + right - up), color.bytes(), {1, 1}},
                             {place.apply(middle - right + up), color.bytes(), {0, 0}},
                             {place.apply(middle + right + up), color.bytes(), {1, 0}}};
        renderer->addQuad(material, corners, getGlobalZOrder());
    }
}
