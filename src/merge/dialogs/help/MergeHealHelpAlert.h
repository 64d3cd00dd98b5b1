#pragma once

#include "merge/dialogs/help/MergeHelpAlert.h"

// How merging heals the land and drives the clouds away.
class MergeHealHelpAlert : public MergeHelpAlert {
public:
    static MergeHealHelpAlert* create() { return make<MergeHealHelpAlert>(); }
    bool init() override;
};
