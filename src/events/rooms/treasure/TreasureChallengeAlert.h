#pragma once

#include "ui/dialogs/AlertBase.h"

// Tells of the treasure challenge: that the player may join it, that it runs, or that it is over.
class TreasureChallengeAlert : public AlertBase {
public:
    static TreasureChallengeAlert* create() { return make<TreasureChallengeAlert>(); }
    bool init() override;

    // Not called once the season is over.
    std::function<void()> playCallback;

    void close() override { leave(Bar::ShownAfter); }
    void didShow() override;

private:
    enum class Status { Play, Open, Continue };

    static Status findStatus();
    void updateStatus(float);
    void reloadStatus();
    void playAction();

    Status status = Status::Play;
    LabelExt* hintLabel = nullptr;
    LabelExt* buttonLabel = nullptr;
};
