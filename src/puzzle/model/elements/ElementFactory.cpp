/*
 * Makes an element of the class that its type needs, so that the right overrides for hits, copies
 * and clears are in place. Creation by position and creation by config share one switch, while
 * gift shots bypass it and are plain elements.
 */
#include "puzzle/model/elements/ElementFactory.h"

#include "puzzle/model/elements/ElementBomb.h"
#include "puzzle/model/elements/ElementDoghouse.h"
#include "puzzle/model/elements/ElementDrinkMachine.h"
#include "puzzle/model/elements/ElementFishBox.h"
#include "puzzle/model/elements/ElementGenerator.h"
#include "puzzle/model/elements/ElementPinata.h"
#include "puzzle/model/elements/ElementPotion.h"
#include "puzzle/model/elements/ElementPufferfish.h"
#include "puzzle/model/elements/ElementPumpkin.h"
#include "puzzle/model/elements/ElementRing.h"
#include "puzzle/model/elements/ElementWeeder.h"

namespace {

// A template, so that one switch serves both a position and a config. Weeder and Treasure share a
// class, and a type without a case becomes a plain Element. A new subclass needs its case here, or
// its overrides are not used.
template <class Source> Element* makeClassOf(ElementType type, Source source) {
    switch (type) {
    case ElementType::Bomb:
        return makeValue<ElementBomb>(source);
    case ElementType::Doghouse:
        return makeValue<ElementDoghouse>(source);
    case ElementType::Potion:
        return makeValue<ElementPotion>(source);
    case ElementType::Generator:
        return makeValue<ElementGenerator>(source);
    case ElementType::Ring:
        return makeValue<ElementRing>(source);
    case ElementType::Weeder:
    case ElementType::Treasure:
        return makeValue<ElementWeeder>(source);
    case ElementType::Pinata:
        return makeValue<ElementPinata>(source);
    case ElementType::FishBox:
        return makeValue<ElementFishBox>(source);
    case ElementType::Pumpkin:
        return makeValue<ElementPumpkin>(source);
    case ElementType::Pufferfish:
        return makeValue<ElementPufferfish>(source);
    case ElementType::DrinkMachine:
        return makeValue<ElementDrinkMachine>(source);
    default:
        return makeValue<Element>(source);
    }
}

}

Element* ElementFactory::createElement(ElementType type, TilePos pos) {
    Element* element = makeClassOf(type, pos);
    // A position does not tell the constructor the type, so it is set afterwards; a config brings
    // its own.
    element->setType(type);
    return element;
}

// The config must not be null, since its type is read first.
Element* ElementFactory::createElement(const ElementCfg* cfg) { return makeClassOf(cfg->getType(), cfg); }

Element* ElementFactory::createElement(GiftShootType shot) {
    Element* element = makeValue<Element>();
    if (shot >= GiftShootType::BombSingle && shot <= GiftShootType::BombRainbow) {
        element->setType(ElementType::Bomb);
        // The number is carried over unchanged, so the bomb shots must keep the same values as
        // their BombType counterparts.
        element->setBombType(static_cast<BombType>(shot));
    } else if (shot == GiftShootType::Vase1 || shot == GiftShootType::Vase2) {
        element->setType(ElementType::Vase);
        element->setLevel(shot == GiftShootType::Vase1 ? 1 : 2);
    }
    return element;
}
