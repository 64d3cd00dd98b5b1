#include "puzzle/model/config/element/ElementCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;
using enum ElementType;

// What a number behind the type stands for.
enum class ElementCfg::Trait { Nothing, Color, Level, Direction, Stage, Bomb, Hold };

namespace {

using Trait = ElementCfg::Trait;

enum Field { kKind, kInside, kLock, kShoot, kCollect, kGift, kRoad };

// How a type is written, and what it has that its text does not say.
struct Form {
    ElementType type;
    Trait first = Trait::Nothing;
    Trait second = Trait::Nothing;
    int level = 1;
    ElementStage stage = ElementStage::None;
};

constexpr Form kForms[] = {
    {Normal, Trait::Color},
    {Bomb, Trait::Bomb},
    {Box, Trait::Level},
    {Vase, Trait::Level},
    {Doghouse, Trait::Hold, Trait::Level},
    {Potion, Trait::Color},
    {Artwork, Trait::Level},
    {PearlBox, Trait::Hold, Trait::Level},
    {.type = Generator, .first = Trait::Color, .level = 3},
    {Ring, Trait::Hold},
    {.type = Bookcase, .level = 10},
    {PocketWatch, Trait::Level},
    {ColorBox, Trait::Color, Trait::Level},
    {Flower, Trait::Level},
    {Lantern, Trait::Color, Trait::Level},
    {Weeder, Trait::Color, Trait::Direction},
    {Gift, Trait::Level},
    {Pinata, Trait::Stage, Trait::Level},
    {BowKnot, Trait::Level},
    {JamJar, Trait::Color, Trait::Level},
    {KeyGenerator, Trait::Level},
    {CarpetRolls, Trait::Level},
    {FishBox, Trait::Stage, Trait::Level},
    {SingleBox, Trait::Color, Trait::Level},
    {.type = Pumpkin, .level = 3, .stage = ElementStage::PumpkinBox},
    {Treasure, Trait::Stage, Trait::Color},
    {Safe, Trait::Level},
    {Pufferfish, Trait::Level},
    {.type = DrinkMachine, .first = Trait::Color, .level = 2, .stage = ElementStage::FirstCup},
};

Form formOf(ElementType type) {
    auto form = std::ranges::find(kForms, type, &Form::type);
    return form == std::end(kForms) ? Form{type} : *form;
}

}

ElementCfg::ElementCfg(std::string_view text, TilePos pos) : tilePos(pos), type(None) {
    TextParts halves(text, "+");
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
    if (parts.size() == 1) {
        type = Normal;
        return setTrait(Trait::Color, parts.intAt(0));
    }
    type = kindAt<ElementType>(parts, 0);
    Form form = formOf(type);
    level = form.level;
    stage = form.stage;
    if (parts.has(1)) setTrait(form.first, parts.intAt(1));
    // An empty jar has no level to choose, and says how it fills instead.
    if (isJamJar() && color == ElementColor::None) {
        if (parts.has(1)) level = kEmptyJamJarLevel;
        form.second = Trait::Hold;
    }
    if (parts.has(2)) setTrait(form.second, parts.intAt(2));
}

void ElementCfg::readLock(std::string_view text) {
    TextParts parts(text, "_");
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
    if (type < Normal || type > DrinkMachine) return "";
    if (type == Normal) return write(color);
    Form form = formOf(type);
    if (isJamJar() && color == ElementColor::None) {
        form.second = holdType == HoldType::JamAtOnce ? Trait::Hold : Trait::Nothing;
    }
    if ((isFishBox() && !isBigFishBox()) || (isTreasure() && !isTreasurePiece())) form.second = Trait::Nothing;
    // The first separator stays even with nothing behind it, or the type would be read as a gem's colour.
    return piecesOrFirst(pieces(type, writeTrait(form.first)), writeTrait(form.second));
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
    if (hasRoad()) fields.push_back(roadCfg->createCfgString());
    std::string held = writePart(treasureCfg);
    return join(fields, "|") + (held.empty() ? "" : "+" + held);
}
