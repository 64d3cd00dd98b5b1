#pragma once

#include "ui/dialogs/Dialog.h"

#include <optional>

class IAPTransaction;
class Reward;
class RewardNode;
class UISpineAnimation;

// Hands out the coins of the gold pass. The day's coins are in a card, which the first tap breaks; the second flies
// them to their counter. A purchase shows what came at once, and then turns into the day's claim if that is open.
class GoldPassClaimAlert : public Dialog {
public:
    // Grants and saves the day's coins, if they are due.
    static GoldPassClaimAlert* createDaily() { return makeWith<GoldPassClaimAlert>(&GoldPassClaimAlert::initDaily); }
    // The purchase has been granted.
    static GoldPassClaimAlert* createPurchase(IAPTransaction* granted) {
        return makeWith<GoldPassClaimAlert>(&GoldPassClaimAlert::initPurchase, granted);
    }
    GoldPassClaimAlert();
    ~GoldPassClaimAlert() override;
    bool initDaily();
    bool initPurchase(IAPTransaction* granted);

    // When the last reward has landed.
    std::function<void(GoldPassClaimAlert*)> claimRewardsCallback;

    bool isPurchase() const { return transaction != nullptr; }

    void close() override;
    using Dialog::dismiss;
    void dismiss(Animation style) override;
    void onTouchEnded(Touch*, Event*) override { close(); }
    void loadResources() override;

private:
    enum class Card { Whole, Breaking, Broken };

    bool claimDailyReward();
    void reload();
    void addRewards(const RefVector<Reward>& rewards, int quantity);

    void playEntrance() override;
    void show();
    void showPurchase();
    // Tells how long the card takes to come.
    float showDaily();
    void idleCard();
    void breakCard();

    void playExit() override;
    float flyCoins(RewardNode* node);
    void didClaimAllRewards();

    RefPtr<IAPTransaction> transaction;
    RefPtr<quarn2d::QNAlertBase> opener;
    // The counter waits for this very one.
    RefPtr<Reward> dailyReward;
    bool needClaimDaily = false;
    Card card = Card::Whole;

    Node* titleLabel = nullptr;
    Node* subtitleLabel = nullptr;
    Node* tapLabel = nullptr;
    UISpineAnimation* lightAnimation = nullptr;
    UISpineAnimation* cardAnimation = nullptr;
    RefVector<RewardNode> rewardNodes;
};
