#pragma once

#include "engine/base/RefVector.h"

class ElementNode;
class TilePageLayer;

// The loose gems in a page's window, from which those are picked that become bombs. None is picked twice.
class GemPicker {
public:
    // Designed gems, whose colour the level fixes, may be spared until no other is left.
    GemPicker(const TilePageLayer& page, bool spareDesigned);
    explicit GemPicker(RefVector<ElementNode> gems);
    ~GemPicker();

    static bool isLooseGem(const ElementNode* node);

    std::size_t size() const { return preferred.size() + spared.size(); }
    // Null when none is left.
    ElementNode* takeAny();
    ElementNode* takeFirst();
    // So many by chance; when the preferred ones are too few, they come first, row by row.
    RefVector<ElementNode> take(std::size_t count);
    // Row by row.
    RefVector<ElementNode> takePreferred() { return std::exchange(preferred, {}); }

private:
    RefVector<ElementNode> preferred;
    RefVector<ElementNode> spared;
};
