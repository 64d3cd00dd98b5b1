/*
 * Turns the level's text for an element into its fields and back. The constructor splits off a
 * held treasure at "+", splits the rest at "|", and hands the first field to readKind, the lock to
 * readLock and the others to their own classes. readKind and writeKind share the two traits that
 * the ElementKind names for a type, and setTrait and writeTrait link each trait to its member. A
 * change to one direction needs its counterpart in the other, or saved levels read back
 * differently.
 */
#include "puzzle/model/config/element/ElementCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;
using enum ElementType;

namespace {

using Trait = ElementTrait;

// The values are the indexes of the "|" parts, so their order has to match the list in
// createCfgString.
enum Field { kKind, kInside, kLock, kShoot, kCollect, kGift, kRoad };

}

// Starts from None instead of the default Normal, so that a text without a kind gives no element
// rather than a gem without a colour.
ElementCfg::ElementCfg(std::string_view text, TilePos pos) : tilePos(pos), type(None) {
    TextParts halves(text, "+");
    // The held element is parsed by this same constructor. It gets the default position, not that
    // of its holder.
    if (halves.has(1)) treasureCfg = makeRef<ElementCfg>(halves[1], TilePos());
    TextParts fields(halves.has(0) ? halves[0] : text, "|");
    readKind(fields[kKind]);
    readLock(fields[kLock]);
    insideContainer = readPart<InsideContainer>(fields[kInside]);
    shootCfg = readPart<ElementShootCfg>(fields[kShoot]);
    collectCfg = readPart<ElementCollectCfg>(fields[kCollect]);
    giftCfg = readPart<ElementGiftCfg>(fields[kGift]);
    roadCfg = readPart<ElementRoadCfg>(fields[kRoad]);
}

void ElementCfg::readKind(std::string_view text) {
    TextParts parts(text, "_");
    if (parts.size() == 0) return;
    // A lone number is a gem's colour: "3" gives a Normal element of colour 3, while "3_" and more
    // would name type 3.
    if (parts.size() == 1) {
        type = Normal;
        return setTrait(Trait::Color, parts.intAt(0));
    }
    type = kindAt<ElementType>(parts, 0);
    const ElementKind& kind = getKind();
    // The kind's usual level and stage go in before the traits, which may then overwrite them. The
    // type has to be set by now, because getKind looks it up.
    level = kind.level;
    stage = kind.stage;
    auto [first, second] = kind.text;
    if (parts.has(1)) setTrait(first, parts.intAt(1));
    // An empty jar has no level to choose, and says how it fills instead.
    if (isJamJar() && color == ElementColor::None) {
        // The jar's second number is its hold type here, so the level has to be set by hand.
        if (parts.has(1)) level = kEmptyJamJarLevel;
        second = Trait::Hold;
    }
    if (parts.has(2)) setTrait(second, parts.intAt(2));
}

void ElementCfg::readLock(std::string_view text) {
    TextParts parts(text, "_");
    // If the check fails, the lock keeps its defaults of None and 0, which isLocked takes as
    // unlocked.
    if (!parts.has(0, 2)) return;
    lockType = kindAt<LockType>(parts, 0);
    lockLevel = parts.intAt(1);
}

void ElementCfg::setTrait(Trait trait, int value) {
    switch (trait) {
    case Trait::Nothing:
        break;
    case Trait::Color:
        color = ElementColor{value};
        break;
    case Trait::Level:
        level = value;
        break;
    case Trait::Direction:
        direction = ElementDirection{value};
        break;
    case Trait::Stage:
        stage = ElementStage{value};
        break;
    case Trait::Bomb:
        bombType = BombType{value};
        break;
    case Trait::Hold:
        holdType = HoldType{value};
        break;
    }
}

std::string ElementCfg::writeTrait(Trait trait) const {
    switch (trait) {
    case Trait::Color:
        return write(color);
    case Trait::Level:
        return write(level);
    case Trait::Direction:
        return write(direction);
    case Trait::Stage:
        return write(stage);
    case Trait::Bomb:
        return write(bombType);
    case Trait::Hold:
        return write(holdType);
    default:
        return "";
    }
}

std::string ElementCfg::writeKind() const {
    if (getKind().type == None) return "";
    if (type == Normal) return write(color);
    auto [first, second] = getKind().text;
    if (isJamJar() && color == ElementColor::None) {
        // The level is not written, since readKind sets it for a jar without a colour. Of the hold
        // types, only JamAtOnce is worth a number.
        second = holdType == HoldType::JamAtOnce ? Trait::Hold : Trait::Nothing;
    }
    // Only the big fish box and the treasure piece write their second trait; the other stages of
    // these two types drop it.
    if ((isFishBox() && !isBigFishBox()) || (isTreasure() && !isTreasurePiece())) second = Trait::Nothing;
    // The first separator stays even with nothing behind it, or the type would be read as a gem's colour.
    return piecesOrFirst(pieces(type, writeTrait(first)), writeTrait(second));
}

std::string ElementCfg::createCfgString() const {
    std::vector<std::string> fields = {
        writeKind(),
        writePart(insideContainer),
        lockType != LockType::None && lockLevel != 0 ? pieces(lockType, lockLevel) : "",
        shootCfg ? shootCfg->createCfgString(type, stage) : "",
        writePart(collectCfg),
        giftCfg && !giftCfg->isDefaultValue() ? writePart(giftCfg) : "",
    };
    // The road is the last field, so leaving it out shifts none of the others.
    if (hasRoad()) fields.push_back(roadCfg->createCfgString());
    std::string held = writePart(treasureCfg);
    return join(fields, "|") + (held.empty() ? "" : "+" + held);
}
