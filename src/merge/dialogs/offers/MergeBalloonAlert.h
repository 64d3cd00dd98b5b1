#pragma once

#include "merge/view/floating/MergeBalloonNode.h"
#include "ui/dialogs/AlertTouchBase.h"

class MergeBalloonButton;
class VideoFlow;

// Offers the items of a balloon for a video. A video that is watched leaves the balloon's node Finished, and the map
// then removes it.
class MergeBalloonAlert : public AlertTouchBase {
public:
    static MergeBalloonAlert* create(MergeBalloonNode* node) { return make<MergeBalloonAlert>(node); }
    using AlertTouchBase::init;
    // False without a node.
    bool init(MergeBalloonNode* tapped);

    MergeBalloonNode* getBalloonNode() const { return node; }

    // Not while a video runs.
    void close() override { leave(Bar::ShownAfter); }

private:
    // Null when the balloon has nothing to give.
    Reward* getReward() const;
    void addPanel();
    void buttonAction();
    void rewardWithAdVideoCompleted();

    RefPtr<MergeBalloonNode> node;
    MergeBalloonButton* videoButton = nullptr;
    VideoFlow* video = nullptr;
};
