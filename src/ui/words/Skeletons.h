#pragma once

#include "ui/animation/UIAnimationID.h"
#include "ui/animation/UISpineAnimationID.h"
#include "ui/words/Placing.h"

class Armature;
class ParticleSystem;
class UISpineAnimation;
enum class UISpineFileID : int;

// What moves by itself, put as pictures are. Each is null without its files, which the screen has loaded.

UISpineAnimation* putSkeleton(Node* parent, UISpineFileID file, const Spot& at = {}, const Placing& placing = {});
UISpineAnimation* putLooping(Node* parent, UISpineFileID file, UISpineAnimationID animation, const Spot& at = {},
                             const Placing& placing = {});

// The rays that turn behind a reward, or behind a button where something waits: UIAnimationID::MapItemLight.
Armature* putGlow(Node* parent, const Spot& at = {}, const Placing& placing = {.z = -1});

// Particles are made in the lengths of the layout.
inline constexpr float kParticleScale = 8.0f / 27;
ParticleSystem* putParticles(Node* parent, UIAnimationParticle particles, int z = 0);
