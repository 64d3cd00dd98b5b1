#pragma once

#include "puzzle/model/board/TileArea.h"
#include "puzzle/model/config/GoalCfg.h"

// A cart that hides a rectangle of tiles until it is full. Written as "row_column_width_height", then "_id_count" for
// each thing that it collects, then "_priority".
class MinecartCfg : public Ref {
public:
    explicit MinecartCfg(std::string_view text);
    std::string createCfgString() const;

    TileArea getArea() const { return area; }
    TilePos getPos() const { return area.first; }
    TilePos getEndPos() const { return area.last; }
    int getKey() const { return area.first.getKey(); }
    int getWidth() const { return area.width(); }
    int getHeight() const { return area.height(); }
    // Null when it collects nothing.
    CarGoalCfg* getGoalCfg() const { return goalCfg; }
    // Among carts that want the same element, the highest gets it.
    int getPriority() const { return priority; }

private:
    TileArea area;
    RefPtr<CarGoalCfg> goalCfg;
    int priority = 0;
};
