#pragma once

#include "ui/animation/UIAnimationID.h"

#include <string>

class Node;
class ParticleSystem;
class Reward;

// What the screens of the daily features have in common.

// How long the daily dialogs wait for each time server.
inline constexpr float kServerTimeTimeout = 20;

// Null when their files are missing.
ParticleSystem* putParticles(Node* parent, UIAnimationParticle particles, int z = 0);

// The picture of a reward that flies home: the frame `path` + id + ".png", with the second frame over unlimited lives.
Node* flyingPicture(const Reward* reward, const std::string& path, const char* unlimited);
