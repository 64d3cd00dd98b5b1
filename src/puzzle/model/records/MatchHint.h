#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/model/board/TileData.h"
#include "puzzle/model/elements/Element.h"
#include "puzzle/model/kinds/HintType.h"

// A move that the player could make.
class MatchHint : public Ref {
public:
    // A tap has neither a tile nor a direction.
    MatchHint(HintType type, Element* element, TileData* tile = nullptr,
              ExchangeDirection direction = ExchangeDirection::None, BombType createBomb = BombType::None)
        : hintType(type),
          matchElement(element),
          exchangedTile(tile),
          matchDirection(direction),
          createBomb(createBomb) {}

    HintType getHintType() const { return hintType; }
    // What to move or to tap, and where to.
    Element* getMatchElement() const { return matchElement; }
    TileData* getExchangedTile() const { return exchangedTile; }
    ExchangeDirection getMatchDirection() const { return matchDirection; }
    BombType getCreateBomb() const { return createBomb; }

    // The others of the match, by key.
    const RefMap<int, Element>& getToMatchElements() const { return toMatchElements; }
    void addToMatchElement(Element* element);
    // Whether that neighbour of a cell belongs to the hint, so that no outline is drawn between them.
    bool checkElement(TilePos pos, ExchangeDirection direction) const;

private:
    HintType hintType;
    RefPtr<Element> matchElement;
    RefPtr<TileData> exchangedTile;
    ExchangeDirection matchDirection;
    BombType createBomb;
    RefMap<int, Element> toMatchElements;
};
