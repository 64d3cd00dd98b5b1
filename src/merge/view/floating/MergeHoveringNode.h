#pragma once

#include "merge/view/MergeTouchNode.h"

// Something that hovers over the map, holds still under a finger and can be dragged.
class MergeHoveringNode : public MergeTouchNode {
public:
    enum class Status : int {
        Normal,
        Touched,
        // Its dialog stands.
        Open,
        // Bought, claimed or expired, and about to be removed.
        Finished,
        // A flower on its way to a tile.
        Collected = Open,
    };

    Status getStatus() const { return status; }
    void setStatus(Status value) { status = value; }
    bool isTaken() const { return status == Status::Open || status == Status::Finished; }
    void changeToOpenStatus() { holdStill(Status::Open); }
    void changeToNormalStatus();
    void runFloatingAction();
    void stopFloatingAction();

    bool isActiveForTap() const override { return !isTaken(); }
    bool isActiveForDrag() const override { return isActiveForTap(); }
    void tapBegin() override { holdStill(Status::Touched); }
    void tapCancelled() override { changeToNormalStatus(); }
    void endDragging() override { changeToNormalStatus(); }

protected:
    // Both in the lengths of the layout.
    void initHovering(const Size& size, float height);

    // As large as the node, and what really moves.
    Node* body = nullptr;

private:
    void holdStill(Status reason);

    Status status = Status::Normal;
    float rise = 0;
};
