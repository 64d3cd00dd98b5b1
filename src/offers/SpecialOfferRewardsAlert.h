#pragma once

#include "ui/dialogs/Dialog.h"

class IAPProduct;
class IAPTransaction;
class MergeBubbleItem;
class Reward;
class RewardNode;

// Shows what an offer has delivered, and at a tap flies it to the counters. It grants nothing: its opener has done
// that, and has held the counters until their rewards land.
class SpecialOfferRewardsAlert : public Dialog {
public:
    static SpecialOfferRewardsAlert* create(IAPTransaction* granted) { return make<SpecialOfferRewardsAlert>(granted); }
    // For what comes free with a product.
    static SpecialOfferRewardsAlert* create(IAPProduct* product, const RefVector<Reward>& rewards) {
        return make<SpecialOfferRewardsAlert>(product, rewards);
    }
    SpecialOfferRewardsAlert();
    ~SpecialOfferRewardsAlert() override;

    using Dialog::init;
    bool init(IAPTransaction* granted);
    bool init(IAPProduct* of, const RefVector<Reward>& rewards);

    // For every merge item as it lands, and once when all has landed.
    std::function<void(SpecialOfferRewardsAlert*, MergeBubbleItem*)> claimMergeItemCallback;
    std::function<void(SpecialOfferRewardsAlert*)> claimAllRewardsCallback;

    // Null for what came free.
    IAPTransaction* getTransaction() const { return transaction; }
    void setNeedNotifyShowItems(bool need) { needNotifyShowItems = need; }

    void close() override;
    bool onTouchBegan(Touch*, Event*) override { return !allRewardsClaimed; }
    void onTouchEnded(Touch*, Event*) override { close(); }
    void loadResources() override;

private:
    bool initTitle(const char* key, float y);
    void initRewards(const RefVector<Reward>& rewards, float raise);
    int addAvatarKits();
    RewardNode* createNode(Reward* reward, bool isAlone) const;
    bool isThanksgivingPack() const;

    void playEntrance() override;
    void playExit() override;
    float flyCoinPile(RewardNode* node);
    float flyMoney(RewardNode* node);
    void didCollectReward(Reward* reward);
    void didClaimAllRewards();

    RefPtr<IAPTransaction> transaction;
    RefPtr<IAPProduct> product;
    int quantity = 1;
    // Avatars and their frames come first.
    RefVector<RewardNode> rewardNodes;
    Node* titleLabel = nullptr;
    Node* subtitleLabel = nullptr;
    Node* lightAnimation = nullptr;
    Node* tapLabel = nullptr;

    bool bringsMergeItems = false;
    bool allRewardsClaimed = false;
    bool needNotifyShowItems = true;
};
