#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class GameData;
class SideFigure;

// Tells that the one try at a one-shot level is over. Every way out is the same; the opener waits for the dismissal.
class OneShotFailAlert : public AlertTouchBase {
public:
    // Null without a play.
    static OneShotFailAlert* create(GameData* play) { return make<OneShotFailAlert>(play); }

    using AlertTouchBase::init;
    bool init(GameData* play);

    void close() override { dismiss(); }

private:
    void playEntrance() override;
    void playExit() override;

    SideFigure* girl = nullptr;
};
