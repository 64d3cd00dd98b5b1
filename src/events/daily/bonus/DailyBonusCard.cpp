#include "events/daily/bonus/DailyBonusCard.h"

#include "data/DataManager.h"
#include "data/daily/DailyData.h"
#include "data/player/UserData.h"
#include "engine/armature/Armature.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "engine/effects/ParticleSystem.h"
#include "events/daily/DailyWords.h"
#include "rewards/nodes/RewardIcons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/time/LocalizedTime.h"
#include "ui/util/LocalizedFrame.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// What differs between the six small cards and the seventh.
struct CardLook {
    const char* size;
    // Of the picture below the card's middle, and of the amount below the picture's.
    float drop;
    Fit titleSize;
    Fit titleY;
    float amountScale;
    float badgeScale;
    // From a third of the picture's height.
    float badgeY;
    float tomorrowEffectScale;
    float stampScale;
};
constexpr CardLook kSmall{
    "Small", 160,  Fit(60, Cjk(56)), Fit(190, Ja(182), (Zht | Pt | It)(186), (Zh | Ko)(188)), 0.88f, 0.58f, -25,
    1,       0.67f};
constexpr CardLook kBig{"Big", 360, Fit(90, Cjk(80)), Fit(429, Ja(413), (Zht | Pt | It)(421), (Zh | Ko)(425)), 1, 1, 25,
                        1.5f,  1};

constexpr TextStyle kTodayTitle{.color = {204, 73, 0}};
constexpr TextStyle kOtherTitle{.color = {11, 119, 175}, .shadow = {{53, 238, 255}, {2, -2}}};
constexpr TextStyle kBadgeText{.size = 60, .outline = {{218, 38, 71}, 5}};
constexpr DigitStyle kCount{"DailyBonusAlert/CountNum/", 5};
constexpr Spot kTomorrowAt{80, -80};

constexpr UISpineAnimationID kCheckmark{1};
constexpr UISpineAnimationID kLight{2};
constexpr float kLightOutAfter = 0.56f;

enum ZOrder { TitleZ = 1, LightZ, RewardZ, MarkZ };

const CardLook& lookOf(const DailyBonusCard* card) { return card->isBig() ? kBig : kSmall; }

DailyData* daily() { return DataManager::currentUser()->getDailyData(); }

std::string getTitle(int day, int today) {
    if (day == today) return uiText("DailyBonus.Today");
    if (day == today + 1) return uiText("DailyBonus.Tomorrow");
    return uiText("DailyBonus.SignDays", day);
}

}

DailyBonusCard::DailyBonusCard() = default;
DailyBonusCard::~DailyBonusCard() = default;

bool DailyBonusCard::init(int ownDay, int today, Reward* dayReward, Callback pressed) {
    if (!Node::init()) return false;
    day = ownDay;
    setOpacityCascading(true);
    reloadBG(today);
    reloadReward(today, dayReward);
    MenuItem* button = MenuItem::create([this, pressed](MenuItem*) { tell(pressed, this); });
    button->setContentSize(getContentSize());
    put(putMenu(this), button, getPictureOffset());
    return true;
}

bool DailyBonusCard::isBig() const { return day == kDailyMaxSignedDays; }

Vec2 DailyBonusCard::getPictureOffset() const { return {0, -lookOf(this).drop}; }

void DailyBonusCard::reloadReward(int today, Reward* dayReward) {
    if (!dayReward) return;
    reloadBG(today);
    reloadTitle(today);
    reloadLight(today);
    if (reward != dayReward) {
        reward = dayReward;
        reloadItem();
    }
    reloadGained(today);
    if (day != today + 1 || daily()->canSigned()) setVisibleIfAny(tomorrowMarks, false);
}

std::string DailyBonusCard::getBGTextureName(int today) const {
    return std::string("Alert/DailyBonus/") + (day == today ? "SelectBG" : "NormalBG") + lookOf(this).size + ".webp";
}

void DailyBonusCard::reloadBG(int today) {
    if (background) {
        background->setTexture(getBGTextureName(today));
    } else {
        background = put(this, picture(getBGTextureName(today)));
    }
    setContentSize(background->getContentSize());
    shift(background, getPictureOffset());
}

void DailyBonusCard::reloadTitle(int today) {
    const CardLook& look = lookOf(this);
    const TextStyle style = (day == today ? kTodayTitle : kOtherTitle).sized(look.titleSize);
    if (!title) title = put(background, literal("", style), {}, {.z = TitleZ});
    restyle(title, style);
    title->setString(getTitle(day, today));
    shift(title, {0, look.titleY.get() + (isBig() || day == today ? 0 : 3)});
}

// A card that has just been claimed puts its light out in its own time.
void DailyBonusCard::reloadLight(int today) {
    if (day != today) {
        setVisibleIfAny(light, false);
        hideStar();
    } else if (daily()->canSigned()) {
        showLight();
        showStar();
    }
}

std::string DailyBonusCard::getItemTextureName() const {
    if (isBig() && reward->getID() == RewardID::Coin) return "DailyBonusAlert/Icon30big.png";
    return rewardIconFrame(reward, "DailyBonusAlert/Icon");
}

void DailyBonusCard::reloadItem() {
    if (item) {
        item->setSpriteFrame(getItemTextureName());
    } else {
        item = put(background, frame(getItemTextureName()), {}, {.z = RewardZ});
    }
    const bool isTimedBooster = reward->isUnlimitedPropBooster();
    item->setScale(isBig() ? 1 : reward->getID() == RewardID::Coin ? 0.9f : 0.7f);
    shift(item, {0, isBig() ? 8 : isTimedBooster ? -20 : 0});

    if (amount) amount->removeFromParent();
    if (isTimedBooster) {
        amount = putUnlimited();
    } else {
        amount = reward->getID() == RewardID::UnlimitedLives ? putLocalizedTime() : putCountLabel();
    }
}

Node* DailyBonusCard::putCountLabel() {
    Digits* count = digits(reward->getNumString(), kCount);
    float x = 0;
    if (isBig() && reward->getID() == RewardID::Coin) {
        const Sprite* coin =
            put(count, frame("DailyBonusAlert/IconCoin.png"), {-20, 0}, {.from = At::Left, .anchor = At::Right});
        x = layoutWidth(coin) / 2 + 10;
    }
    return put(background, count, {x, -lookOf(this).drop}, {.z = RewardZ, .scale = lookOf(this).amountScale});
}

Node* DailyBonusCard::putLocalizedTime() {
    LocalizedTime* time = LocalizedTime::createWithHoursMinutes(reward->getLocalizedHoursNumber(),
                                                                reward->getLocalizedMinutesNumber(), kCount.path, true);
    time->setOpacityCascading(true);
    return put(background, time, {0, -lookOf(this).drop}, {.z = RewardZ, .scale = lookOf(this).amountScale});
}

Node* DailyBonusCard::putUnlimited() {
    const CardLook& look = lookOf(this);
    Sprite* badge = put(background, frame("DailyBonusAlert/IconUnlimitedBG.png"), {0, look.badgeY},
                        {.from = {0.5f, 1.0f / 3}, .anchor = {0.46f, 0.5f}, .z = RewardZ, .scale = look.badgeScale});
    Sprite* sign = put(badge, frame("DailyBonusAlert/IconUnlimited.png"));
    const Label* time = put(badge, literal(reward->getNumString(), kBadgeText), {-layoutWidth(sign) / 2, -2});
    shift(sign, {layoutWidth(time) / 2, -5});
    return badge;
}

void DailyBonusCard::reloadGained(int today) {
    const bool isBeingChecked = day == today && checkRunning;
    const bool isGained = day < today || (day == today && today == daily()->getSignedDays() && !checkRunning);
    if (isGained && !gained)
        gained = put(background, frame("DailyBonusAlert/Allright.png"), {20, -50}, {.anchor = At::Left, .z = MarkZ});
    setVisibleIfAny(gained, isGained);
    if (!isBeingChecked) setVisibleIfAny(check, false);
}

void DailyBonusCard::didShowCard(int today) {
    shown = true;
    if (day != today) return hideStar();
    if (daily()->canSigned()) showStar();
}

void DailyBonusCard::willDismissCard() {
    shown = false;
    hideStar();
}

void DailyBonusCard::showLight() {
    if (light) return light->setVisible(true);
    light = putSkeleton(background, SharedSkeletons::DailyBonusAni, {}, {.z = LightZ});
    playLoop(light, kLight);
}

void DailyBonusCard::showStar() {
    if (shown && !star) star = putParticles(background, UIAnimationParticle::DailyStar, LightZ);
}

void DailyBonusCard::hideStar() {
    if (star) std::exchange(star, nullptr)->removeFromParent();
}

void DailyBonusCard::showClaimAni() {
    showCheck();
    runAfter(this, kLightOutAfter, [this] {
        setVisibleIfAny(light, false);
        hideStar();
    });
}

void DailyBonusCard::showCheck() {
    if (!check) check = putSkeleton(background, SharedSkeletons::DailyBonusAni, {0, -30}, {.z = MarkZ});
    if (!check) return;
    check->setVisible(true);
    check->setCompleteListener([this](const auto*) { checkRunning = false; });
    checkRunning = check->setAnimation(kCheckmark, false) != nullptr;
}

void DailyBonusCard::showTomorrowAni() {
    const CardLook& look = lookOf(this);
    if (tomorrowMarks) tomorrowMarks->removeFromParent();
    tomorrowMarks = put(background, group(), kTomorrowAt, {.z = MarkZ});

    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    Armature* effect = loader->getArmature(UIAnimationID::DailyTomorrowAni);
    put(tomorrowMarks, effect, {}, {.scale = look.tomorrowEffectScale});
    loader->playArmature(effect, "DailyTomorrowAni", false, false);

    const float scale = look.stampScale;
    Sprite* stamp =
        put(tomorrowMarks, localizedFrame("DailyBonusAlert/Tomorrow/Tomorrow.png"), {}, {.scale = 6 * scale});
    stamp->setOpacity(0);
    stamp->runAction(sequence({spawn({scaleTo(0.27f, 0.95f * scale), fadeIn(0.27f)}), scaleTo(0.23f, 1.1f * scale),
                               scaleTo(0.07f, 0.98f * scale), scaleTo(0.1f, 1.03f * scale), scaleTo(0.13f, scale)}));
}
