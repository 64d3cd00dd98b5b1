#pragma once

#include "puzzle/effects/GoalFlight.h"
#include "puzzle/effects/LayeredEffect.h"
#include "puzzle/model/kinds/ElementTable.h"

class AnimationController;

// What is seen and heard of a kind of element when it breaks, and when it flies to a goal. A row of ElementEffects.cpp
// says what differs from the common case.
struct ElementEffects {
    // With the level before the clear, and whether that has taken all layers at once.
    using Breaking = void(AnimationController& effects, ElementNode* node, int level, bool isWhole);

    static const ElementEffects& of(ElementType type) { return ElementTable::rowOf(kAll, type); }

    ElementType type = ElementType::None;

    // For boxes: the layers that break, or how else they do.
    LayeredEffect layers = {};
    Breaking* breaking = breakLayers;

    const GoalFlight* toGoal = &GoalFlight::kAfterHop;
    // Nothing for what casts none; the number of its colour takes the place of "?".
    const char* shadow = "";

    static const ElementEffects kAll[];

private:
    static Breaking breakLayers;
};
