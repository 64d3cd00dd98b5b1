#pragma once

#include "engine/scene/Node.h"
#include "merge/view/Presence.h"

class MergeHealGauge;
class MergeTile;

// The gauge that pops up over a tile when heal experience arrives, counts up and goes again.
class MergeHealProgressBar : public Node {
public:
    static MergeHealProgressBar* create(const MergeTile* tile, int shownHeal, int maxHeal) {
        return make<MergeHealProgressBar>(tile, shownHeal, maxHeal);
    }
    using Node::init;
    bool init(const MergeTile* tile, int shownHeal, int maxHeal);

    // It stays in its parent, hidden, and may be shown again.
    std::function<void(MergeHealProgressBar*)> dismissedCallback;

    void showAndUpdateProgressTo(int target);
    bool isDisplayHealed() const;
    int getTileKey() const { return tileKey; }

private:
    void popIn();
    void checkDismiss();

    int tileKey = 0;
    MergeHealGauge* gauge = nullptr;
    Presence presence = Presence::Gone;
};
