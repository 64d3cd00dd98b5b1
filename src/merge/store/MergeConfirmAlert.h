#pragma once

#include "ui/dialogs/AlertBase.h"

// Asks whether the merge store is to be refreshed for coins. It spends none: the store reads the answer once it has
// gone.
class MergeConfirmAlert : public AlertBase {
public:
    enum class ButtonTag { None, Confirm };

    static MergeConfirmAlert* create() { return make<MergeConfirmAlert>(); }

    bool init() override;

    ButtonTag getButtonTag() const { return buttonTag; }

    void close() override { leave(); }

private:
    void confirmAction();

    ButtonTag buttonTag = ButtonTag::None;
};
