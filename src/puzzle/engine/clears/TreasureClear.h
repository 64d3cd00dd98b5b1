#pragma once

#include "puzzle/engine/clears/ClearWork.h"

// A treasure holder that has all its pieces opens, and what it held pops out in its place.
class TreasureClear : public ClearWork {
public:
    using ClearWork::ClearWork;

    // Blasts and hammers leave it as it is.
    void clearTreasureElement(ElementNode* holder) const;

private:
    void popOut(ElementNode* node) const;
    void didPopOut(ElementNode* node) const;
};
