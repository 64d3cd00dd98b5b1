/*
 * Reads a dialogue's scene and its steps by id; the map move stays null without its text.
 */
#include "rooms/model/config/StoryDialogCfg.h"

#include "merge/model/construction/MergeBuildMapDisplayCfg.h"

StoryDialogCfg::StoryDialogCfg(ConfigRecord record)
    : scene(record.kind<DialogScene>("ID")), steps(ConfigRecord::byID<DialogStepCfg>(record.records("Ss"))) {
    if (record.hasText("MD")) mapDisplay = makeRef<MergeBuildMapDisplayCfg>(record.text("MD"));
}

// Defined here because the header only declares MergeBuildMapDisplayCfg.
StoryDialogCfg::~StoryDialogCfg() = default;
