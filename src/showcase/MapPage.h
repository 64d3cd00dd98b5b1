#pragma once

#include "showcase/Page.h"

// The second page: the way from level to level, through the garden.
class MapPage : public Page {
public:
    static MapPage* create() { return make<MapPage>(); }
    bool init() override;

private:
    void addWay();
    void addLevels();
    void addBack();
    // How long today's event still runs.
    void addEvent();
    void goBack();
};
