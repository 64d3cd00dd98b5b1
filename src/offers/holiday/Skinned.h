#pragma once

#include "engine/base/Ref.h"

// The holiday sales are a few mechanisms in many skins. This is one mechanism in one skin, which is only constants: the
// first argument of the mechanism's `init`.
template <class Mechanism, const typename Mechanism::Skin& kSkin> class Skinned : public Mechanism {
public:
    template <class... Args> static Skinned* create(Args... args) { return make<Skinned>(kSkin, std::move(args)...); }
};
