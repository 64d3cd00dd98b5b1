/*
 * Picks the view for an element by its type's look entry, with BoxNode as the fallback.
 */
#include "puzzle/view/elements/ElementNodeFactory.h"

#include "puzzle/view/boxes/BoxNode.h"

ElementNode* ElementNodeFactory::createElement(Element* element) {
    if (!element) return nullptr;
    const ElementLook& look = ElementLook::of(element->getType());
    return look.view ? look.view(element) : BoxNode::create(element);
}
