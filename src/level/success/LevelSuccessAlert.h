#pragma once

#include "ui/dialogs/Dialog.h"

#include <array>

class CoinMultiplier;
class GameData;
class MainMenuItem;
class NewUserGiftProgressItem;
class UISpineAnimation;
class VideoFlow;
enum class UISpineFileID : int;

// Closes a won level: shows what it has earned and, at a tap, flies that to the counters. All of it has been granted
// already, and only the counters are held back. A new player also sees the way to the next gift; others may be offered
// a video that multiplies the coins.
//
// The private steps stand in one source file for each of their paragraphs.
class LevelSuccessAlert : public Dialog {
public:
    static LevelSuccessAlert* create(GameData* play) { return make<LevelSuccessAlert>(play); }
    LevelSuccessAlert();
    ~LevelSuccessAlert() override;
    using Dialog::init;
    bool init(GameData* play);

    // Shown in the place of a dialog that has just gone, it leaves the screen as dark as that was.
    void takeOverShade();
    // Starts the collection, which ends with the dialog.
    void close() override;
    void onTouchEnded(Touch*, Event*) override { close(); }
    void loadResources() override;

private:
    enum class Mode { Plain, Gift, Video };
    // In the order of the row.
    enum Currency { Boxes, Coins, Money, Crowns, Flowers, kCurrencies };
    // Each part is null where the level does not bring it.
    struct Prize {
        Sprite* icon = nullptr;
        Label* amount = nullptr;
        MainMenuItem* counter = nullptr;
        // Of the counter at rest.
        Vec2 place;
        bool isOnLeft = false;
    };

    Mode chooseMode() const;
    bool isMainLevel() const;
    bool isOneShot() const;
    void addEmblem();
    void addRewardRow();
    void addCounters();
    void addMedal();
    void addGirl();
    void playEntrance() override;
    void playExit() override;

    // LevelSuccessVideo.cpp.
    void addDoubleButton();
    void doubleAction();
    void offerAgainOrWithdraw();
    void watchVideoSuccess();
    void withdrawDoubleButton();

    // LevelSuccessCollection.cpp.
    void playRewardFlyAnim();
    void flySprites(Currency currency, int count, float scale, float endScale);
    void flyEmblem();
    void land(Currency currency, Node* piece, bool bursts);
    void didCollectReward();
    void finishCollect();
    void onGiftProgressDidUpgrade();
    void claimGift();
    void finishNewUserGift();

    RefPtr<GameData> gameData;
    Mode mode = Mode::Plain;
    std::array<Prize, kCurrencies> prizes;
    // The crowns or the flowers, large in the middle.
    Currency emblemCurrency = Crowns;
    UISpineAnimation* emblem = nullptr;
    UISpineAnimation* medal = nullptr;
    UISpineAnimation* title = nullptr;
    UISpineAnimation* girl = nullptr;
    Node* tapHint = nullptr;
    // What rises into place during the entrance, and after how long.
    std::vector<std::pair<Node*, float>> risers;

    VideoFlow* video = nullptr;
    // Null once it has been withdrawn.
    MainSpriteItem* doubleButton = nullptr;
    CoinMultiplier* multiplier = nullptr;
    bool isMultiplied = false;

    NewUserGiftProgressItem* giftProgress = nullptr;
    bool hasBegunCollecting = false;
    bool collecting = false;
    bool coinsCollecting = false;
    bool giftProgressRunning = false;
    bool giftClaiming = false;
};
