/*
 * Builds the dialog for a won level and plays its entrance and exit. The mode is chosen first,
 * because heights, resources and extras depend on it. A main level gets an emblem, a row of
 * rewards and counters, any other a medal. The row and the counters fill the same table of prizes,
 * one with icon and amount, the other with the counter and its resting place, which the slides in
 * and out read later. Steps that build rising parts also list them with their delays, and the
 * entrance starts them from that list.
 */
#include "level/success/LevelSuccessAlert.h"

#include "app/ads/AdManager.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/offers/NewUserGift.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/actions/Actions.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "level/LevelSkeletons.h"
#include "level/success/CoinMultiplier.h"
#include "level/success/NewUserGiftProgressItem.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/counters/MainMergeLevelBoxItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "ui/actions/Entrances.h"
#include "ui/actions/Slides.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/MainSceneType.h"
#include "ui/util/DeviceUtil.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/words/Words.h"

namespace {
using namespace LevelSkeletons;
using namespace SharedSkeletons;
using namespace quarn2d;

constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .silent = true,
                       .ownEntrance = {.time = 0.72f, .shadowTime = 0.5f},
                       .ownExit = {.time = 0.5f, .shadowTime = 0.5f}};
// With a video the button fades in from 0.72 s to 1.08 s. The usual entrance of 0.72 s would end
// just as the button begins to show.
constexpr float kEntranceTimeWithVideo = 1.18f;

// The heights of title and emblem, and how far the row is lifted: plain, with the gift, with the video.
struct Heights {
    float title;
    float emblem;
    float row;
};
// Indexed by Mode, so the entries must keep the order Plain, Gift, Video.
constexpr Heights kHeights[] = {{439, 0, 0}, {489, -60, -30}, {489, 143, 195}};
constexpr Spot kGiftProgressAt{0, 260};

// On the screen, whatever the dialog's scale.
constexpr float kRowY = -453;
constexpr float kRowPitch = 240;
// Indexed by Currency, so a new currency needs its picture at the same position here, and likewise
// in the two tables that the collection uses.
constexpr const char* kIcons[] = {"Chests", "Coin", "Money", "Crown", "Flower"};
constexpr TextStyle kAmount{.font = kNumberFont, .size = 110, .color = {255, 246, 0}, .outline = {{154, 80, 0}, 10}};
constexpr Spot kAmountAt{0, -140};
constexpr Spot kMedalAt{-66, -535.5f};
constexpr Spot kMedalAmountAt{84, -525};
constexpr float kRise = 30;
constexpr float kRiseTime = 0.36f;
constexpr float kIconDelay = 0.36f;
constexpr float kAmountDelay = 0.72f;

constexpr float kCounterY = -98;
constexpr float kCounterMargin = 40;
constexpr float kRightCounterGap = 90;
constexpr float kBoxCounterDrop = 255;
constexpr float kCounterWayIn = 600;
constexpr float kCounterWayOut = 900;

constexpr UISpineAnimationID kCrownShow{14}, kCrownIdle{15}, kFlowerShow{262}, kFlowerIdle{264};
constexpr UISpineAnimationID kGirlEnter{18}, kGirlHappy{19}, kTitleShow{21}, kMedalShow{76}, kMedalIdle{77};

UISpineFileID titleFile() { return LocalizeUtil::getLocalizedLevelSuccessTitleSpineFileID(TitleShowEn); }

// From the middle of the window.
float girlDistance(bool isOneShot) {
    if (!isOneShot) {
        return byShape({{R1620x2160, 872},
                        {R1620x2430, 828},
                        {R1620x2700, 828},
                        {R1620x2880, 828},
                        {R1620x3240, 892},
                        {R1620x3506, 912},
                        {R1620x3888, 962}});
    }
    return byShape({{R1620x2160, 870},
                    {R1620x2430, 880},
                    {R1620x2700, 900},
                    {R1620x2880, 950},
                    {R1620x3240, 980},
                    {R1620x3506, 980},
                    {R1620x3888, 1000}});
}

// The node must already stand at its final place, which is noted before it is lowered and hidden.
// An amount that waits 0.72 s is fully up at 1.08 s.
void riseIn(Node* node, float wait) {
    const Vec2 place = node->getPosition();
    node->setOpacity(0);
    node->setPosition(place - fitted(0, kRise));
    node->runAction(sequence({delay(wait), sineInOut(spawn({moveTo(kRiseTime, place), fadeIn(kRiseTime)}))}));
}

bool isSnowOpen() { return DataManager::currentUser()->getSnowItemData()->isOpen(); }

// Asked by both the row and the counters, so that money has an icon and a counter together or
// neither; a flight needs both.
bool earnsMoney(const GameData& play) {
    return play.shouldRewardCastleAndGarden() && DataManager::currentUser()->getHasLevelMoneyReward();
}
}

LevelSuccessAlert::LevelSuccessAlert() = default;
LevelSuccessAlert::~LevelSuccessAlert() = default;

bool LevelSuccessAlert::init(GameData* play) {
    // The order matters: chooseMode() reads the play, and loadResources() reads both the play and
    // the mode, so the two are set before the frame is begun.
    gameData = play;
    mode = chooseMode();
    if (!initFrame(kFrame)) return false;
    container->setOpacityCascading(true);
    container->setScale(alertContainerScale());

    title = addSkeleton(container, titleFile(), fitted(0, kHeights[static_cast<int>(mode)].title));
    if (isMainLevel()) {
        addEmblem();
        addRewardRow();
        addCounters();
    } else {
        addMedal();
    }
    if (mode == Mode::Video) {
        addDoubleButton();
        look.ownEntrance.time = kEntranceTimeWithVideo;
    }
    addGirl();
    // The hint speaks of rewards just where a tap is the plain way to them, not beside an offered
    // video or on a level without a row.
    const bool onlyContinues = !isMainLevel() || mode == Mode::Video;
    tapHint =
        putTapHint(this, onlyContinues ? "Common.TapToContinue" : "Common.TapToGetRewards", {.color = {251, 240, 209}});
    if (mode == Mode::Gift) giftProgress = put(container, NewUserGiftProgressItem::create(), kGiftProgressAt);
    return true;
}

// The gift comes before the video: while a new player's gifts are unfinished, no video is offered,
// however many coins there are. Levels outside the main scene are plain whatever the player's
// state.
LevelSuccessAlert::Mode LevelSuccessAlert::chooseMode() const {
    if (!isMainLevel()) return Mode::Plain;
    UserData* user = DataManager::currentUser();
    if (user->getABTestData()->getIsNewGiftEnable() && user->getNewUserGift() &&
        !user->getNewUserGift()->isFinished()) {
        return Mode::Gift;
    }
    // Without coins there is nothing to multiply. The ad must be cached at this moment; the mode
    // is not chosen again if one arrives later.
    const bool offersVideo = !isOneShot() && gameData->getRewardCoins() > 0 &&
                             user->getVideoData()->levelCompletedRemain() > 0 && AdManager::isAdVideoCached(true);
    return offersVideo ? Mode::Video : Mode::Plain;
}

bool LevelSuccessAlert::isMainLevel() const { return gameData->getLevelScene() == LevelScene::Main; }

bool LevelSuccessAlert::isOneShot() const { return gameData->getDisplayDifficulty() == LevelDifficulty::OneShot; }

void LevelSuccessAlert::loadResources() {
    resources.load({.sheets = {"Alert/LevelSuccess/LevelSuccessAlert"},
                    .spines = {GirlAni, LevelSuccessGirlAni2, titleFile(), LevelSuccessAni, LevelSuccessTripleAni,
                               LevelSuccessFlowerAni, LevelSuccessTripleFlowerAni, TreasureSuccessAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
    if (isMainLevel()) resources.load({.sheets = {"MainLayer/MainTopInfo", "Common/Reminder"}});
    if (mode != Mode::Gift) return;
    resources.load(
        {.sheets = {"Common/RewardIcon", "Common/TreasureRewardNum", "Alert/RewardsAlert/RewardsAlert"},
         .dropOnly = {"Alert/LevelSuccess/ProgressBar.webp", "Alert/LevelSuccess/ProgressBG.webp",
                      "Alert/TreasureMysteryAlert/DetailBubble1.webp", "Alert/TreasureMysteryAlert/DetailBubble2.webp"},
         .spines = {NewUserGiftAni, CoinAni}});
}

// A player who has come from the snow room sees the flowers large, and all others the crowns.
void LevelSuccessAlert::addEmblem() {
    UISpineFileID file = isOneShot() ? LevelSuccessTripleAni : LevelSuccessAni;
    // A one-shot level keeps the crowns even for a player from the snow room. The triple picture
    // stands for a one-shot level with crowns and for a first try with flowers; flyEmblem()
    // repeats these conditions to count its copies, so both must change together.
    if (DataManager::currentUser()->getLastMainSceneType() == MainSceneType::SnowRoom && !isOneShot() && isSnowOpen()) {
        emblemCurrency = Flowers;
        file = gameData->isFirstTry() ? LevelSuccessTripleFlowerAni : LevelSuccessFlowerAni;
    }
    emblem = addSkeleton(container, file, fitted(0, kHeights[static_cast<int>(mode)].emblem));
}

// The emblem's currency is left out of the row, since it already stands large in the middle, and
// the other of the two may join instead. Without an icon here, flySprites() passes that currency
// over and leaves it to flyEmblem().
void LevelSuccessAlert::addRewardRow() {
    const bool hasCastle = gameData->shouldRewardCastleAndGarden();
    std::vector<std::pair<Currency, int>> earned;
    if (hasCastle) earned.emplace_back(Boxes, gameData->getRewardChests());
    earned.emplace_back(Coins, gameData->getRewardCoins());
    if (earnsMoney(*gameData)) earned.emplace_back(Money, gameData->getRewardMoney());
    if (emblemCurrency == Flowers && hasCastle) earned.emplace_back(Crowns, gameData->getRewardCrown());
    if (emblemCurrency == Crowns && isSnowOpen()) earned.emplace_back(Flowers, gameData->getRewardFlower());

    // Dividing by the container's scale cancels it for the base height: at 0.8, -453 becomes
    // -566.25 inside and -453 again on the screen. The lift of the mode is added afterwards and
    // does shrink with the dialog.
    const float y = kRowY / alertContainerScale() + kHeights[static_cast<int>(mode)].row;
    // Centres the row. Four prizes start at -240 * 3 / 2 = -360 and stand at -360, -120, 120 and
    // 360. Coins are always among them, so the size is at least one and the unsigned subtraction
    // cannot wrap.
    float x = -kRowPitch * (earned.size() - 1) / 2;
    for (auto [currency, amount] : earned) {
        Prize& prize = prizes[currency];
        prize.icon = put(container, frame(std::string("LevelSuccessAlert/") + kIcons[currency] + ".png"), {x, y});
        prize.amount = put(prize.icon, literal(std::to_string(amount), kAmount), kAmountAt);
        risers.insert(risers.end(), {{prize.icon, kIconDelay}, {prize.amount, kAmountDelay}});
        x += kRowPitch;
    }
}

void LevelSuccessAlert::addCounters() {
    Menu* counters = putMenu(this, 11);
    // So far from the side of the window. Answers where the counter ends.
    auto add = [&](Currency currency, MainMenuItem* item, bool onLeft, Vec2 at) {
        put(counters, item, {onLeft ? at.x : -at.x, at.y},
            {.from = onLeft ? At::TopLeft : At::TopRight, .safe = true, .anchor = onLeft ? At::Left : At::Right});
        item->setEnabled(false);
        Prize& prize = prizes[currency];
        // Keeps the icon and amount that addRewardRow() has stored, and notes the position while
        // the counter is at rest, before any slide moves it.
        prize = {prize.icon, prize.amount, item, item->getPosition(), onLeft};
        return at.x + layoutWidth(item);
    };

    const bool hasCastle = gameData->shouldRewardCastleAndGarden();
    // The add step answers margin plus width, and the gap comes on top: a coin counter 300 wide
    // gives 40 + 40 + 300 = 380 as the start of the next one on the left.
    const float left =
        kCounterMargin + add(Coins, MainCoinItem::create(nullptr, true), true, {kCounterMargin, kCounterY});
    float right = kCounterMargin;
    if (hasCastle) {
        right = kRightCounterGap + add(Crowns, MainCrownItem::create(nullptr), false, {right, kCounterY});
    }
    if (earnsMoney(*gameData)) {
        // With the snow open the flowers need the place beside the crowns, so money moves to the
        // left, next to the coins. Otherwise money takes that place itself.
        add(Money, MainMoneyItem::create(nullptr, true), isSnowOpen(), {isSnowOpen() ? left : right, kCounterY});
    }
    if (isSnowOpen()) {
        add(Flowers, MainFlowerItem::create(nullptr), false, {right, kCounterY});
    }
    if (hasCastle) {
        MainMergeLevelBoxItem* boxes = MainMergeLevelBoxItem::create(nullptr);
        boxes->setScale(DeviceUtil::getMapButtonScaleForPad());
        // The scale is set first because the drop is measured by it: at 0.8 the box hangs at -98 -
        // 204 = -302.
        add(Boxes, boxes, true, {kCounterMargin, kCounterY - kBoxCounterDrop * boxes->getScale()});
    }
}

void LevelSuccessAlert::addMedal() {
    // No prize is filled on this path, so the loops over the counters in entrance and exit pass
    // over every entry.
    medal = addSkeleton(container, TreasureSuccessAni, {});
    const std::string count = "x" + std::to_string(gameData->getLiveEventData()->getMultiplyNum());
    risers = {{put(container, frame("LevelSuccessAlert/Medal.png"), kMedalAt), kIconDelay},
              {put(container, literal(count, kAmount), kMedalAmountAt), kAmountDelay}};
}

void LevelSuccessAlert::addGirl() {
    const float scale = alertContainerScale();
    // She is a child of the dialog and not of the container, so the container's scale has to be
    // applied by hand, to her distance as well as her size. For the same reason the container's
    // fade does not reach her, and close() sends her off separately.
    girl = addSkeleton(this, isOneShot() ? LevelSuccessGirlAni2 : GirlAni,
                       pointIn(this, {-girlDistance(isOneShot()) * scale, 0}, {.from = At::Bottom}));
    if (girl) girl->setScale(scale);
}

void LevelSuccessAlert::takeOverShade() {
    // Stops just what is already running on the shade. A fade begun after this call would still
    // change the opacity set here.
    shadowLayer->stopAllActions();
    shadowLayer->setOpacity(static_cast<std::uint8_t>(alertShadowOpacity() * 255));
}

void LevelSuccessAlert::playEntrance() {
    SoundManager::stopBGM();
    SoundManager::playEffect(SoundEffect::LevelSuccess);
    playThenLoop(girl, kGirlEnter, kGirlHappy);
    fadeInAfter(tapHint, 0.3f, 0.2f);
    for (const Prize& prize : prizes) {
        if (prize.counter)
            slideIn(prize.counter, prize.place, fitted(prize.isOnLeft ? -kCounterWayIn : kCounterWayIn, 0));
    }
    if (title) {
        // Hidden until its animation begins, or it would stand there still for the first 0.2 s.
        title->setVisible(false);
        title->runAction(sequence({delay(0.2f), show(), call([this] { playOnce(title, kTitleShow); })}));
    }
    emblemCurrency == Crowns ? playThenLoop(emblem, kCrownShow, kCrownIdle)
                             : playThenLoop(emblem, kFlowerShow, kFlowerIdle);
    // Icons rise from 0.36 s to 0.72 s, and the amounts follow from 0.72 s to 1.08 s.
    for (auto [node, wait] : risers) riseIn(node, wait);

    if (doubleButton) {
        fadeInAfter(doubleButton, kAmountDelay, kRiseTime);
        // The factor begins to run as the button starts to appear, not while it is still
        // invisible.
        runAfter(this, kAmountDelay, [this] { multiplier->start(); });
    }
    if (medal) {
        playOnce(medal, kMedalShow);
        runAfter(medal, 0.8f, [this] { playLoop(medal, kMedalIdle); });
    }
    if (giftProgress) fadeInAfter(giftProgress, 0.3f, 0.2f);
}

void LevelSuccessAlert::playExit() {
    if (giftProgress) giftProgress->hideDetailBubble();
    // Reaches what lies in the container. The counters hang on the dialog itself and slide out
    // below, while the girl and the hint have been sent off by close().
    container->runAction(fadeOut(kFrame.ownExit.time));
    const QNResolutionManager* screen = QNResolutionManager::sharedInstance();
    for (const Prize& prize : prizes) {
        if (!prize.counter) continue;
        // The safe edge is added because the counters were placed inward by it; the slide's 0.4 s
        // fits into the exit's 0.5 s.
        const float way = prize.isOnLeft ? -fitted(kCounterWayOut) - screen->getSafeLeftEdge()
                                         : fitted(kCounterWayOut) + screen->getSafeRightEdge();
        slideOut(prize.counter, prize.place, prize.place + Vec2(way, 0), 0.4f);
    }
}
