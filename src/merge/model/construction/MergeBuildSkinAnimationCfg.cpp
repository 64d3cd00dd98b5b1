/*
 * Turns two flat lists of a config entry into sprite actions, taken in pairs, and extra steps,
 * taken in fours. A group that is cut short is skipped.
 */
#include "merge/model/construction/MergeBuildSkinAnimationCfg.h"

#include "data/config/ConfigRecord.h"

using namespace quarn2d;

MergeBuildSkinAnimationCfg::MergeBuildSkinAnimationCfg(const QNDictionary* entry) {
    const ConfigRecord record(entry);
    displayID = record.kind<SkinDisplayID>("DisplayType");

    const TextParts pairs = record.parts("Actions");
    for (std::size_t i = 0; i < pairs.size(); i += 2) {
        if (!pairs.has(i, 2)) continue;
        actionOrder.push_back(pairs.intAt(i));
        // The numbers 5, 1, 7, 2 give item 5 action 1 and item 7 action 2. If an item comes twice,
        // its first action stays, but the order lists it twice.
        actions.emplace(pairs.intAt(i), StorySpriteAction{pairs.intAt(i + 1)});
    }

    const TextParts steps = record.parts("ExtraStep");
    for (std::size_t i = 0; i < steps.size(); i += 4) {
        if (!steps.has(i, 4)) continue;
        extraSteps.append(makeRef<MergeBuildExtraStepCfg>(steps.intAt(i), steps.intAt(i + 1), steps.intAt(i + 2),
                                                          steps.floatAt(i + 3)));
    }
}
