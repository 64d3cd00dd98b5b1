#pragma once

#include "offers/PlayOnOffer.h"
#include "ui/dialogs/Dialog.h"

#include <vector>

class CollectBubbleNode;
class GameData;
class IAPTransaction;
class MainCoinItem;
class PlayOnData;
class PlayOnItem;
class PlayOnRewardItem;
class PurchaseFlow;
class Reward;
class SideFigure;
class SpecialOfferRewardsAlert;
class VideoFlow;

// The moves have run out: shows what is left of the goals and offers more moves, for coins or for a video. Whoever
// closes it is first told what giving up costs.
//
// The private steps stand in one source file for each of their paragraphs.
class PlayOnAlert : public Dialog {
public:
    enum class ButtonTag { None = 1000, PlayOn = 1001, GiveUp = 1002, PlayOnByOffer = 1003 };

    static PlayOnAlert* create(GameData* play) { return make<PlayOnAlert>(play); }

    PlayOnAlert();
    ~PlayOnAlert() override;

    using Dialog::init;
    bool init(GameData* play);

    // Called once: with the offer that was taken before the dialog leaves, or without one after it has left.
    std::function<void(PlayOnAlert*, ButtonTag, PlayOnItem*)> resultCallback;

    bool isVideoMode() const { return videoMode; }
    // What comes on top of the offer for coins, for a player who keeps failing.
    int getExtraMovesForCoins() const { return extraMovesForCoins; }

    void giveUp();
    void addCoin();

    void didShow() override;
    void didDismiss() override;
    std::string getBGFrameName() const override;
    void loadResources() override;

private:
    // What finds the dialog moving tries again after so long.
    static constexpr float kRetryDelay = 0.1f;

    static PlayOnData* offers();
    void addTitle();
    void addGoals();
    void addCoinCounter();
    void playEntrance() override;
    void playExit() override;
    bool isBusy() const;
    void closeAction();
    void playOn(ButtonTag tag, PlayOnItem* offer);

    // PlayOnButtons.cpp. The two offers, with a tile for each thing that they bring.
    void addCoinOffer();
    void addVideoOffer();
    void addRewardItem(Node* face, Reward* reward, const Spot& at);
    void popInTiles();
    void checkExtraMoves();
    void playAddExtraMovesAnim();
    void didPlayAddExtraMovesAnim(PlayOnRewardItem* moves);

    // PlayOnPayment.cpp. With coins, or with a video.
    void playOnAction();
    void reportCoins(int price);
    void attachVideoFlow();
    void videoAction();
    void playOnByVideo();

    // PlayOnPurchases.cpp. What is bought from the card beside the dialog pays for playing on too.
    void attachPurchaseFlow();
    void specialOfferAction(EventCardBase* card);
    void pushResult(QNAlertBase* result);
    void playOnAfter(SpecialOfferRewardsAlert* rewards);
    void purchaseSpecialOfferCompleted();
    void showPurchase(IAPTransaction* transaction);
    void checkPendingTransactions();

    RefPtr<GameData> gameData;
    ButtonTag resultTag = ButtonTag::None;
    bool videoMode = false;
    int extraMovesForCoins = 0;
    bool extraMovesShown = false;

    VideoFlow* video = nullptr;
    PurchaseFlow* purchases = nullptr;
    PlayOnOffer offerCard;
    SideFigure* figure = nullptr;
    MainCoinItem* coinItem = nullptr;
    // Those of the offer for coins come first.
    std::vector<PlayOnRewardItem*> rewardItems;
    CollectBubbleNode* bubble = nullptr;
};
