#pragma once

#include "engine/audio/EffectPlayer.h"

#include <string>

// Whether the player wants to hear effects, on all pages.
inline bool effectsOn = true;

inline void playEffect(const std::string& name) {
    if (effectsOn) EffectPlayer::play("Sound/" + name + ".ogg");
}
