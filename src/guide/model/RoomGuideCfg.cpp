/*
 * Takes the step with the highest key as the last; without steps the answer is false.
 */
#include "guide/model/RoomGuideCfg.h"

#include <algorithm>

bool RoomGuideCfg::isLastStepNeedChangeScene() const {
    auto last = std::ranges::max_element(steps, {}, [](const auto& entry) { return entry.first; });
    return last != steps.end() && last->second->needChangeScene();
}
