#pragma once

#include "puzzle/model/kinds/ElementColor.h"
#include "ui/animation/Figures.h"

// The skin of a skeleton that comes in the colours of the gems; empty for what is no colour.
inline std::string colorSkin(ElementColor color) {
    static constexpr std::string_view kSkins[] = {"Red", "Green", "Yellow", "Blue", "Purple", "Cyan"};
    return std::string(entryOf(kSkins, color));
}
