#pragma once

#include "engine/scene/Scene.h"

// A row of bouncing balls; a touch drops another one.
class ShowcaseScene : public Scene {
public:
    static ShowcaseScene* create() { return make<ShowcaseScene>(); }
    bool init() override;

private:
    void addRow();
    void drop(const Vec2& point);
    void listen();
};
