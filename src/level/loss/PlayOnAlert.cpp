#include "level/loss/PlayOnAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "app/purchase/IAPTransaction.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/offers/PayData.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/PlayOnCfg.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/attempts/PlayOnItem.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "home/items/counters/MainCoinItem.h"
#include "level/LevelLook.h"
#include "level/SideFigure.h"
#include "level/loss/CollectBubbleNode.h"
#include "level/loss/PlayOnRewardItem.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "store/PurchaseFlow.h"
#include "store/PurchaseResult.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/actions/Slides.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

constexpr float kEntranceTime = 0.5f;
constexpr Frame kFrame{
    .background = {.at = {0, -29}},
    .scale = DeviceUtil::getPlayOnScaleForPad,
    .silent = true,
    .ownEntrance = {.time = Frame::kByHand, .shadowTime = kEntranceTime, .announced = false},
    .backKey = Frame::BackKey::Off,
};
constexpr Spot kCloseAt{587, 433};
constexpr Spot kPlateAt{-12, 513.5f};
constexpr Fit kTitleSize(108, (Ru | Th)(86), (Pt | De)(80), Es(90), (Chinese | Ja | It)(96), Ko(72), Vi(97), Tr(100));
constexpr Fit kTitleY(124, (Zht | Ja)(118));
// These leave room for the emblem.
constexpr Fit kOneShotTitleSize(104, Ru(76), Pt(72), Es(86), (Chinese | Ja)(96), Ko(65), De(71), It(88), Vi(95), Tr(97),
                                Th(80), Id(102));
constexpr Fit kOneShotTitleX(8, Ru(32), (Pt | Vi)(35), Es(28), Ko(38), De(33), (It | Id)(30), Tr(24), Th(43));
constexpr float kGoalPairDistance = 450;
constexpr float kNarrowestGirlDistance = 980;

constexpr const char* kPlayOnKey = "PlayOn.Button.PlayOn";
constexpr Fit kCaptionSize(100, Ru(65), (Pt | Es)(82), (Zh | Ja | It | Vi)(88), (Zht | Ko)(95), De(76), Fr(80), Tr(90));
constexpr Fit kCaptionY(8, Zht(2), Ja(-2));
constexpr Button kPay{.frame = "PlayOnAlert/ButtonGreen.png", .at = {-1.5f, -386}};
constexpr Button kPayBesideVideo = kPay.movedTo({-1.5f, -143});
constexpr Button kWatch{.frame = "PlayOnAlert/ButtonBlue.png", .at = {3, -403}};
// With a video on offer, the tiles stand on their buttons and not above them.
constexpr float kRoomForTile = 90;
constexpr Fit kVideoCaptionX(0, Ko(-42), Zht(-18), Th(-30), Id(-20));
constexpr Fit kVideoTileX(0, Ru(-18));

// Above the button, by their number.
struct Tiles {
    float firstX;
    float step;
    std::optional<float> firstPlusX = {};
};
constexpr Tiles kTiles[] = {{0, 0}, {-218, 450, 5.5f}, {-371, 364.5f, -189}};
// More than three close ranks.
constexpr float kLongestTileRow = 840;

constexpr Placing kCounterPlacing{.from = At::TopLeft, .safe = true, .anchor = At::Left};
constexpr Vec2 kCounterAt(40, -98);
constexpr float kCounterWay = 800;

// What comes free with an offer is what the first play-on gives for coins.
constexpr int kFreeOfferNum = 1;

UserData* user() { return DataManager::currentUser(); }
PlayOnData* offers() { return user()->getPlayOnData(); }

Tiles tilesFor(std::size_t count) {
    if (count > std::size(kTiles)) return {-kLongestTileRow / 2, kLongestTileRow / static_cast<float>(count - 1)};
    return kTiles[std::max<std::size_t>(count, 1) - 1];
}

TACoinConsume reasonOf(int earlierPlayOns) {
    const int reason = static_cast<int>(TACoinConsume::PlayOn1) + earlierPlayOns;
    return reason <= static_cast<int>(TACoinConsume::PlayOn5) ? TACoinConsume{reason} : TACoinConsume::PlayOnLater;
}

void popInTile(PlayOnRewardItem* tile, bool shines) {
    tile->stopAllActions();
    tile->setScale(1);
    tile->setOpacity(0);
    tile->runAction(
        sequence({delay(0.2f), spawn({sequence({scaleTo(0.17f, 1.5f), scaleTo(0.16f, 0.9f)}), fadeIn(0.33f)}),
                  scaleTo(0.17f, 1), shines ? call([tile] { tile->runShineAction(); }) : nullptr}));
}

}

PlayOnAlert::PlayOnAlert() = default;
PlayOnAlert::~PlayOnAlert() = default;

bool PlayOnAlert::init(GameData* play) {
    if (!play) return false;
    gameData = play;
    user()->getPayData()->checkActiveOffer(play);
    offers()->updatePlayOn(play);
    videoMode = AdManager::isAdVideoCached(true) && offers()->canWatchVideo(play) && offers()->getVideoItem();
    if (!initFrame(kFrame)) return false;

    const LevelDifficulty difficulty = play->getDisplayDifficulty();
    addButton(boxed(picture(levelArt("Close", difficulty))), kCloseAt, [this] { closeAction(); });
    addTitle();
    addGoals();
    checkExtraMoves();
    if (offers()->getCurrentItem()) addCoinOffer();
    if (videoMode) addVideoOffer();
    figure = SideFigure::putWorried(this, difficulty == LevelDifficulty::OneShot, kNarrowestGirlDistance);
    addCoinCounter();
    offerCard.putCard(container, [this](EventCardBase* card) { specialOfferAction(card); });
    attachFlows();
    return true;
}

std::string PlayOnAlert::getBGFrameName() const { return levelArt("PlayOnBG", gameData->getDisplayDifficulty()); }

void PlayOnAlert::loadResources() {
    const LevelDifficulty difficulty = gameData->getDisplayDifficulty();
    resources.load({
        .sheets = {"MainLayer/MainTopInfo", "Common/Reminder", {"GameLayer/Goals", Resources::PvrCcz}},
        .pictures = {"Alert/PlayOn/Girl.webp", levelArt("Close", difficulty), levelArt("TitleBG", difficulty),
                     levelArt("GoalBG", difficulty)},
        .spines = {UISpineFileID::PlayOnShootAni, UISpineFileID::LevelFailAni, UISpineFileID::PlayOnAddAni},
    });
    CollectBubbleNode::loadResources(resources, gameData);
    loadOfferCardResources(resources, EventCardType::PlayOn);
}

void PlayOnAlert::addTitle() {
    const LevelDifficulty difficulty = gameData->getDisplayDifficulty();
    const bool oneShot = difficulty == LevelDifficulty::OneShot;
    Sprite* plate = put(container, picture(levelArt("TitleBG", difficulty)), kPlateAt);
    put(plate, text("PlayOn.Title", levelTitleStyle(difficulty, oneShot ? kOneShotTitleSize : kTitleSize)),
        {oneShot ? kOneShotTitleX : 0, kTitleY}, {.from = At::Bottom});
    if (oneShot) putOneShotEmblem(plate, -485);
}

void PlayOnAlert::addGoals() {
    Sprite* panel =
        put(container, picture(levelArt("GoalBG", gameData->getDisplayDifficulty())), {4.5f, videoMode ? 200 : 180});
    putGoals(panel, gameData->getGoal()->getItems(), kGoalPairDistance, gameData->getFlowerNum());
}

void PlayOnAlert::addCoinOffer() {
    const PlayOnItem* offer = offers()->getCurrentItem();
    Node* face = addButton(videoMode ? kPayBesideVideo : kPay, [this] { playOnAction(); })->getSpriteNode();

    LabelExt* caption = text(kPlayOnKey, edged(kCaptionSize, {0, 145, 0}, 5, {4, -4}));
    Digits* price = digits(offer->getPrice(), {"PlayOnAlert/CoinNum/", videoMode ? -2.f : 0.f});
    put(face, row({{caption, kCaptionY}, {frame("PlayOnAlert/Coin.png")}, {price, -2}}, {.gap = 15}),
        {videoMode ? kRoomForTile : 0, 0});
    if (videoMode) {
        caption->setPositionX(caption->getPositionX() + fitted(kVideoCaptionX));
        price->setScale(Fit(1, Ru(0.88f)).get());
    }

    const RefVector<Reward>& rewards = offer->getRewards();
    const Tiles tiles = tilesFor(rewards.size());
    float index = 0;
    for (Reward* reward : rewards) {
        if (index > 0 && tiles.firstPlusX)
            put(face, frame("PlayOnAlert/Plus.png"), {*tiles.firstPlusX + tiles.step * (index - 1), 230});
        addRewardItem(face, reward,
                      videoMode ? Vec2(-420 + kVideoTileX.get(), 0) : Vec2(tiles.firstX + tiles.step * index, 224));
        ++index;
    }
}

void PlayOnAlert::addVideoOffer() {
    Node* face = addButton(kWatch, [this] { videoAction(); })->getSpriteNode();
    LabelExt* caption = text(kPlayOnKey, edged(kCaptionSize, {0, 114, 180}, 5, {4, -4}));
    Sprite* icon = frame("PlayOnAlert/IconVideo.png");
    put(face, caption, {75 - layoutWidth(icon) / 2 + kVideoCaptionX.get(), kCaptionY});
    put(face, icon, {105 + layoutWidth(caption) / 2, 6});
    for (Reward* reward : offers()->getVideoItem()->getRewards())
        addRewardItem(face, reward, {-326 + kVideoTileX.get(), 0});
}

void PlayOnAlert::addRewardItem(Node* face, Reward* reward, const Spot& at) {
    rewardItems.push_back(put(face, PlayOnRewardItem::create(reward), at));
}

void PlayOnAlert::addCoinCounter() {
    MainCoinItem* counter = MainCoinItem::create(
        [this](MenuItem*) {
            playButtonSound();
            addCoin();
        },
        false);
    coinItem = put(putMenu(this, 11), counter, kCounterAt, kCounterPlacing);
    coinIconWorldPosition = coinItem->getWorldCoinIconPosition();
}

void PlayOnAlert::attachFlows() {
    video = VideoFlow::attach(this, {
                                        .lock = [this](bool locked) { setButtonsEnabled(!locked); },
                                        .refused =
                                            [] {
                                                if (!AdManager::isAdVideoCached(true)) AdManager::prepareAdVideo();
                                            },
                                        .reward = [this] { playOnByVideo(); },
                                    });
    purchases = PurchaseFlow::attach(
        this, {
                  .sells = CoinStoreAlert::soldKinds(),
                  .paid = [this](IAPTransaction* bought) { offerCard.dismissIfSelling(bought->getProductID()); },
                  .granted = [this](IAPTransaction* bought) { showPurchase(bought); },
                  .grantsWhileMoving = true,
                  .claims = PurchaseFlow::Claims::All,
                  .showsFailureOf = CoinStoreAlert::kindsBoughtOnCards(),
                  .failure = PurchaseFlow::Failure::Inside,
              });
}

void PlayOnAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::OutOfMoves);
    container->stopAllActions();
    container->setOpacity(255);
    container->setScale(0);
    container->runAction(quarn2d::QNActionCommon::scaleUp(alertContainerScale()));
    runAfter(this, kEntranceTime, [this] { playAddExtraMovesAnim(); });

    for (PlayOnRewardItem* tile : rewardItems) popInTile(tile, extraMovesForCoins < 1);
    figure->enter();
    offerCard.show();
    coinItem->updateCoins();
    slideIn(coinItem, pointIn(this, kCounterAt, kCounterPlacing), fitted(-kCounterWay, 0));
}

void PlayOnAlert::didShow() {
    Dialog::didShow();
    coinIconWorldPosition = coinItem->getWorldCoinIconPosition();
    checkPendingTransactions();
}

void PlayOnAlert::playExit() {
    figure->leave();
    offerCard.hide();
    slideOut(coinItem, pointIn(this, kCounterAt, kCounterPlacing),
             pointIn(this, kCounterAt - Vec2(kCounterWay, 0), {.from = At::TopLeft}));
    for (PlayOnRewardItem* tile : rewardItems) tile->runShineFadeOutAction();
}

void PlayOnAlert::didDismiss() {
    RefPtr<PlayOnAlert> held(this);
    if (resultTag == ButtonTag::GiveUp) tell(resultCallback, this, resultTag, nullptr);
    Dialog::didDismiss();
}

void PlayOnAlert::checkExtraMoves() {
    if (user()->getABTestData()->getExtraPlayOn() != ABTestTag::ExtraPlayOn) return;
    const LevelBeginData* tries = user()->getLevelBeginData();
    const LevelScene scene = gameData->getLevelScene();
    const int failures = scene == LevelScene::Main                ? tries->getMainFailNum()
                         : scene == LevelScene::TreasureChallenge ? tries->getTCFailNum()
                                                                  : 0;
    extraMovesForCoins = failures >= PlayOnData::kPlayOnExtraFailNum3   ? PlayOnData::kPlayOnExtraMoves3
                         : failures >= PlayOnData::kPlayOnExtraFailNum2 ? PlayOnData::kPlayOnExtraMoves2
                         : failures >= PlayOnData::kPlayOnExtraFailNum1 ? PlayOnData::kPlayOnExtraMoves1
                                                                        : 0;
}

// The entrance ends with it.
void PlayOnAlert::playAddExtraMovesAnim() {
    if (extraMovesForCoins < 1 || std::exchange(extraMovesShown, true)) return didShow();
    const auto found = std::ranges::find_if(rewardItems, &PlayOnRewardItem::showsMoves);
    if (found == rewardItems.end()) return didShow();

    PlayOnRewardItem* moves = *found;
    moves->flyInExtraMoves(this, extraMovesForCoins, alertContainerScale() * moves->getScale(),
                           [this, moves] { didPlayAddExtraMovesAnim(moves); });
}

void PlayOnAlert::didPlayAddExtraMovesAnim(PlayOnRewardItem* moves) {
    SoundManager::playEffect(SoundEffect::Prop);
    const float time = moves->playAddAnim(extraMovesForCoins);
    runAfter(this, time / 4, [this] { didShow(); });
    for (PlayOnRewardItem* tile : rewardItems) runAfter(tile, time, [tile] { tile->runShineAction(); });
}

bool PlayOnAlert::isBusy() const { return isMoving() || purchases->isBusy(); }

void PlayOnAlert::setButtonsEnabled(bool enabled) {
    menu->setEnabled(enabled);
    coinItem->setEnabled(enabled);
    // A dialog that moves ends with the buttons as they were.
    menuWasEnabled = enabled;
}

void PlayOnAlert::closeAction() {
    if (isBusy()) return;
    playButtonSound();
    if (!CollectBubbleNode::warn(bubble, container, gameData)) giveUp();
}

void PlayOnAlert::giveUp() {
    if (isMoving()) return;
    resultTag = ButtonTag::GiveUp;
    dismiss();
}

void PlayOnAlert::addCoin() {
    if (isMoving()) return;
    CoinStoreAlert* store = CoinStoreAlert::create(StoreSource::PlayOn);
    if (!store) return;
    store->setGameData(gameData);
    pushAlert(store);
}

void PlayOnAlert::playOnAction() {
    playButtonSound();
    if (isBusy()) return;
    PlayOnItem* offer = offers()->getCurrentItem();
    if (!user()->getCoinData()->use(offer->getPrice(), true)) return addCoin();

    reportCoins(offer->getPrice());
    coinItem->updateCoins();
    offers()->playOnByCoin();
    playOn(ButtonTag::PlayOn, offer);
}

void PlayOnAlert::reportCoins(int price) {
    UmengManager::event(UmengName::kPlayOn, Level::getUmengLevelID(gameData->getLevelID()));
    UmengManager::use(UmengName::kPlayOnItem, 1, price);
    if (TAEventLevel* record = gameData->getEvent()) {
        record->playOn();
        record->addUsedCoins(price);
    }
    TAManager::coinsChanged(TAEventCoins::create(reasonOf(gameData->getPlayOnCoinNum()), price));
    if (DungeonQuestRound* round = gameData->getLiveEventData()->getQuestRound()) round->addPlayonCoins(price);
}

void PlayOnAlert::videoAction() {
    if (isBusy()) return;
    playButtonSound();
    video->start();
}

// A video may report long after the buttons have come back: when the player has chosen otherwise, or is on the way to
// the store.
void PlayOnAlert::playOnByVideo() {
    if (resultTag != ButtonTag::None || !offers()->getVideoItem()) return;
    if (isMoving()) {
        runAfter(this, 0.1f, [this] { playOnByVideo(); });
        return;
    }
    UmengManager::event(UmengName::kPlayOnFree, Level::getUmengLevelID(gameData->getLevelID()));
    offers()->playOnByVideo();
    TAEventVideoAd watched(TAVideoAdScene::PlayOn, offers()->getVideoWatchedNum());
    watched.setLevelScene(gameData->getLevelScene());
    TAManager::videoAdCompleted(&watched);
    if (TAEventLevel* record = gameData->getEvent()) record->playOnFree(TALevelPlayOnFree::Video);
    playOn(ButtonTag::PlayOn, offers()->getVideoItem());
}

void PlayOnAlert::playOn(ButtonTag tag, PlayOnItem* offer) {
    RefPtr<PlayOnAlert> held(this);
    tell(resultCallback, this, tag, offer);
    resultTag = tag;
    dismiss();
}

void PlayOnAlert::specialOfferAction(EventCardBase* card) {
    if (card->getProduct()) return PurchaseFlow::buy(card->getProduct(), TAPayScene::PlayOn, gameData);
    HolidayOfferAlert* offer = createOfferAlert(offerCard.getOffer(), StoreSource::PlayOn);
    if (!offer) return;
    offer->willDismissWithPurchaseCallback = [this](QNAlertBase*, SpecialOfferRewardsAlert* rewards) {
        if (rewards->getTransaction()) playOnAfter(rewards);
    };
    pushAlert(offer, Animation::Pop, Animation::Pop);
}

void PlayOnAlert::pushResult(QNAlertBase* result) {
    if (auto* rewards = dynamic_cast<SpecialOfferRewardsAlert*>(result)) {
        setButtonsEnabled(false);
        playOnAfter(rewards);
    }
    pushAlert(result);
}

void PlayOnAlert::playOnAfter(SpecialOfferRewardsAlert* rewards) {
    rewards->claimAllRewardsCallback = [self = RefPtr(this)](QNAlertBase*) { self->purchaseSpecialOfferCompleted(); };
}

// The dialog may still be on its way back, or have made way for the next purchase.
void PlayOnAlert::purchaseSpecialOfferCompleted() {
    if (resultTag != ButtonTag::None) return;
    if (isMoving() || !getParent()) {
        runAfter(this, 0.1f, [this] { purchaseSpecialOfferCompleted(); });
        return;
    }
    PlayOnItem* offer = DataConfig::sharedInstance()->getPlayOnCfg()->getPlayOnItemByNum(kFreeOfferNum);
    offer ? playOn(ButtonTag::PlayOnByOffer, offer) : setButtonsEnabled(true);
}

void PlayOnAlert::showPurchase(IAPTransaction* transaction) {
    const PurchaseResult result = PurchaseResult::of(transaction);
    if (result.takesTheScreen() && !isMoving()) {
        pushResult(result.alert);
    } else if (result.alert) {
        result.alert->showInNode(getParent());
    }
    PurchaseFlow::countForQuest(transaction, gameData);
}

void PlayOnAlert::checkPendingTransactions() {
    if (!getParent() || isMoving()) return;
    const PurchaseResult result = PurchaseResult::checkPendingTransactions();
    if (!result.alert) return;
    if (result.takesTheScreen()) return pushResult(result.alert);
    result.alert->didDismissCallback = [self = RefPtr(this)](QNAlertBase*) { self->checkPendingTransactions(); };
    result.alert->showInNode(getParent());
}
