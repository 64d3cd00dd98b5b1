/*
 * Offers lives in three ways: an unlimited pack through PurchaseFlow, a refill for coins, and one
 * life for a watched video. updateLives() sets the number, texts and countdown from the displayed
 * lives, while updateVideoStatus() chooses the buttons with the video offer counted in. The
 * buttons are built when first needed and then shown or hidden. One tick serves both countdowns
 * through updateCoolTime(). Bought and earned rewards go through showRewardAlert(), which puts the
 * store aside and lets it return while the lives are not full.
 */
#include "level/LivesStoreAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/Reward.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "level/LevelLook.h"
#include "level/begin/LevelBeginAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "rewards/RewardsAlert.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainLivesItem.h"
#include "store/PurchaseFlow.h"
#include "store/VideoReport.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/time/ClockText.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Skeletons.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {.at = {-4, -21}},
    .title = {.key = "LivesStore.Title",
              .size = Fit(112, (Zh | Id)(105)),
              .at = {-6, 586},
              .scale = Fit(1, Ru(0.92f), (Chinese | Ko)(0.96f), Ja(0.93f), Vi(0.85f), Tr(0.88f))},
    .closeButton = {.at = {583, 505.5f}},
    .scale = DeviceUtil::getLevelBeginScaleForPad,
    .block = {.shift = -36, .extra = 46},
};

constexpr const char* kCard = "Alert/LivesStore/ADBG.webp";
constexpr Spot kCardAt{984.5f, -23};
constexpr Vec2 kCardBlockAt(980.5f, -60);
constexpr TextStyle kCardTitle = edged(Fit(70, Vi(67)), {198, 82, 5}, 5, {2, -2}).wrapped(420);
constexpr TextStyle kCardInfo{
    .size = Fit(64, (Vi | Ru | De)(50), Ja(61)), .color = {255, 243, 106}, .outline = {{100, 9, 153}, 6}, .wrap = 500};
constexpr Button kBuy{.frame = "LivesStoreAlert/Button.png", .at = {986, -510.5f}};

constexpr const char* kLight = "Animations/LivesStoreLight/LivesStoreLight.webp";
constexpr DigitStyle kLivesDigits{"LivesStoreAlert/LivesNum/", -80};
// By the number of characters.
constexpr float kLivesScales[] = {1, 0.9f, 0.76f};

constexpr Vec2 kCounterAt(32, -103);

constexpr float kInfoSize = 70;
constexpr TextStyle kInfo{.size = kInfoSize, .color = {213, 114, 61}, .shadow = {Color4::White, {2, -2}}};
constexpr Fit kUnlimitedSize(70, Ru(61), (Pt | Vi)(68), Id(65));
// The first number holds for languages not named after it: the text is 70 in English, but 61 in
// Russian and 67 in Spanish, Italian and French.
constexpr Fit kNextSize(70, Ru(61), (Es | It | Fr)(67), Vi(68), Id(62));
constexpr Fit kTimerRoomFactor(1, Zh(0.8f), (Zht | Ja | Vi)(0.9f));
constexpr float kLongestInfoBesideTimer = 1000;

constexpr Color4 kGreenEdge(0, 145, 0);
constexpr Button kPlayNow{
    .picture = "Alert/AlertBG/Button1.webp",
    .at = {2, -445},
    .key = "Common.Button.PlayNow",
    .style = edged(Fit(105, Zh(93), Zht(90), (Fr | Ja)(73), Ko(82), (Es | Pt)(95), (De | It)(97), Tr(102)), kGreenEdge,
                   5, {4, -4}),
    .captionAt = {0, Fit(12, (Pt | Es)(16), Zht(2), (Ja | Vi)(6))}};
constexpr Button kBigRefill{.frame = "LivesStoreAlert/ButtonBig.png", .at = {-1.5f, -445.5f}};
constexpr Button kMiddleRefill{.frame = "LivesStoreAlert/ButtonMiddle.png", .at = {-2, -250.5f}};
constexpr TextStyle kRefill = edged(Fit(104, Ru(85), (Cjk | Fr | Vi | De)(98), Tr(92)), kGreenEdge, 5, {4, -4});
constexpr Fit kRefillY(10, (Pt | Es)(14), Zht(8), Ja(4), Vi(6));

constexpr Button kWatch{.frame = "LivesStoreAlert/ButtonBlue.png", .at = {-3, -483.5f}};
constexpr TextStyle kFree = edged(Fit(104, (Chinese | Ja)(98), (Ko | Vi)(99)), {0, 114, 180}, 5, {4, -4});
constexpr TextStyle kLoading = edged(Fit(96, (Pt | It | Chinese | Ja | Fr | Tr)(92)), {132, 127, 121}, 5, {2, -2});
constexpr RowStyle kWaitingRow{.gap = 24};

LivesData* lives() { return user()->getLivesData(); }

IAPProduct* unlimitedProduct() { return IAPManager::sharedInstance()->getProduct(IAPProducts::kUnlimitedLives); }

// Cuts off fractions of a second, and shows a time that has already run out as zero.
std::string timeText(double seconds) { return clockText(std::max(static_cast<int>(seconds), 0), ':'); }

// At the usual size of the text. All times without hours get the same.
float roomFor(const std::string& time) {
    // Eight characters get 8 * 46.06 - 53.06 = 315.42, and each further one adds 46.06. Since the
    // width depends on the length and not on the digits, the line doesn't shift with every second.
    constexpr std::size_t kLengthWithHours = 8;
    return time.size() >= kLengthWithHours ? static_cast<float>(time.size()) * 46.06f - 53.06f : 203.77f;
}

// Two sets of rays that take turns.
void putGlory(Node* heart) {
    Sprite* first = put(heart, picture(kLight, kEnlargedLight), {}, {.z = -1, .scale = 2});
    first->setOpacity(0);
    first->runAction(
        repeatForever(sequence({spawn({rotateBy(1, 15), fadeIn(1)}), spawn({rotateBy(1, 15), fadeOut(1)})})));
    Sprite* second = put(heart, picture(kLight, kEnlargedLight), {}, {.z = -1, .scale = 2, .rotation = 15});
    // Starts at 15 degrees, turns to 30 while it fades out, jumps back to 0 while it can't be
    // seen, and turns to 15 again while it fades in. It fades out just as the first set fades in.
    second->runAction(repeatForever(
        sequence({spawn({rotateTo(1, 30), fadeOut(1)}), rotateTo(0, 0), spawn({rotateTo(1, 15), fadeIn(1)})})));

    for (UIAnimationParticle id : {UIAnimationParticle::LivesStoreLight1, UIAnimationParticle::LivesStoreLight2})
        putParticles(heart, id, -1);
}

}

bool LivesStoreAlert::init(Source from) {
    source = from;
    if (!initFrame(kFrame)) return false;
    addUnlimitedCard();
    addHeart();
    addCoinCounter();
    // Both labels start empty and have to exist before updateLives() runs below, as updateTexts()
    // compares with their text and fills them.
    infoLabel = put(container, literal("", kInfo), {}, {.z = 1});
    timerLabel = put(container, literal("", kInfo), {}, {.z = 1});

    video = VideoFlow::attach(
        this, {.refresh = [this] { updateVideoStatus(); }, .reward = [this] { rewardWithAdVideoCompleted(); }});
    PurchaseFlow::attach(this, {
                                   .sells = {&IAPProductCfg::isLivesStoreUnlimited},
                                   .holds = {.coins = false},
                                   .granted =
                                       [this](IAPTransaction* bought) {
                                           showRewardAlert(bought->getProductCfg()->getRewards(),
                                                           bought->getQuantity());
                                       },
                                   .claims = PurchaseFlow::Claims::None,
                                   .failure = PurchaseFlow::Failure::Pushed,
                                   .pricesChanged = [this] { price->setProduct(unlimitedProduct()); },
                               });
    listen(this, MainLivesItem::kEventLivesChanged, [this] { updateLives(); });
    // Comes before updateVideoStatus(), which has the last word on the buttons because it also
    // knows of the video offer.
    updateLives();
    updateVideoStatus();
    return true;
}

void LivesStoreAlert::loadResources() {
    AlertBase::loadResources();
    resources.load({.sheets = {"Alert/LivesStore/LivesStoreAlert", "MainLayer/MainTopInfo", "Common/Reminder"},
                    .dropOnly = {kCard, kLight},
                    .particles = {UIAnimationParticle::LivesStoreLight1, UIAnimationParticle::LivesStoreLight2}});
}

void LivesStoreAlert::addUnlimitedCard() {
    Sprite* card = put(container, picture(kCard), kCardAt);
    put(card, text("LivesStore.Card.Title", kCardTitle), {0, Fit(488, Vi(480))});
    put(card, text("LivesStore.Card.Info", kCardInfo), {0, Fit(-280, (Ko | Chinese)(-300))});
    Node* face = addButton(kBuy, [this] { unlimitedAction(); })->getSpriteNode();
    price = PriceTag::attach(face, unlimitedProduct(), {.at = {0, 8}});

    const Size size = card->getContentSize() * alertContainerScale();
    // kCardBlockAt is the middle of the block in the container's measure, so it is scaled first,
    // and half the size is taken off to get the corner.
    const Vec2 corner = pointIn(this, kCardBlockAt * alertContainerScale()) - Vec2(size) / 2;
    addTouchBlock(corner.x, corner.y, size.width, size.height);
}

void LivesStoreAlert::addHeart() {
    largeLifeSprite = put(container, frame("LivesStoreAlert/LargeLife.png"));
    putGlory(largeLifeSprite);
    livesNumberLabel =
        put(largeLifeSprite, digits("", kLivesDigits), {-10, 296}, {.from = At::Bottom, .anchor = {0.5f, 0.9f}});
}

void LivesStoreAlert::addCoinCounter() {
    // Hangs on the dialog itself and not on the container, so it keeps to the window's corner and
    // needs its own way in and out.
    coinItem = put(this, MainCoinItem::create(nullptr, true), kCounterAt, kCounterPlacing);
    addTouchBlock(coinItem);
}

void LivesStoreAlert::playEntrance() { slideCounterIn(this, coinItem, kCounterAt); }

void LivesStoreAlert::playExit() { slideCounterOut(this, coinItem, kCounterAt); }

void LivesStoreAlert::updateLives() {
    // Brings the data up to the present moment first, because all that follows only reads it.
    lives()->updateLives();
    const bool unlimited = lives()->isDisplayInUnlimited();
    const bool full = lives()->isDisplayFull();

    const std::string number = unlimited ? "u" : std::to_string(lives()->getDispalyNum());
    livesNumberLabel->setString(number);
    // One character gets the scale 1, two get 0.9, and three or more get 0.76. The text is never
    // empty, so the index doesn't fall below 0.
    livesNumberLabel->setScale(kLivesScales[std::min(number.size(), std::size(kLivesScales)) - 1]);

    if (unlimited) {
        updateTexts("LivesStore.Info.Unlimited", kUnlimitedSize, timeText(lives()->getDisplayUnlimitedTime().first));
    } else if (full) {
        updateTexts("LivesStore.Info.Full", kInfoSize, "");
    } else {
        updateTexts("LivesStore.Info.Next", kNextSize, timeText(lives()->getDisplayNextLivesTime().first));
    }
    // Unlimited lives run out and missing ones come back with time, so both need the clock. A
    // full, limited number stands still.
    livesTimerOn = unlimited || !full;
    updateTimer();
    unlimited || full ? showStatuePlayNow() : showStatueRefill();
}

void LivesStoreAlert::updateTexts(const char* key, const Fit& size, const std::string& time) {
    // This runs with every tick of the countdown, so the styles are set anew only when the info
    // changes, while the time is always replaced.
    if (const std::string info = uiText(key); info != infoLabel->getString()) {
        restyle(infoLabel, kInfo.sized(size));
        restyle(timerLabel, kInfo.sized(size));
        infoLabel->setString(info);
    }
    timerLabel->setString(time);
    timerLabel->setVisible(!time.empty());
    // The room is measured at size 70 and shrinks with the text: in Russian, eight characters at
    // size 61 get 315.42 * 61 / 70, about 275. The last factor narrows it further for some
    // languages.
    timerReservedWidth = roomFor(time) * size.get() / kInfoSize * kTimerRoomFactor.get();
}

// Raised, the heart and texts leave room below for two buttons, one above the other; otherwise
// there is only one.
void LivesStoreAlert::placeHeartAndTexts(bool raised) {
    shift(largeLifeSprite, {3, raised ? 229 : 169});
    const float y = raised ? -54 : -234;
    const float infoWidth = layoutWidth(infoLabel);
    if (!timerLabel->isVisible()) {
        shift(infoLabel, {0, y});
    } else if (!raised && infoWidth > kLongestInfoBesideTimer) {
        shift(infoLabel, {0, -166});
        shift(timerLabel, {0, -265});
    } else {
        // Centres info and time as one line. With an info 600 wide and 200 reserved, the middles
        // are at -100 and 300, so that the line reaches from -400 to 400.
        shift(infoLabel, {-timerReservedWidth / 2, y});
        shift(timerLabel, {infoWidth / 2, y});
    }
}

void LivesStoreAlert::updateVideoStatus() {
    // Asks for the real state, whereas updateLives() goes by the displayed one. Where they differ,
    // the call that comes last decides the buttons.
    if (lives()->isInUnlimitedReal() || lives()->isFullReal()) {
        showStatuePlayNow();
        // The video button is hidden now, so its countdown has to stop; updateTimer() keeps the
        // tick only if the lives still need it.
        videoTimerOn = false;
        return updateTimer();
    }
    VideoData* videos = user()->getVideoData();
    if (videos->areVideosOffered()) {
        showStatueRefillVideo();
    } else {
        showStatueRefill();
    }
    // The exchange stands last, so the flag is set only when all the other conditions hold, and a
    // check that fails doesn't use up the request. Later calls find it set and don't ask again.
    if (!AdManager::isAdVideoCached(true) && videos->isOpen() && videos->livesStoreRemain() > 0 &&
        !std::exchange(videoPrepareRequested, true))
        AdManager::prepareAdVideo();
}

void LivesStoreAlert::updateTimer() { tickWhile(this, livesTimerOn || videoTimerOn, &LivesStoreAlert::updateCoolTime); }

// Each update sets its own flag anew, so a countdown that has ended also switches off its part of
// the tick.
void LivesStoreAlert::updateCoolTime(float) {
    if (livesTimerOn) updateLives();
    if (videoTimerOn) updateVideoStatus();
}

void LivesStoreAlert::showStatuePlayNow() {
    placeHeartAndTexts(false);
    if (!playNowButton) playNowButton = addButton(kPlayNow, [this] { playAction(); });
    playNowButton->setVisible(true);
    // The other buttons may not have been built yet, since each is made only when its state first
    // comes up.
    setVisibleIfAny(refillButton, false);
    setVisibleIfAny(videoButton, false);
}

// Once there has been a video button, its room is kept free.
void LivesStoreAlert::showStatueRefill() {
    placeHeartAndTexts(videoButton != nullptr);
    // Once the video button exists, the middle-sized refill button does too, so the big one is
    // made only for a store that has not offered a video yet.
    if (!refillButton) addRefillButton(kBigRefill);
    refillButton->setVisible(true);
    setVisibleIfAny(playNowButton, false);
}

void LivesStoreAlert::showStatueRefillVideo() {
    if (!videoButton) {
        // Takes the place of the big button that updateLives() may already have added, and leaves
        // room for the video button below.
        addRefillButton(kMiddleRefill);
        addVideoButton();
    }
    // Has to follow the making of the video button: showStatueRefill() looks for that button to
    // decide whether to raise the heart and texts.
    showStatueRefill();
    videoButton->setVisible(true);
    updateVideoButton(AdManager::isAdVideoCached(true));
}

void LivesStoreAlert::addRefillButton(const Button& button) {
    if (refillButton) refillButton->removeFromParent();
    refillButton = addButton(button, [this] { refillAction(); });
    put(refillButton->getSpriteNode(),
        row({{text("LivesStore.Refill", kRefill), kRefillY},
             {frame("LivesStoreAlert/Coin.png"), kRefillY},
             {digits(LivesData::kDefaultLivesRefillPrice, {"LivesStoreAlert/CoinNum/"}), 4}},
            {.gap = 23}));
}

void LivesStoreAlert::addVideoButton() {
    videoButton = addButton(kWatch, [this] { watchVideoAction(); });
    Node* face = videoButton->getSpriteNode();
    put(face, row({{frame("LivesStoreAlert/Life.png")},
                   {text("Common.Free", kFree), Fit(6, (Zht | Ja)(0))},
                   {frame("LivesStoreAlert/Video.png")}},
                  {.gap = Fit(50, (Pt | Es | Id)(40))}));
    videoReminder = put(face, MainItemReminderNode::createDefault(), {-63, -30}, {.from = At::TopRight});

    // The face of the disabled button carries two rows, one for loading and one for the countdown,
    // and updateVideoButton() shows one of them at a time.
    Sprite* grey = frame("LivesStoreAlert/ButtonGray.png");
    Sprite* spinner = frame("LivesStoreAlert/Loading.png");
    spinner->runAction(repeatForever(rotateBy(4, 360)));
    videoLoadingNode =
        put(grey, row({{spinner}, {text("Common.Button.Loading", kLoading), Fit(4, Zht(0))}}, kWaitingRow));
    coolTimeIcon = frame("LivesStoreAlert/CoolTime.png");
    coolTimeDigits = digits("", {"LivesStoreAlert/VideoNum/", -4});
    videoCoolTimeNode = put(grey, row({{coolTimeIcon}, {coolTimeDigits, 1}}, kWaitingRow));
    videoButton->setDisableNode(grey);
}

void LivesStoreAlert::updateVideoButton(bool cached) {
    VideoData* videos = user()->getVideoData();
    const bool usedUp = videos->livesStoreRemain() < 1;
    // Needs both a turn left and a video that is ready. Without a turn the countdown shows, even
    // if a video is ready; with a turn but no video, the loading row does.
    videoButton->setEnabled(!usedUp && cached);
    videoLoadingNode->setVisible(!usedUp);
    videoCoolTimeNode->setVisible(usedUp);
    if (usedUp) {
        coolTimeDigits->setString(longClockText(std::max(videos->getLivesStoreCoolTime(), 0)));
        // The width of the digits changes with the time, so the row is laid out again, with the
        // same parts and gap as in addVideoButton().
        lineUp(videoCoolTimeNode, {{coolTimeIcon}, {coolTimeDigits, 1}}, kWaitingRow);
    }
    // Reminds only a player without any lives, and only when the video can be watched at once.
    videoReminder->setVisible(lives()->isEmptyReal() && !usedUp && cached);
    videoTimerOn = usedUp;
    updateTimer();
}

void LivesStoreAlert::refillAction() {
    constexpr int kPrice = LivesData::kDefaultLivesRefillPrice;
    playButtonSound();
    // When the coins can't be taken, the coin store opens and the lives stay as they are.
    if (!user()->getCoinData()->use(kPrice, true)) return pushAlert(CoinStoreAlert::create(StoreSource::LivesStore));

    lives()->refill(true);
    // The store refreshes its own texts and buttons after the refill, and only then tells the
    // other counters of lives and coins.
    updateLives();
    updateVideoStatus();
    MainLivesItem::notifyLivesChanged();
    MainCoinItem::notifyCoinsChanged();
    UmengManager::use(UmengName::kLivesRefill, 1, kPrice);
    TAManager::coinsChanged(TAEventCoins::create(TACoinConsume::LivesRefill, kPrice));
}

void LivesStoreAlert::unlimitedAction() {
    playButtonSound();
    // The source given to init() says where the store was opened, and the purchase is reported
    // under that scene; any other source counts as None.
    PurchaseFlow::buy(unlimitedProduct(), source == Source::LevelBegin ? TAPayScene::LevelBeginLives
                                          : source == Source::Home     ? TAPayScene::Lives
                                                                       : TAPayScene::None);
}

void LivesStoreAlert::watchVideoAction() {
    playButtonSound();
    // Disappears with the tap, and updateVideoButton() decides later whether it comes back.
    videoReminder->setVisible(false);
    video->start();
}

void LivesStoreAlert::rewardWithAdVideoCompleted() {
    Reward* life = Reward::create(RewardID::Lives, 1);
    life->setIsLivesOverMax(false);
    VideoData* videos = user()->getVideoData();
    // Counted before the save, so that the used turn is stored together with the life, and before
    // the report, which reads the count.
    videos->livesStoreWatchSuccess();
    user()->addReward(life, true);
    DataManager::saveUserData();
    reportStoreVideo(TAVideoAdScene::LivesStore, "LivesStoreFreeLife", videos->getLivesStoreWatched());

    updateLives();
    updateVideoStatus();
    showRewardAlert({life}, 1);
}

void LivesStoreAlert::showRewardAlert(const RefVector<Reward>& rewards, int quantity) {
    RewardsAlert* alert = RewardsAlert::create(rewards, quantity, true);
    if (!alert) return;
    // A video may end while the store comes or goes; then it neither makes room nor comes back.
    if (isMoving()) return alert->showInNode(getParent());
    // Set before dismiss(), so that this exit counts as stepping aside for the rewards;
    // backFromRewardAlert() clears it when the store returns.
    hiddenByPush = true;
    alert->setParentAlert(this);
    // Taken before dismiss(), while the heart still stands in its place. With full lives the store
    // will not return, so no mark is needed.
    Node* heart = lives()->isFullReal() ? nullptr : markHeart();
    alert->collectCallback = [this, heart](RewardsAlert* rewards) {
        if (heart) heart->removeFromParent();
        backFromRewardAlert(rewards);
    };
    alert->showInNode(getParent());
    dismiss();
}

// The store is back by the time that the lives land, and its heart counts them.
Node* LivesStoreAlert::markHeart() {
    // Hangs on the store's parent and so outlasts the store's exit, which is why the collect
    // callback has to remove it.
    Node* heart = put(getParent(), group());
    // The heart lies in the container and the mark in the parent, so the position goes through
    // world coordinates from one to the other.
    heart->setPosition(getParent()->toNode(container->toWorld(largeLifeSprite->getPosition())));
    markPlace(heart, Place::Lives);
    return heart;
}

void LivesStoreAlert::backFromRewardAlert(RewardsAlert* rewards) {
    // With full lives there is nothing left to refill, and the store stays away.
    if (!rewards || lives()->isFullReal()) return;
    hiddenByPush = false;
    HomeBar::notifyHideItems();
    // Without a parent the store's exit has already ended, and it enters again beside the rewards.
    // If it still has one, it is not added a second time.
    if (!getParent()) showInNode(rewards->getParent());
    updateLives();
    updateVideoStatus();
    // The end of a dialog counts as that of its parents, and these have just come back or still wait below.
    rewards->setParentAlert(nullptr);
}

void LivesStoreAlert::playAction() {
    playButtonSound();
    // Opened over the dialog that begins a level, the store only has to close to lead the player
    // back there.
    if (dynamic_cast<LevelBeginAlert*>(getParentAlert())) return popAlert();
    dismiss();
    // A given callback replaces the usual way into a level, and is called after the store has been
    // dismissed.
    if (playCallback) return tell(playCallback);

    QNAlertBase* next = nullptr;
    // Without an unlocked level to play, the dialog about coming levels is shown instead.
    if (Level* level = user()->getUnlockedLevel()) {
        next = LevelBeginAlert::create(level, LevelBeginTag::Begin);
    } else {
        next = ComingSoonAlert::create();
    }
    // Reads the parent after dismiss(), and so relies on the store still hanging there while its
    // exit runs.
    if (next) next->showInNode(getParent());
}
