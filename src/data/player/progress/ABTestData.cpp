/*
 * Assigns the player to test groups and keeps them in saved fields. A getter that finds NotDrawn
 * decides the group first, so later calls return the stored one without another draw. Random draws
 * are reported to the analytics, while a one-shot group fixed by the remote configuration is
 * stored without a report.
 */
#include "data/player/progress/ABTestData.h"

#include "app/analytics/FirebaseConfig.h"
#include "app/analytics/TAManager.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNRandom.h"

using namespace quarn2d;

namespace {

// What the remote configuration can ask for; anything else turns the test off.
enum class OneShotTest { Draw = 1, Everyone = 2 };

}

void ABTestData::describe(SavedFields& fields) {
    fields.field("1", tag, ABTestTag::NotDrawn);
    fields.field("2", level, ABTestLevel::NotDrawn);
    fields.field("3", event, ABTestTag::NotDrawn);
    fields.field("a", newGiftEnabled, true);
    fields.field("b", puzzleBG, ABTestTag::StandardPuzzleBG);
    fields.field("c", extraPlayOn);
}

// The event keeps its old value too, so getABTestEvent finds it decided and such a player is not
// drawn for the one-shot test.
void ABTestData::didRead() {
    // That test once had the place of the event's, and its players keep their extra moves.
    if (event == ABTestTag::ExtraPlayOn) extraPlayOn = event;
}

ABTestTag ABTestData::getTag() {
    if (tag == ABTestTag::NotDrawn) decideTagForMergeTask();
    return tag;
}

void ABTestData::decideTagForMergeTask() {
    // Stored before the report, which passes on the member.
    resetTag(QNRandom::randomBool() ? ABTestTag::MergeTasksOff : ABTestTag::MergeTasksOn);
    TAManager::abTestStart(tag);
}

ABTestLevel ABTestData::getABLevel() {
    if (level == ABTestLevel::NotDrawn) {
        resetABTestLevel(QNRandom::randomBool() ? ABTestLevel::PlanA : ABTestLevel::PlanB);
        TAManager::abTestLevel(level);
    }
    return level;
}

ABTestTag ABTestData::getABTestEvent() {
    if (event == ABTestTag::NotDrawn) decideTagForOneShot();
    return event;
}

void ABTestData::decideTagForOneShot() {
    // A number without a case, such as 0 or 7, ends in the default. None is then stored, so this
    // player is not drawn later if the test is turned on.
    switch (static_cast<OneShotTest>(FirebaseConfig::getABTestOneShot())) {
    case OneShotTest::Draw:
        resetABTestEvent(QNRandom::randomBool() ? ABTestTag::OneShotOff : ABTestTag::OneShotOn);
        return TAManager::abTestEvent(event);
    case OneShotTest::Everyone:
        return resetABTestEvent(ABTestTag::OneShotOn);
    default:
        return resetABTestEvent(ABTestTag::None);
    }
}
