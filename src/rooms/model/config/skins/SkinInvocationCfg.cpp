/*
 * Turns the flat part lists of a skin's record into lists and maps of how it appears. Every list
 * is walked in groups of a fixed size: single ids, pairs for actions and locks, fours for extra
 * steps.
 */
#include "rooms/model/config/skins/SkinInvocationCfg.h"

namespace {
// Calls with the index at which each whole group of so many parts begins.
template <class Function> void forEachGroup(const TextParts& parts, std::size_t size, Function function) {
    for (std::size_t i = 0; i < parts.size(); i += size) {
        // An incomplete group at the end is dropped: five parts taken in pairs give the indexes 0
        // and 2, and the fifth part is ignored.
        if (parts.has(i, size)) function(i);
    }
}

std::vector<int> itemIDs(const TextParts& parts) {
    std::vector<int> ids;
    forEachGroup(parts, 1, [&](std::size_t i) { ids.push_back(parts.intAt(i)); });
    return ids;
}
}

SkinInvocationCfg::SkinInvocationCfg(ConfigRecord record)
    : displayID(record.kind<SkinDisplayID>("DisplayType")),
      completeSprites(itemIDs(record.parts("Complete"))),
      idleLoopSpines(itemIDs(record.parts("IdleLoop"))),
      hideNewSkin(record.flag("Hide")),
      directNewSkin(record.flag("Direct")) {
    TextParts actions = record.parts("Actions");
    forEachGroup(actions, 2, [&](std::size_t i) {
        // The map sorts by item id, so the written order needs its own list: 7, 1, 3, 2 gives item
        // 7 action 1 and item 3 action 2, played as 7, then 3. For an item named twice, emplace
        // keeps the first action.
        spriteActions.emplace(actions.intAt(i), static_cast<StorySpriteAction>(actions.intAt(i + 1)));
        spriteActionIndex.push_back(actions.intAt(i));
    });

    TextParts locks = record.parts("LockActions");
    forEachGroup(locks, 2, [&](std::size_t i) { lockActions.emplace(locks.intAt(i), locks.intAt(i + 1)); });

    TextParts steps = record.parts("ExtraStep");
    forEachGroup(steps, 4, [&](std::size_t i) {
        extraSteps.append(
            makeRef<ExtraStepCfg>(steps.intAt(i), steps.intAt(i + 1), steps.floatAt(i + 2), steps.boolAt(i + 3)));
    });
}
