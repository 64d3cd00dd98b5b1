/*
 * Picks the targets for elements that shoot across the board. Each checkMatching gathers the
 * fitting views of the current window into Candidates, ranked in classes, and then draws at random
 * from the best class until the count is reached or nothing is left. Drawn views leave their class
 * and go into a new MatchingGroup, which marks them as matched. Whether the count was reached is
 * kept in allShotsPlaced; a null return leaves that flag as it was.
 */
#include "puzzle/rules/MatchMatrixShooter.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/play/Minecart.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/overlays/TileAboveLayer.h"

#include <map>

namespace {

// Shooters spare what somebody collects, the goal's elements most of all.
enum class WantedBy { Nobody, Minecart, Weeder, Goal };

// The first collector found decides: an element that both a minecart and the goal could take ranks
// as Minecart, and so is shot before one that only the goal wants.
WantedBy wantedBy(const TilePageLayer& layer, const Element* element) {
    if (layer.getTilePage()->isMinecartCanCollect(element)) return WantedBy::Minecart;
    if (layer.getTilePage()->isWeederCanCollect(element)) return WantedBy::Weeder;
    return layer.getGameData()->getGoal()->canCollect(element) ? WantedBy::Goal : WantedBy::Nobody;
}

// A full minecart is in the way until it has driven off.
bool isInSight(const TilePageLayer& layer, TilePos pos) {
    const Minecart* minecart = layer.getTilePage()->getMinecart(pos);
    if (minecart && layer.getTileAboveLayer()->getTileAboveMinecart(minecart->getPos())) return false;
    return layer.getTilePage()->isTileMatchableDisplay(pos);
}

bool isAtRest(const Element& element) {
    return element.isStatusMatchable(true) && (!element.getMoveInfo() || element.getMoveInfo()->isEmpty());
}

bool isGemAtRest(const Element& element) { return element.isNormalElement() && isAtRest(element); }

// False for every cell when the shooter has no config; wantedBy alone then ranks the candidates.
bool isNamed(const Element& shooter, TilePos pos) {
    return shooter.getShootCfg() && std::ranges::count(shooter.getShootCfg()->getAlltargetPos(), pos) > 0;
}

// Ice is asked about first, so an ice shot never reaches the chain test, even if isLockType
// includes it.
bool suits(const Element& element, GiftShootType shot) {
    if (shot == GiftShootType::Ice1 || shot == GiftShootType::Ice2) return element.isCanLockedByIce();
    return ElementGiftCfg::isLockType(shot) ? element.isCanLockedByChain() : element.isNormalElement();
}

}

// The views that may be shot at, in classes of preference.
class MatchMatrixShooter::Candidates {
public:
    Candidates(const TilePageLayer& layer, const Element& shooter, const Test& isFit) {
        for (TilePos pos : layer.getTilePage()->getCurrentWindow()) {
            ElementNode* node = layer.getElementLayer()->getElementAt(pos);
            const Element* element = node ? node->getElement() : nullptr;
            if (!element || element->isLockedDisplay() || !isFit(*element) || !isInSight(layer, pos)) {
                continue;
            }
            // False sorts before true, and the enum in the order of its declaration, so a named
            // cell that the goal wants, {false, Goal}, still comes before an unnamed one that
            // nobody wants, {true, Nobody}. Reordering WantedBy would change what is shot.
            classes[{!isNamed(shooter, pos), wantedBy(layer, element)}].push_back(node);
        }
    }

    // Takes any one that passes the test out of the first class that has such; null when none does.
    ElementNode* draw(const Test& test = nullptr) {
        for (auto& [preference, nodes] : classes) {
            // The test runs on a copy, because views that do not suit this shot must stay for
            // later ones. Only the drawn view leaves the class itself.
            std::vector<ElementNode*> fitting = nodes;
            if (test) std::erase_if(fitting, [&](const ElementNode* node) { return !test(*node->getElement()); });
            if (fitting.empty()) continue;
            ElementNode* drawn = randomOf(fitting);
            nodes.erase(std::ranges::find(nodes, drawn));
            return drawn;
        }
        return nullptr;
    }

private:
    // By whether the level leaves the cell unnamed, then by who wants the element.
    std::map<std::pair<bool, WantedBy>, std::vector<ElementNode*>> classes;
};

int MatchMatrixShooter::shootCountOr(int usual) const {
    return shooter->getShootCfg() ? shooter->getShootCfg()->getShootCount() : usual;
}

// With a count of 3 and two candidates the group gets both, placed ends at 2 and isEnough turns
// false. A count of 0 gives an empty group and true.
MatchingGroup* MatchMatrixShooter::shoot(Candidates candidates, int count, MatchType type) {
    MatchingGroup* group = MatchingGroup::create();
    int placed = 0;
    for (; placed < count; ++placed) {
        ElementNode* target = candidates.draw();
        if (!target) break;
        group->addMatchingElement(target, type);
    }
    allShotsPlaced = placed == count;
    return group;
}

MatchingGroup* MatchMatrixGenerator::checkMatching(TilePageLayer* layer) {
    if (!layer || !shooter) return nullptr;
    auto isFit = [this](const Element& element) {
        return element.isNormalElement() && element.getColor() != shooter->getColor() &&
               element.isStatusMatchable(false);
    };
    return shoot({*layer, *shooter, isFit}, shootCountOr(kGeneratorDefaultShootCount), MatchType::Match);
}

MatchingGroup* MatchMatrixPinata::checkMatching(TilePageLayer* layer) {
    if (!layer || !shooter || !(shooter->isPinataBox() || shooter->isLoosePinata())) return nullptr;
    // The kind of pinata alone sets the count; one in the shooter's config is not read, though the
    // cells named there still come first.
    int count = shooter->isPinataBox() ? kPinataDefaultShootCount1 : kPinataDefaultShootCount2;
    return shoot({*layer, *shooter, isGemAtRest}, count, MatchType::PinataShot);
}

MatchingGroup* MatchMatrixGift::checkMatching(TilePageLayer* layer) {
    if (!layer || !shooter) return nullptr;
    const ElementGiftCfg usualChances;
    const ElementGiftCfg& chances = shooter->getGiftCfg() ? *shooter->getGiftCfg() : usualChances;
    Candidates candidates(*layer, *shooter, [](const Element& element) { return element.isStatusMatchable(true); });

    MatchingGroup* group = MatchingGroup::create();
    std::vector<GiftShootType> withoutTarget;
    int count = shootCountOr(kGiftDefaultShootCount);
    int placed = 0;
    while (placed < count) {
        GiftShootType shot = chances.randomShootType(withoutTarget);
        if (shot == GiftShootType::None) break;
        if (ElementNode* target = candidates.draw([shot](const Element& element) { return suits(element, shot); })) {
            target->getElement()->getMatchInfo()->setGiftShootType(shot);
            group->addMatchingElement(target, MatchType::GiftShot);
            ++placed;
        } else {
            // Candidates only shrink, so a kind that finds no target now will find none later. It
            // is listed and the same shot is drawn again; the loop relies on randomShootType to
            // leave listed kinds out and to answer None when nothing remains.
            withoutTarget.push_back(shot);
        }
    }
    allShotsPlaced = placed == count;
    return group;
}

MatchingGroup* MatchMatrixKeyGenerator::checkMatching(TilePageLayer* layer) {
    if (!layer || !shooter || !shooter->isKeyGenerator()) return nullptr;
    bool shootsAnywhere = !shooter->getShootCfg() || shooter->getShootCfg()->getAlltargetPos().empty();
    // A key takes the place of what it hits, and nothing else brings what these two give. Where a level names the cell
    // of a pumpkin box, the key would never come if it did not land there.
    auto isSpared = [&](const Element& element) {
        return element.isTreasureHolder() || (element.isPumpkinBox() && shootsAnywhere);
    };
    auto isFit = [&](const Element& element) {
        // Being named is a condition here, not just a preference: when cells are listed and none
        // of them fits, the group stays empty rather than taking some other target.
        return element.isClearableByKeyGenerator() && !isSpared(element) && isAtRest(element) &&
               (shootsAnywhere || isNamed(*shooter, element.getTilePos()));
    };
    return shoot({*layer, *shooter, isFit}, shootCountOr(kGiftDefaultShootCount), MatchType::Key);
}

MatchingGroup* MatchMatrixPumpkin::checkMatching(TilePageLayer* layer) {
    if (!layer || !shooter || !shooter->isPumpkinBox()) return nullptr;
    const GameData& play = *layer->getGameData();
    int count = shootCountOr(kPinataDefaultShootCount2);
    // With a config count of 4 and getPumpkinNum at 2, two are shot; at 0 the result is null.
    // Without a pumpkin goal the count is not capped.
    if (play.getGoal()->getGoalItem(GoalID::Pumpkin)) count = std::min(count, play.getPumpkinNum());
    return count < 1 ? nullptr : shoot({*layer, *shooter, isGemAtRest}, count, MatchType::Pumpkin);
}
