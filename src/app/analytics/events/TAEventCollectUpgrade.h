/*
 * Carries one reached stage to TAManager::collectUpgraded: made with its type, completed through
 * the setters, then unpacked by fields.
 */
#pragma once

#include "engine/base/Ref.h"

#include <tuple>

// Declaring it is enough here, because an enum class has int beneath unless told otherwise.
enum class ElementCollectType;

// A stage reached in the treasure collect.
class TAEventCollectUpgrade : public Ref {
public:
    static TAEventCollectUpgrade* create(ElementCollectType type) { return makeValue<TAEventCollectUpgrade>(type); }
    explicit TAEventCollectUpgrade(ElementCollectType type) : collectType(type) {}

    void setJoinNum(int number) { joinNum = number; }
    void setLevelNum(int number) { levelNum = number; }
    void setStage(int value) { stage = value; }

    // Sent as "(IIII)V", so exchanged fields would go unnoticed.
    auto fields() const { return std::tuple(collectType, joinNum, levelNum, stage); }

private:
    ElementCollectType collectType;
    int joinNum = 0;
    int levelNum = 0;
    int stage = 0;
};
