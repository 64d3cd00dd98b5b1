#pragma once

#include "ui/dialogs/AlertTouchBase.h"

// Tells whether the store had earlier purchases to give back.
class RestoreAlert : public AlertTouchBase {
public:
    static RestoreAlert* create(bool success) { return make<RestoreAlert>(success); }

    using AlertTouchBase::init;
    bool init(bool success);
    void close() override { leave(); }
};
