/*
 * A help page whose init() hands its own content to the base class.
 */
#pragma once

#include "merge/dialogs/help/MergeHelpAlert.h"

// How stars become buildings.
class MergeBuildHelpAlert : public MergeHelpAlert {
public:
    static MergeBuildHelpAlert* create() { return make<MergeBuildHelpAlert>(); }
    bool init() override;
};
