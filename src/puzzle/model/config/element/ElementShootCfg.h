#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/ElementStage.h"
#include "puzzle/model/kinds/ElementType.h"

#include <vector>

inline constexpr int kGeneratorDefaultShootCount = 4;
inline constexpr int kGiftDefaultShootCount = 1;
// Of a pinata's box, and of the pinata itself.
inline constexpr int kPinataDefaultShootCount1 = 4;
inline constexpr int kPinataDefaultShootCount2 = 3;

// How often an element shoots, and the cells that it aims at first. Written as the count, then "_row_column" for each.
class ElementShootCfg : public Ref {
public:
    ElementShootCfg() = default;
    explicit ElementShootCfg(std::string_view text);
    // Leaves out the count that is usual for such an element.
    std::string createCfgString(ElementType type, ElementStage stage) const;

    int getShootCount() const { return shootCount; }
    void setShootCount(int count) { shootCount = count; }
    const std::vector<TilePos>& getAlltargetPos() const { return alltargetPos; }
    bool isEmpty() const { return shootCount == kGeneratorDefaultShootCount && alltargetPos.empty(); }

private:
    int shootCount = kGeneratorDefaultShootCount;
    std::vector<TilePos> alltargetPos;
};
