#pragma once

#include "puzzle/rules/MatchingGroup.h"

#include <functional>

// The targets of one volley. The cells that the level names come first, and of those what nobody collects.
class MatchMatrixShooter {
public:
    explicit MatchMatrixShooter(Element* shooter) : shooter(shooter) {}
    virtual ~MatchMatrixShooter() = default;

    // The targets are the group's matched elements, and are marked as such: a caller that does not fire takes the marks
    // away. Null when the element cannot shoot.
    virtual MatchingGroup* checkMatching(TilePageLayer* layer) = 0;
    // Whether every shot has found a target.
    bool isEnough() const { return allShotsPlaced; }

protected:
    class Candidates;
    using Test = std::function<bool(const Element&)>;

    int shootCountOr(int usual) const;
    MatchingGroup* shoot(Candidates candidates, int count, MatchType type);

    RefPtr<Element> shooter;
    bool allShotsPlaced = true;
};

// Shoots at gems of other colours, falling ones too.
class MatchMatrixGenerator : public MatchMatrixShooter {
public:
    explicit MatchMatrixGenerator(const ElementNode* generator)
        : MatchMatrixShooter(generator ? generator->getElement() : nullptr) {}
    MatchingGroup* checkMatching(TilePageLayer* layer) override;
};

class MatchMatrixPinata : public MatchMatrixShooter {
public:
    using MatchMatrixShooter::MatchMatrixShooter;
    MatchingGroup* checkMatching(TilePageLayer* layer) override;
};

// Draws for each shot what it makes of its target, and writes that into the target's match record.
class MatchMatrixGift : public MatchMatrixShooter {
public:
    using MatchMatrixShooter::MatchMatrixShooter;
    MatchingGroup* checkMatching(TilePageLayer* layer) override;
};

// Shoots at blockers too, but nowhere else than the level says.
class MatchMatrixKeyGenerator : public MatchMatrixShooter {
public:
    using MatchMatrixShooter::MatchMatrixShooter;
    MatchingGroup* checkMatching(TilePageLayer* layer) override;
};

// Shoots no more pumpkins than the goal still needs.
class MatchMatrixPumpkin : public MatchMatrixShooter {
public:
    using MatchMatrixShooter::MatchMatrixShooter;
    MatchingGroup* checkMatching(TilePageLayer* layer) override;
};
