#pragma once

#include "ui/dialogs/AlertBase.h"

// Automatic chooses between the other two.
enum class ComingSoonTag { Automatic, ComingSoon, NewVersion };

// For a player who has won the last level: more are coming, or an update brings them.
class ComingSoonAlert : public AlertBase {
public:
    static ComingSoonAlert* create(ComingSoonTag tag = ComingSoonTag::Automatic) { return make<ComingSoonAlert>(tag); }
    using AlertBase::init;
    bool init(ComingSoonTag tag);

    void close() override;

private:
    void updateAction();
};
