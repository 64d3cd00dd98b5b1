#pragma once

#include "engine/scene/Node.h"
#include "merge/view/tips/MergeUIButtonTag.h"

class MergeAreaCloudLayer;
class MergeBuildHammerNode;
class MergeBuildTipAlert;
class MergeItemNode;
class MergeMapData;
class MergeTile;
class MergeTileNode;
class MergeTipAlertBase;

// Holds the tips over the merge map, one at a time: a new one sends the last away.
class MergeMapUILayer : public Node {
public:
    using ButtonTag = MergeUIButtonTag;

    static MergeMapUILayer* create(MergeMapData* map) { return make<MergeMapUILayer>(map); }
    MergeMapUILayer();
    ~MergeMapUILayer() override;
    using Node::init;
    bool init(MergeMapData* map);

    // The object is the tip's item or tile, or the build tip itself.
    std::function<void(ButtonTag, Ref*)> buttonCallback;
    // With the middle of a build tip, which has to be brought into view.
    std::function<void(const Vec2&)> displayToBuildCallback;
    std::function<void(MergeBuildTipAlert*)> buildTipDismissedCallback;

    bool isDisplayingTipAlert() const;
    void dismissAllTipAlerts();

    // Asked for again, these two close.
    void switchToHealTipAlert(MergeTile* tile, const Vec2& position, int shownHeal, int maxHeal);
    void switchToCloudDetailTipAlert(const MergeAreaCloudLayer* clouds);
    void switchToLongTapTipAlert(const MergeItemNode* node);
    void switchToBuildTipAlert(const MergeBuildHammerNode* hammer);
    // Experience has arrived. A tip with nothing left to tell closes.
    void updateHealTipAlert(const MergeTileNode* tileNode);
    void updateCloudDetailTipAlert();

private:
    template <class Tip> Tip* currentAs() const;
    void switchTo(MergeTipAlertBase* tip, const Vec2& position);
    void closeIfShown();
    void tipAlertDidDismiss(MergeTipAlertBase* tip);

    RefPtr<MergeMapData> mapData;
    // A tip stays the current one until it has gone.
    RefPtr<MergeTipAlertBase> current;
};
