#include "level/begin/LevelBeginAlert.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/rewards/LivesData.h"
#include "engine/app/Log.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/render/ColorLayer.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/competitive/race/RaceRankingNode.h"
#include "events/streak/StreakGiftAlert.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/GuideRoundMaskCfg.h"
#include "guide/model/RoomGuideData.h"
#include "guide/model/RoomGuideStepCfg.h"
#include "level/LevelLook.h"
#include "level/LivesStoreAlert.h"
#include "level/PropAlert.h"
#include "level/SideFigure.h"
#include "level/begin/LevelBeginCard.h"
#include "level/begin/LevelHeading.h"
#include "level/begin/LevelStart.h"
#include "level/begin/LevelStreakWinNode.h"
#include "level/begin/PropMenuItem.h"
#include "level/begin/VideoPropLayer.h"
#include "puzzle/model/play/GameData.h"
#include "ui/actions/Slides.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

// Its sound depends on who stands beside it.
constexpr Frame kFrame{
    .background = {.at = {0, -21}},
    .offset = {0, 5},
    .scale = DeviceUtil::getLevelBeginScaleForPad,
    .block = {.shift = -24, .extra = 60},
    .silent = true,
};
constexpr Spot kCloseAt{589, 503};

struct BoosterPlace {
    PropID id;
    float x;
};
constexpr BoosterPlace kBoosters[] = {
    {PropID::BoosterRowCol, -400}, {PropID::BoosterBomb, -2}, {PropID::BoosterRainbow, 390}};
constexpr float kBoosterY = -247.5f;

constexpr Spot kCardAt{-670, 399};
constexpr int kCardZOrder = 12;

constexpr const char* kHintBubble = "Alert/AlertBG/UnlockHintBG.webp";
constexpr Fit kHintWidth(575, Ru(644), Pt(690), Es(736), Chinese(475), (Ja | Th)(530), Tr(800), De(612), It(608),
                         Fr(732));
constexpr TextStyle kHint{.size = 54, .color = {185, 97, 15}};

constexpr float kStreakSignX = 1008.5f;
constexpr float kStreakSignDrop = 340;

constexpr Color4 kGreenEdge(0, 145, 0);
constexpr Fit kCaptionY(11, (Zht | Ja)(3), Vi(7));
constexpr Button kPlay{.picture = "Alert/AlertBG/Button1.webp",
                       .at = {7, -582},
                       .key = "Common.Button.Play",
                       .style = edged(Fit(115, (Cjk | Vi)(105)), kGreenEdge, 5, {4, -4}),
                       .captionAt = {0, kCaptionY}};
constexpr Button kRetry = kPlay.saying("Common.Button.Retry", Fit(kPlay.style.size, De(90), Tr(96), (Es | Fr)(110)));

// The two buttons that stand in its place when a video is on offer.
struct ButtonPair {
    const char* key;
    Fit playSize;
    Fit videoSize;
    Fit captionY;
    Fit iconX;
    Fit plateX;
};
constexpr Fit kPairSize(104, Ru(76), (Pt | Zh | Fr)(90), (Es | Vi)(92), Zht(87), (Ja | Id)(85), Ko(93), De(78), It(88),
                        Tr(95));
constexpr ButtonPair kPlayPair{kPlay.key,
                               kPairSize,
                               kPairSize,
                               kCaptionY,
                               Fit(156, Ru(175), De(173), (Pt | Fr)(167), Es(171), (It | Ja)(160), Vi(159), Tr(169)),
                               Fit(-242, Ru(-252), De(-250))};
constexpr ButtonPair kRetryPair{
    kRetry.key,
    Fit(96, Zh(90), (Zht | Ru)(87), (De | Es)(62), Pt(82), It(81), (Fr | Id)(70), Ja(75), Ko(97), Vi(84), Tr(64),
        Th(85)),
    Fit(96, Zh(90), Zht(87), Ru(85), De(50), (Pt | Vi)(80), Es(58), It(76), Fr(62), Ja(70), Ko(97), Tr(55), Th(83),
        Id(68)),
    Fit(kCaptionY, De(5)),
    Fit(156, (Ru | Es | De | Id)(183), (Pt | It)(172), Fr(186), Ja(170), Ko(168), (Vi | Th)(166), Tr(189)),
    Fit(-242, (Ru | Es | Id)(-263), Pt(-256), De(-269), It(-262), Fr(-266), Ja(-249), (Ko | Th)(-250), Vi(-257),
        Tr(-270))};
constexpr Fit kVideoCaptionX(-31, (Es | Ja)(-26), (Fr | De | Id | Ru | Ko)(-28), Tr(-23));
constexpr float kPairY = -598;
constexpr float kVideoPropTurn = 1.1f;

float girlDistance(bool oneShot) {
    if (!oneShot)
        return byShape({{R1620x2160, 700}, {R1620x2880, 716}, {R1620x3240, 730}, {R1620x3506, 750}, {R1620x3888, 800}});
    return byShape({{R1620x2160, 700},
                    {R1620x2430, 730},
                    {R1620x2700, 710},
                    {R1620x2880, 730},
                    {R1620x3240, 740},
                    {R1620x3506, 760},
                    {R1620x3888, 800}});
}

float raceSignDistance() {
    return byShape({{R1620x2160, 1029.5f},
                    {R1620x2430, 1104.5f},
                    {R1620x2700, 1029.5f},
                    {R1620x2880, 1089.5f},
                    {R1620x3240, 1142.5f},
                    {R1620x3506, 1142.5f},
                    {R1620x3888, 1142.5f}});
}

UserData* user() { return DataManager::currentUser(); }

bool isMultiplierRunning() { return user()->getProp(PropID::Multiplier)->isInUnlimited(); }
int multiplierFactor() { return isMultiplierRunning() ? 2 : 1; }

bool isRacing() {
    const RaceChallenge* race = user()->getRaceChallenge();
    return race->isOpen() && !race->isExpired() && race->isInRaceRound();
}

std::string videoPropFrame(PropID id) {
    return "VideoProp/Video/Video" + std::to_string(static_cast<int>(id)) + ".png";
}

// Takes back a part that the tutorial has held over its darkness.
void takeBack(Node* part, Node* parent, int zOrder) {
    const Vec2 place = part->getParent() ? part->getParent()->toWorld(part->getPosition()) : part->getPosition();
    parent->addChild(part, zOrder);
    part->setPosition(parent->toNode(place));
    part->setScale(1);
}

}

LevelBeginAlert::LevelBeginAlert() = default;
LevelBeginAlert::~LevelBeginAlert() = default;

bool LevelBeginAlert::init(Level* chosen, LevelBeginTag reason) {
    level = chosen;
    tag = reason;
    return level && initAlert();
}

bool LevelBeginAlert::init(GameData* play, LevelBeginTag reason) {
    gameData = play;
    return play && init(play->getLevel(), reason);
}

std::string LevelBeginAlert::getBGFrameName() const { return levelArt("LevelBG", level->getDisplayDifficulty()); }

void LevelBeginAlert::loadResources() {
    const LevelDifficulty difficulty = level->getDisplayDifficulty();
    resources.load({
        .sheets = {"Alert/LevelBegin/LevelBeginAlert",
                   {"GameLayer/Goals", Resources::PvrCcz},
                   "Alert/LevelBegin/VideoProp",
                   "Common/MysteryProgress"},
        .dropOnly = {kHintBubble, levelArt("Close", difficulty), levelArt("TitleBG", difficulty),
                     levelArt("GoalBG", difficulty), levelArt("GoalLightBG", difficulty), "Alert/AlertBG/GoalBG4.webp",
                     "Alert/TreasureMysteryAlert/DetailBubble1.webp", "Alert/TreasureMysteryAlert/DetailBubble2.webp",
                     "RaceChallenge/BoatBG.webp", "RaceChallenge/KnightBG.webp"},
        .spines = {UISpineFileID::LevelBeginShootAni, UISpineFileID::PlayOnShootAni,
                   UISpineFileID::TreasureCountdownAni},
        .armatures = {UIAnimationID::MapItemLight, UIAnimationID::LevelBoosterAni, UIAnimationID::LevelBeginAni},
    });
    if (isRetry()) resources.load({.sheets = {"Alert/LevelBegin/LevelFail"}});
    if (user()->getRaceChallenge()->isOpen())
        resources.load(
            {.sheets = {"RaceChallenge/RaceRanking", "Alert/AvatarAlert/Avatar", "Common/TreasureCountdown"}});
}

bool LevelBeginAlert::initAlert() {
    if (!initFrame(kFrame)) return false;
    if (isRetry()) disableTouchOutBlockClose();

    addButton(boxed(picture(levelArt("Close", level->getDisplayDifficulty()))), kCloseAt, [this] { closeAction(); });
    const LevelHeading heading = LevelHeading::putInto(container, level, tag);
    goalPanel = heading.goalPanel;
    titleAnimation = heading.titleAnimation;
    addBoosters();
    addLevelCard();
    if (level->getLevelID() >= kCanWatchVideoLevel && AdManager::isAdVideoCached(true) &&
        user()->getLevelBeginData()->canWatchVideo(level)) {
        showPlayBtnVideo();
    } else {
        showPlayBtnNormal();
    }
    addSideNodes();
    attachVideoFlow();
    return true;
}

void LevelBeginAlert::addBoosters() {
    const auto pressed = [this](MenuItem* item) { boosterAction(static_cast<PropMenuItem*>(item)); };
    for (std::size_t i = 0; i < boosterItems.size(); ++i) {
        const BoosterPlace& booster = kBoosters[i];
        boosterItems[i] = put(menu, PropMenuItem::create(user()->getProp(booster.id), pressed), {booster.x, kBoosterY});
        boosterItems[i]->setTag(static_cast<int>(booster.id));
    }
}

void LevelBeginAlert::addLevelCard() {
    const LevelScene scene = level->getLevelScene();
    const bool isHard = scene == LevelScene::Main && level->getDisplayDifficulty() != LevelDifficulty::Normal;
    if (!isMultiplierRunning() && scene != LevelScene::TreasureChallenge && !isHard) return;

    levelCard = LevelBeginCard::create(level);
    levelCard->helpCallback = [this] { detailAction(); };
    put(container, levelCard, kCardAt, {.anchor = levelCard->getAnchorPoint(), .z = kCardZOrder});
    addTouchBlock(levelCard);
}

void LevelBeginAlert::showPlayBtnNormal() {
    addButton(isRetry() ? kRetry : kPlay, [this] { playAction(); });
}

void LevelBeginAlert::showPlayBtnVideo() {
    const ButtonPair& pair = isRetry() ? kRetryPair : kPlayPair;
    addButton({.picture = "Alert/AlertBG/Button5.webp",
               .at = {-323, kPairY},
               .key = pair.key,
               .style = kPlay.style.sized(pair.playSize),
               .captionAt = {0, pair.captionY}},
              [this] { playAction(); });
    const Button watch{.picture = "Alert/AlertBG/Button4.webp",
                       .at = {318, kPairY},
                       .key = pair.key,
                       .style = edged(pair.videoSize, {0, 114, 180}, 5, {4, -4}),
                       .captionAt = {kVideoCaptionX, pair.captionY}};
    Node* face = addButton(watch, [this] { videoAction(); })->getSpriteNode();
    put(face, frame("VideoProp/IconVideo.png"), {pair.iconX, 4});

    videoPropID = PropID::BoosterRowCol;
    videoPropBG = put(face, frame("VideoProp/Video/VideoBG.png"), {pair.plateX, 48.5f});
    videoPropIcon = put(videoPropBG, frame(videoPropFrame(videoPropID)));
    videoPropIcon->runAction(repeatForever(sequence({delay(kVideoPropTurn), call([this] { changeVideoProp(); })})));
}

void LevelBeginAlert::addSideNodes() {
    const float top = getContentSize().height;
    const bool racing = isRacing();
    if (isRetry() && !racing) {
        const bool oneShot = level->getDisplayDifficulty() == LevelDifficulty::OneShot;
        failGirl = SideFigure::putDefeated(this, oneShot, girlDistance(oneShot));
        failGirl->addTouchBlocks(this);
    }
    if (user()->getStreakWinChallenge()->isOpenAndActive()) {
        Node* sign = LevelStreakWinNode::create([this](MenuItem*) { streakWinAction(); });
        hang(putMenu(this), sign, kStreakSignX);
        signs.push_back({sign, sign->getPosition(), sign->getPositionY() + fitted(kStreakSignDrop),
                         top + sign->getBoundingBox().size.height / 2});
    }
    if (Node* sign = racing ? RaceRankingNode::create() : nullptr) {
        hang(this, sign, -raceSignDistance());
        const float aboveWindow = top + sign->getBoundingBox().size.height / 3;
        signs.push_back({sign, sign->getPosition(), aboveWindow, aboveWindow});
        container->setZOrder(sign->getZOrder() + 1);
    }
}

void LevelBeginAlert::hang(Node* parent, Node* sign, float x) {
    const float scale = alertContainerScale();
    const float rope = DeviceUtil::isLevelBeginLongRope() ? 423 : 250;
    put(parent, sign, {x * scale, -rope * scale}, {.from = At::Top, .anchor = At::Top, .scale = scale});
    addTouchBlock(sign);
}

void LevelBeginAlert::playEntrance() {
    if (levelCard) levelCard->playCardEnterAnim();
    playPropEnterAnim();
    if (failGirl) {
        failGirl->enter();
    } else {
        SoundManager::playEffect(SoundEffect::Alert);
    }
    for (const Sign& sign : signs) {
        slideIn(sign.node, sign.place, {0, sign.entersFrom - sign.place.y});
        sign.node->setOpacity(0);
        sign.node->runAction(fadeIn(0.3f));
    }
}

void LevelBeginAlert::playPropEnterAnim() {
    for (PropMenuItem* item : boosterItems) item->readyPlayShowAnim();
    runAfter(this, 0.1f, [this] {
        for (PropMenuItem* item : boosterItems) item->playShowAnim();
    });
}

void LevelBeginAlert::playExit() {
    if (failGirl) failGirl->leave();
    for (const Sign& sign : signs) {
        slideOut(sign.node, sign.place, {sign.place.x, sign.leavesTo});
        sign.node->setOpacity(255);
        sign.node->runAction(sequence({delay(0.2f), fadeOut(0.1f)}));
    }
}

void LevelBeginAlert::didShow() {
    AlertTouchBase::didShow();
    if (!isRetry()) startOneShotGuide();
    if (!titleAnimation) return;
    titleAnimation->setTimeScale(1);
    if (!isRetry()) SoundManager::playEffect(SoundEffect::CrownUse);
}

void LevelBeginAlert::closeAction() {
    hideDetailBubble();
    playButtonSound();
    close();
}

void LevelBeginAlert::close() {
    // Once the life is spent, the way leads only into the level.
    if (isMoving() || guideLayer || playPressed) return;
    playButtonSound();
    dismiss();
    HomeBar::notifyShowItems();
    tell(closeCallback, this);
}

bool LevelBeginAlert::onKeyBackAction() {
    if (menuEnabled) close();
    return true;
}

bool LevelBeginAlert::onTouchBegan(Touch* touch, Event* event) {
    hideDetailBubble();
    hideUnlockHint();
    return AlertTouchBase::onTouchBegan(touch, event);
}

void LevelBeginAlert::onTouchEnded(Touch* touch, Event* event) {
    if (menuEnabled) AlertTouchBase::onTouchEnded(touch, event);
}

void LevelBeginAlert::boosterAction(PropMenuItem* item) {
    hideDetailBubble();
    playButtonSound();
    if (guideLayer) guideLayer->onBoosterSelect();

    Prop* prop = item->getProp();
    if (!prop->isUnlock()) return item == unlockHintItem ? hideUnlockHint() : showUnlockHint(item);
    if (prop->isInUnlimited()) return;
    if (item->isPropSelected()) return item->unselectProp();
    if (prop->getNum() > 0) return item->selectProp();

    PropAlert* shop = PropAlert::create(prop, PropTag::Buy, level);
    if (!shop) return;
    shop->willDismissCallback = [self = RefPtr(this)](QNAlertBase*) { self->updateAllPropMenuItem(); };
    pushAlert(shop);
}

void LevelBeginAlert::updateAllPropMenuItem() {
    for (PropMenuItem* item : boosterItems) item->updateStatus();
}

void LevelBeginAlert::showUnlockHint(PropMenuItem* item) {
    if (!unlockHint) {
        unlockHint = put(container, stretchedPicture(kHintBubble, {62, 64, 1, 70}, {kHintWidth.get(), 190}), {},
                         {.anchor = At::Bottom, .z = 11});
        put(unlockHint, frame("LevelBeginAlert/UnlockHintArrow.png"), {0, 30}, {.from = At::Bottom, .anchor = At::Top});
        unlockHintLabel = put(unlockHint, literal("", kHint), {0, 6});
    }
    unlockHint->setPosition(item->getPosition() + Vec2(0, item->getContentSize().height / 2 - fitted(10)));
    unlockHintLabel->setString(uiText("Common.Unlock", item->getProp()->getUnlcokLevel()));
    unlockHintItem = item;
    popIn(unlockHint);
}

void LevelBeginAlert::hideUnlockHint() {
    unlockHintItem = nullptr;
    popOut(unlockHint);
}

void LevelBeginAlert::detailAction() {
    // Its tutorial shows a bubble of its own.
    if (guideLayer && guideLayer->getRoomGuideData()->getGuideScene() == GuideScene::OneShotLevel) return;
    detailBubble && detailBubble->isVisible() ? hideDetailBubble() : showDetailBubble();
}

void LevelBeginAlert::showDetailBubble() {
    if (detailBubble) {
        detailBubble->reloadMoreRewards2(level->getEventMultiply(), multiplierFactor());
    } else {
        detailBubble = put(this, MysteryDetailBubble::createMoreRewards2(level->getEventMultiply(), multiplierFactor()),
                           {}, {.anchor = At::Top, .z = container->getZOrder() + 1});
    }
    detailBubble->setPosition(toNode(container->toWorld(levelCard->getPosition() + levelCard->getBubbleDeltaPos())));
    popIn(detailBubble, {.scale = alertContainerScale()});
}

void LevelBeginAlert::hideDetailBubble() { popOut(detailBubble, {.scale = alertContainerScale()}); }

void LevelBeginAlert::streakWinAction() {
    // A hidden dialog would not hear that its video has been watched.
    if (video->isLocked()) return;
    pushAlert(StreakGiftAlert::createFor(user()->getStreakWinChallenge()->getType()));
}

void LevelBeginAlert::startOneShotGuide() {
    if (level->getDisplayDifficulty() != LevelDifficulty::OneShot || !user()->getOneShotData()->needGuide()) return;
    if (std::exchange(oneShotGuideShown, true)) return;
    RoomGuideData* guide = user()->getRoomGuideData(GuideScene::OneShotLevel);
    if (!guide) return;
    guide->reset();
    guideLayer = RoomGuideLayer::create(guide);
    if (!guideLayer) return;

    guideLayer->dismissCallback = [this](GuideBase*) { guideLayer = nullptr; };
    guideLayer->stepChangeCallback = [this](RoomGuideStepCfg* step) { onGuideStepChange(step); };
    guideLayer->stepCompleteCallback = [this](RoomGuideStepCfg* step, Node* node) { onGuideStepComplete(step, node); };
    guideLayer->showInNode(this);
}

void LevelBeginAlert::onGuideStepChange(RoomGuideStepCfg* step) {
    if (!step || !guideLayer) return;
    const auto handOver = [this](Node* part, bool isButton) {
        part->setScale(alertContainerScale());
        guideLayer->setExtraNode(part, isButton);
    };
    const GuideType type = step->getGuideType();
    if (type == GuideType::SelectBooster && step->getGuideRoundMask()) {
        const auto index = static_cast<std::size_t>(step->getGuideRoundMask()->getMaskPos()) -
                           static_cast<std::size_t>(GuideMaskPos::Booster1);
        if (index < boosterItems.size()) handOver(boosterItems[index], true);
    } else if (type == GuideType::TalkAboutGoals) {
        handOver(goalPanel, false);
    } else if (type == GuideType::TalkAboutOneShot && levelCard) {
        handOver(levelCard, false);
        if (!levelCard->canShowDoubleNode()) return;
        Node* bubble =
            put(levelCard, MysteryDetailBubble::createMoreRewards2(level->getEventMultiply(), multiplierFactor()), {},
                {.from = levelCard->getAnchorPoint(), .anchor = At::Top});
        bubble->setPosition(bubble->getPosition() + levelCard->getBubbleDeltaPos());
        bubble->setTag(kOneShotDetailGuideTag);
    }
}

void LevelBeginAlert::onGuideStepComplete(RoomGuideStepCfg* step, Node* node) {
    if (!step || !node) return;
    if (step->getGuideType() == GuideType::SelectBooster && dynamic_cast<MenuItem*>(node)) {
        takeBack(node, menu, 0);
    } else if (node == goalPanel) {
        takeBack(node, container, 0);
    } else if (node == levelCard) {
        takeBack(node, container, kCardZOrder);
        node->removeChildByTag(kOneShotDetailGuideTag);
    }
}

void LevelBeginAlert::playAction() {
    if (playPressed || guideLayer) return;
    playButtonSound();
    if (!user()->getLivesData()->use()) return pushLivesAlert();
    playPressed = true;

    LevelStart start(level);
    addSelectBoosterToGame(start);
    start.enter(isRetry(), gameData);
}

void LevelBeginAlert::pushLivesAlert() { pushAlert(LivesStoreAlert::create(LivesStoreSource::LevelBegin)); }

void LevelBeginAlert::addSelectBoosterToGame(LevelStart& start) {
    std::vector<Prop*> chosen;
    for (PropMenuItem* item : boosterItems) {
        if (item->isPropSelected()) chosen.push_back(item->getProp());
    }
    start.addBoosters(chosen);
}

void LevelBeginAlert::attachVideoFlow() {
    video = VideoFlow::attach(this, {
                                        .lock = [this](bool locked) { menu->setEnabled(!locked); },
                                        .refused =
                                            [this] {
                                                menuEnabled = true;
                                                if (!AdManager::isAdVideoCached(true)) AdManager::prepareAdVideo();
                                            },
                                        .reward = [this] { playVideoPropAnim(); },
                                    });
    listen(this, kAdVideoCallbackEventDidShowFailed, [this] { menuEnabled = true; });
    listen(this, kAdVideoCallbackEventCompleted, [this] {
        if (!AdVideoCallback::isLatestListener(video)) menuEnabled = true;
    });
}

void LevelBeginAlert::videoAction() {
    playButtonSound();
    if (user()->getLivesData()->isEmptyReal()) return pushLivesAlert();
    menuEnabled = false;
    video->start();
}

void LevelBeginAlert::changeVideoProp() {
    videoPropID = VideoPropLayer::boosterAfter(videoPropID);
    videoPropIcon->setSpriteFrame(videoPropFrame(videoPropID));
    videoPropIcon->runAction(
        sequence({scaleTo(0.1f, 1.3f), scaleTo(0.17f, 0.95f), scaleTo(0.2f, 1.03f), scaleTo(0.2f, 1)}));
}

void LevelBeginAlert::playVideoPropAnim() {
    if (!videoPropBG || !videoPropBG->isVisible()) return;
    videoPropBG->setVisible(false);
    shadowLayer->setVisible(false);
    videoPropIcon->stopAllActions();

    const Vec2 start = videoPropBG->getParent()->toWorld(videoPropBG->getPosition());
    VideoPropLayer* gift = VideoPropLayer::create(videoPropID, start, [this] { enterGameAfterVideo(); });
    addChild(gift, 1);
    gift->show();
}

void LevelBeginAlert::enterGameAfterVideo() {
    if (std::exchange(playPressed, true)) return;
    user()->getLivesData()->use();

    LevelStart start(level);
    start.addVideoBooster(videoPropID);
    addSelectBoosterToGame(start);
    start.enter(isRetry(), gameData);
}
