#pragma once

#include "engine/render/Sprite.h"

class LabelExt;

// A short message on a plate that is stretched to its length. Its owner moves it, and lets it fade.
class StretchedHint : public Sprite {
public:
    static StretchedHint* create(const char* plate, const Vec2& shadowOffset) {
        return make<StretchedHint>(plate, shadowOffset);
    }

    using Sprite::init;
    bool init(const char* plate, const Vec2& shadowOffset);

    // At once, whatever it was doing.
    void show(const std::string& message);
    // Makes the whole smaller where its text would come too near the window's edges.
    void fitIntoWindow();

private:
    LabelExt* label = nullptr;
    Vec2 shadow;
};
