#pragma once

#include "puzzle/engine/clears/ClearWork.h"

class LanternNode;

// A lantern's last hit lights it. It stays until all of its colour are lit, and then they leave together.
class LanternClears : public ClearWork {
public:
    using ClearWork::ClearWork;

    // Whether all are lit; that holds too where there is none.
    bool checkAllLanternCleard(ElementColor color) const;

private:
    void didClearLanternElement(LanternNode* node) const;
};
