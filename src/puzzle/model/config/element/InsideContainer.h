#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/model/config/element/InsideElement.h"

// The items inside an element, by the keys of their positions. Written with "#" between them.
class InsideContainer : public Ref {
public:
    explicit InsideContainer(std::string_view text);
    // The copy has items of its own.
    InsideContainer(const InsideContainer& other);
    std::string createCfgString() const;

    const RefMap<int, InsideElement>& getInsideElements() const { return insideElements; }
    int getSize() const { return static_cast<int>(insideElements.size()); }
    bool isEmpty() const { return insideElements.empty(); }
    // These two pass over items that have neither a type nor a colour.
    InsideElement* getInsideElementAt(TilePos offset) const;
    InsideElement* randomInsideElement() const;

    void setInsideElement(InsideElement* item);
    void removeInsideElement(const InsideElement* item);
    void removeInsideElement(TilePos offset) { insideElements.erase(offset.getKey()); }
    void clearInsideElement() { insideElements.clear(); }

private:
    RefMap<int, InsideElement> insideElements;
};
