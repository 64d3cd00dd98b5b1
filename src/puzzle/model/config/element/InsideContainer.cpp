/*
 * Keeps items under the key of their position, so a position holds one item at most. Text, copies
 * and edits all go through that map. Lookups and random picks filter it with isSomething, so an
 * item can be stored and still not be found by them.
 */
#include "puzzle/model/config/element/InsideContainer.h"

#include "puzzle/model/Draw.h"
#include "puzzle/model/config/CfgText.h"

namespace {

bool isSomething(const InsideElement* item) {
    return item && (item->getInsideType() != InsideElementType::Colored || item->getColor() != ElementColor::None);
}

}

InsideContainer::InsideContainer(std::string_view text) {
    for (const std::string& item : TextParts(text, "#")) setInsideElement(makeRef<InsideElement>(item));
}

InsideContainer::InsideContainer(const InsideContainer& other) : Ref() {
    // Each item is cloned, since copying the map's references would let a change to one container
    // show in the other.
    for (const auto& [key, item] : other.insideElements) insideElements.set(key, makeRef<InsideElement>(*item));
}

std::string InsideContainer::createCfgString() const {
    std::vector<std::string> texts;
    for (const auto& [key, item] : insideElements) {
        // Empty items are left out, so the text can name fewer items than getSize counts.
        if (!item->isEmpty()) texts.push_back(item->createCfgString());
    }
    return CfgText::join(texts, "#");
}

InsideElement* InsideContainer::getInsideElementAt(TilePos offset) const {
    InsideElement* item = insideElements.get(offset.getKey());
    return isSomething(item) ? item : nullptr;
}

InsideElement* InsideContainer::randomInsideElement() const {
    std::vector<InsideElement*> items;
    for (const auto& [key, item] : insideElements) {
        if (isSomething(item)) items.push_back(item);
    }
    // Null when no item passes the filter, so callers have to check the result.
    return items.empty() ? nullptr : randomOf(items);
}

void InsideContainer::setInsideElement(InsideElement* item) {
    if (item) insideElements.set(item->getPosKey(), item);
}

void InsideContainer::removeInsideElement(const InsideElement* item) {
    // Erases by position, not by identity: whichever item stands at that position goes, even if it
    // is another object.
    if (item) insideElements.erase(item->getPosKey());
}
