#pragma once

#include "framework/presentation/scrolling/QNClipLayer.h"

// Welcomes the player in many languages, one after the other through a small window.
class Greetings : public quarn2d::QNClipLayer {
public:
    static Greetings* create() { return make<Greetings>(); }
    bool init() override;
};
