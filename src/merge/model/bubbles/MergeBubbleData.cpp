/*
 * Owns the bubbles and airships of one map and saves them in a file chosen by the map's number.
 * The main and experience bubbles are made when first asked for, so code that only looks, such as
 * saving and counting, goes to the members and has to allow for null. Ships are added by
 * createAirship, marked by completeTransaction when their product is bought, and dropped by
 * updateMapAirships once they are no longer on offer.
 */
#include "merge/model/bubbles/MergeBubbleData.h"

#include "app/purchase/IAPTransaction.h"
#include "data/saves/FileConfig.h"
#include "merge/model/MergeCfg.h"
#include "merge/model/SavedParts.h"
#include "merge/model/items/MergeItemCfg.h"

using ShipType = MergeAirship::ShipType;

MergeBubble* MergeBubbleData::getMainBubble() {
    if (!mainBubble) mainBubble = makeRef<MergeBubble>();
    return mainBubble;
}

MergeExpBubble* MergeBubbleData::getExpBubble() {
    if (!expBubble) expBubble = makeRef<MergeExpBubble>();
    return expBubble;
}

void MergeBubbleData::addMapBubble(MergeBubble* bubble, bool unique) {
    if (!bubble || (unique && mapBubbles.contains(bubble))) return;
    mapBubbles.append(bubble);
    dataChanged();
}

void MergeBubbleData::removeMapBubble(const MergeBubble* bubble) {
    if (mapBubbles.remove(bubble)) dataChanged();
}

MergeItemGroupNum* MergeBubbleData::getItemGroupNum(MergeItemID id) {
    // The sum is worked out anew on each call. It has to start from 0, or the numbers of an
    // earlier call would be added again.
    MergeItemGroupNum* sum = counts.of(id);
    sum->resetNum();
    // Read through the member, since getMainBubble() would create a bubble just to count nothing
    // in it.
    if (mainBubble) sum->addNum(mainBubble->getItemGroupNum(id));
    for (MergeBubble* bubble : mapBubbles) sum->addNum(bubble->getItemGroupNum(id));
    return sum;
}

bool MergeBubbleData::isExistAirship(const MergeItemCfg* cargo, ShipType type) const {
    // A diamond ship needs a cargo here too, although its kind is not compared.
    if (type == ShipType::None || !cargo) return false;
    return std::ranges::any_of(airships, [&](const MergeAirship* ship) {
        return ship->getShipType() == type && ship->isOnOffer() &&
               (type == ShipType::Diamond || ship->getItemID() == cargo->getItemID());
    });
}

MergeAirship* MergeBubbleData::createAirship(ShipType type, MergeItemCfg* cargo, const Vec2& position) {
    if (type == ShipType::None || !cargo) return nullptr;
    // The type only picks the cargo; the ship itself is made from the cargo alone.
    if (type == ShipType::Diamond) cargo = MergeCfg::current()->getMaxLevelItemCfg(MergeItemID::Diamond);
    // Checked again, because the lookup above may have replaced the cargo with null.
    if (!cargo) return nullptr;
    const auto ship = makeRef<MergeAirship>(mark, cargo);
    ship->setPosition(position);
    airships.append(ship);
    dataChanged();
    return ship;
}

void MergeBubbleData::removeMapAirship(const MergeAirship* airship) {
    if (airships.remove(airship)) dataChanged();
}

void MergeBubbleData::updateMapAirships() {
    // Walks the copy that getMapAirships() returns, as removeMapAirship() changes the list itself.
    for (const MergeAirship* ship : getMapAirships()) {
        if (!ship->isOnOffer()) removeMapAirship(ship);
    }
}

void MergeBubbleData::completeTransaction(const IAPTransaction* transaction) {
    const IAPProductCfg* product = transaction ? transaction->getProductCfg() : nullptr;
    if (!product || !product->isSpecialMergeDiamond()) return;
    // Marks each diamond ship that sells this product, not just the first one found.
    for (MergeAirship* ship : airships) {
        if (ship->getShipType() == ShipType::Diamond && ship->getProductID() == transaction->getProductID())
            ship->setIsPurchased();
    }
}

bool MergeBubbleData::isCoderNeed() const {
    return SaveRoot::isCoderNeed() || haveChanges(mainBubble, expBubble, mapBubbles);
}

void MergeBubbleData::coderCompleted() {
    SaveRoot::coderCompleted();
    markSaved(mainBubble, expBubble, mapBubbles);
}

SaveFile MergeBubbleData::getSaveFile() const {
    return {FileConfig::getMergeBubbleFilePath(mapID), FileConfig::getMergeBubbleFilePathBackup(mapID)};
}

void MergeBubbleData::describe(SavedFields& fields) {
    const auto holdsSomething = [](const auto& bubble) { return !bubble.isEmpty(); };
    // When reading, the bubble is still null or empty, so the test would skip what the file holds.
    // When writing, it leaves out a bubble without contents, and its position with it.
    if (fields.isReading() || anyPart(mainBubble, holdsSomething)) fields.optional("0", mainBubble);
    if (fields.isReading() || anyPart(expBubble, holdsSomething)) fields.optional("1", expBubble);
    describeListWhere(fields, "2", mapBubbles, holdsSomething);
    // This flag is saved as a number.
    int tapped = mainTapped;
    fields.field("3", tapped);
    mainTapped = tapped != 0;
    fields.list("4", airships, mark);
}
