/*
 * Builds the frame name of a piggy from its stage and fullness, and turns a stage into a table
 * index.
 */
#include "store/piggy/PiggyPicture.h"

#include "data/offers/PiggyBankItemConfig.h"
#include "ui/words/Pictures.h"

Sprite* piggyPicture(int stage, bool isFull) {
    // Stage 2 when full gives "Piggy2_2.png"; the stage is not checked here.
    return frame("PiggyBankCommon/Piggy" + std::to_string(stage) + (isFull ? "_2.png" : "_1.png"));
}

int piggyIndexOf(int stage) {
    const bool isKnown = stage >= PiggyBankItemConfig::kFirstStage && stage <= PiggyBankItemConfig::kLastStage;
    return isKnown ? stage - PiggyBankItemConfig::kFirstStage : 0;
}
