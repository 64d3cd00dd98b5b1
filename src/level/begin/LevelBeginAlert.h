#pragma once

#include "level/UnlockHint.h"
#include "level/begin/LevelBeginTag.h"
#include "ui/dialogs/AlertTouchBase.h"

#include <array>

class GameData;
class Level;
class LevelBeginCard;
class LevelStart;
class MysteryDetailBubble;
class PropMenuItem;
class RoomGuideLayer;
class RoomGuideStepCfg;
class SideFigure;
class UISpineAnimation;
class VideoFlow;
enum class PropID;

// The first level in which a video can earn a booster.
inline constexpr int kCanWatchVideoLevel = 30;

// Shows a level's goals and lets the player choose boosters for it. Play spends a life and enters the level; the dialog
// then goes with its scene.
//
// The private steps stand in one source file for each of their paragraphs.
class LevelBeginAlert : public AlertTouchBase {
public:
    static constexpr int kOneShotDetailGuideTag = 1002;

    static LevelBeginAlert* create(Level* level, LevelBeginTag tag) { return make<LevelBeginAlert>(level, tag); }
    // For another try at a play that was lost.
    static LevelBeginAlert* create(GameData* play, LevelBeginTag tag) { return make<LevelBeginAlert>(play, tag); }

    LevelBeginAlert();
    ~LevelBeginAlert() override;

    using AlertTouchBase::init;
    bool init(Level* chosen, LevelBeginTag reason);
    bool init(GameData* play, LevelBeginTag reason);

    // The player has left without playing; the dialog is on its way out.
    std::function<void(LevelBeginAlert*)> closeCallback;

    Level* getLevel() const { return level; }

    void close() override;
    void didShow() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    std::string getBGFrameName() const override;
    void loadResources() override;

private:
    bool isRetry() const { return tag == LevelBeginTag::Retry; }
    bool initAlert();
    void playEntrance() override;
    void playExit() override;
    void closeAction();

    // LevelBeginBoosters.cpp.
    void addBoosters();
    void playPropEnterAnim();
    void boosterAction(PropMenuItem* item);
    void updateAllPropMenuItem();
    void addSelectBoosterToGame(LevelStart& start);

    // LevelBeginSides.cpp. The girl after a loss, and the signs of the win streak and of the race.
    void addSideNodes();
    void hang(Node* parent, Node* sign, float x);
    void showSideNodes();
    void hideSideNodes();
    void streakWinAction();

    // LevelBeginExplanations.cpp. The card of what a win brings, its bubble, and the tutorial of one-shot levels.
    void addLevelCard();
    void detailAction();
    void showDetailBubble();
    void hideDetailBubble();
    void startOneShotGuide();
    void onGuideStepChange(RoomGuideStepCfg* step);
    void onGuideStepComplete(RoomGuideStepCfg* step, Node* node);

    // LevelBeginPlay.cpp. The two ways into the level: at once, or with a booster for a video.
    bool offersVideo() const;
    void showPlayBtnNormal();
    void showPlayBtnVideo();
    void playAction();
    void pushLivesAlert();
    void attachVideoFlow();
    void videoAction();
    void changeVideoProp();
    void playVideoPropAnim();
    void enterGameAfterVideo();

    // A sign that hangs from the top of the window, with its place there and its height when out of sight.
    struct Sign {
        Node* node;
        Vec2 place;
        float entersFrom;
        float leavesTo;
    };

    RefPtr<GameData> gameData;
    RefPtr<Level> level;
    LevelBeginTag tag = LevelBeginTag::Begin;
    bool playPressed = false;
    bool videoBoosterEarned = false;
    bool oneShotGuideShown = false;
    RefPtr<RoomGuideLayer> guideLayer;

    std::array<PropMenuItem*, 3> boosterItems{};
    LevelBeginCard* levelCard = nullptr;
    Node* goalPanel = nullptr;
    UISpineAnimation* titleAnimation = nullptr;
    SideFigure* failGirl = nullptr;
    std::vector<Sign> signs;

    VideoFlow* video = nullptr;
    PropID videoPropID{};
    Sprite* videoPropBG = nullptr;
    Sprite* videoPropIcon = nullptr;

    UnlockHint unlockHint{UnlockHint::Side::Above};
    MysteryDetailBubble* detailBubble = nullptr;
};
