/*
 * Saves whether the single-tap hint was shown, and allows it on levels 5 to 90 and from 92 on.
 */
#include "data/player/progress/GuideData.h"

#include "data/saves/SavedFields.h"

namespace {

constexpr int kFirstLevelWithHint = 5;
constexpr int kLevelWithoutHint = 91;

}

void GuideData::describe(SavedFields& fields) { fields.field("a", singleTapShown); }

bool GuideData::canHintSingleTapLevelID(int levelID) {
    return levelID >= kFirstLevelWithHint && levelID != kLevelWithoutHint;
}
