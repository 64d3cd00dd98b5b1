#include "puzzle/view/elements/ElementNodeFactory.h"

#include "puzzle/view/boxes/GiftNode.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/boxes/LanternNode.h"
#include "puzzle/view/boxes/PearlBoxNode.h"
#include "puzzle/view/boxes/PufferfishNode.h"
#include "puzzle/view/boxes/SafeNode.h"
#include "puzzle/view/containers/BombBoxNode.h"
#include "puzzle/view/containers/BookcaseNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/containers/DoghouseNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/containers/JamJarNode.h"
#include "puzzle/view/containers/PotionNode.h"
#include "puzzle/view/containers/ToasterNode.h"
#include "puzzle/view/elements/BombNode.h"
#include "puzzle/view/elements/BowKnotNode.h"
#include "puzzle/view/elements/RingNode.h"
#include "puzzle/view/elements/SwanNode.h"
#include "puzzle/view/machines/GeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "puzzle/view/machines/TreasureNode.h"
#include "puzzle/view/machines/WeederNode.h"

ElementNode* ElementNodeFactory::createElement(Element* element) {
    if (!element) return nullptr;
    switch (element->getType()) {
        using enum ElementType;
    case Bomb:
        return BombNode::create(element);
    case Box:
    case Vase:
    case Artwork:
    case PocketWatch:
    case ColorBox:
    case Flower:
    case CarpetRolls:
    case SingleBox:
        return BoxNode::create(element);
    case Doghouse:
        return DoghouseNode::create(element);
    case Toaster:
        return ToasterNode::create(element);
    case Potion:
        return PotionNode::create(element);
    case Swan:
        return SwanNode::create(element);
    case PearlBox:
        return PearlBoxNode::create(element);
    case Generator:
        return GeneratorNode::create(element);
    case Ring:
        return RingNode::create(element);
    case Bookcase:
        return BookcaseNode::create(element);
    case Lantern:
        return LanternNode::create(element);
    case Weeder:
        return WeederNode::create(element);
    case Gift:
        return GiftNode::create(element);
    case Pinata:
        return PinataNode::create(element);
    case BowKnot:
        return BowKnotNode::create(element);
    case JamJar:
        return JamJarNode::create(element);
    case BombBox:
        return BombBoxNode::create(element);
    case CanBox:
        return CanBoxNode::create(element);
    case KeyGenerator:
        return KeyGeneratorNode::create(element);
    case FishBox:
        return FishBoxNode::create(element);
    case Pumpkin:
        return PumpkinNode::create(element);
    case Treasure:
        return TreasureNode::create(element);
    case Safe:
        return SafeNode::create(element);
    case Pufferfish:
        return PufferfishNode::create(element);
    case DrinkMachine:
        return DrinkMachineNode::create(element);
    default:
        return ElementNode::create(element);
    }
}
