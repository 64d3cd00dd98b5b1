/*
 * Lays out a panel with a land's name and slot count, the stars held against the price, the
 * rewards and three buttons. init keeps the building and the slot, and the add methods read from
 * them, so both are checked before anything is laid out. Pressing build compares stars and price
 * again, then either reports the shortage and stays open, or reports the build and closes. Closing
 * also decides whether the home bar goes back to normal.
 */
#include "merge/view/tips/MergeBuildTipAlert.h"

#include "data/player/rewards/Reward.h"
#include "engine/controls/Menu.h"
#include "merge/model/MergeData.h"
#include "merge/model/StarData.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/view/MapParts.h"
#include "ui/home/HomeBar.h"

namespace {

constexpr TextStyle kTitle =
    edged(Fit(85, (Ru | Vi | Tr)(80), (Zh | Ko)(74), (Zht | Ja)(75), Th(100)), {10, 100, 192}, 5, {0, -3});
constexpr Spot kTitleAt{0, Fit(37, (Ru | Th)(43), Es(34), (Zht | Ja)(33), Vi(31), Tr(40))};

constexpr DigitStyle kStars{"MergeUI/BuildTip/StarCyanNum/"};
constexpr DigitStyle kTooFewStars{"MergeUI/BuildTip/StarRedNum/"};

constexpr TextStyle kHeading{
    .size = Fit(70, (Cjk | Vi)(65), Th(73)), .color = {213, 115, 61}, .shadow = {Color4::White, {0, -4}}};
constexpr float kOrnamentGap = 25;
constexpr float kRewardSpacing = 240;
constexpr float kRewardY = -180;
constexpr Size kRewardRoom{220, 160};
constexpr float kMoneyScale = 0.95f;
constexpr DigitStyle kAmount{"MergeUI/BuildTip/ItemNum/"};

constexpr Button kClose{.picture = "Alert/AlertBG/Close0.webp", .box = kCloseBox, .at = {601, 489}};
constexpr Button kHelp{.frame = "MergeUI/BuildTip/Help.png", .box = kCloseBox, .at = {-556.5f, 410}};
constexpr Button kBuild{.picture = "Merge/AlertBG/Button42.webp",
                        .at = {0, -355},
                        .key = "Common.Build",
                        .style = edged(Fit(116, Ru(91), (Pt | Es)(110), Cjk(95), Fr(100), It(107), Vi(86), Tr(103)),
                                       {0, 145, 0}, 5, {2, -2}),
                        .captionAt = {0, Fit(10, (Zht | Ja)(5), Tr(7), Id(14))}};

// Asked afresh at each call, so a press on the build button counts the stars held then, not those
// drawn when the panel was made.
int starsHeld() { return MergeData::current()->getStarData()->getStarReal(); }

}

MergeBuildTipAlert::MergeBuildTipAlert() = default;
MergeBuildTipAlert::~MergeBuildTipAlert() = default;

bool MergeBuildTipAlert::init(MergeLandBuildData* building, MergeBuildSlotData* slot) {
    buildData = building;
    slotData = slot;
    if (!Layer::init() || !building || !slot) return false;
    initBubble(picture("Merge/AlertBG/AlertBG36.webp", kEnlarged));
    addTitle();
    addStars();
    addRewardsHeading();
    initRewards();
    addButtons();
    return true;
}

void MergeBuildTipAlert::addTitle() {
    Sprite* plate = put(content, picture("Merge/AlertBG/TitleBG7.webp"), {-8.5f, 575});
    put(plate, text("MergeBuild.Land_" + std::to_string(buildData->getLandID()), kTitle), kTitleAt);
    const std::string slots =
        "(" + std::to_string(buildData->getUnlockSlotNum()) + "/" + std::to_string(buildData->getTotalSlotNum()) + ")";
    // Reads like "(2/5)": two slots unlocked of five. It keeps the title's colours but has its own
    // size and font.
    put(plate, literal(slots, kTitle.sized(51).inFont(kNumberFont)), {0, -38});
}

void MergeBuildTipAlert::addStars() {
    Sprite* panel = put(content, frame("MergeUI/BuildTip/StarBG.png"), {3, 282});
    put(panel, frame("MergeUI/BuildTip/Star.png"), {0, 42.5f});
    const int price = slotData->getPrice();
    // The stars held stand before the price, and turn to the other digits only when they fall
    // short. With 3 held and a price of 5 they do; with exactly 5 they don't, which agrees with
    // the test in buildAction.
    put(panel,
        row({{digits(starsHeld(), starsHeld() < price ? kTooFewStars : kStars)},
             {digits("-" + std::to_string(price), kStars)}}),
        {0, -89});
}

void MergeBuildTipAlert::addRewardsHeading() {
    const Node* heading = put(content, text("LevelBegin.Info.Rewards", kHeading), {0, 52});
    // One ornament on either side of the heading. For a heading 300 wide they start at 175 and
    // -175. Both are anchored at their left edge, and the scale of -1 mirrors the second about
    // that edge, so that it too points away from the words.
    for (float side : {1.0f, -1.0f}) {
        put(content, frame("MergeUI/BuildTip/Pattern.png"), {side * (layoutWidth(heading) / 2 + kOrnamentGap), 50},
            {.anchor = At::Left})
            ->setScaleX(side);
    }
}

void MergeBuildTipAlert::initRewards() {
    // Without a configuration the panel still opens, just with no rewards under the heading.
    if (!slotData->getSlotCfg()) return;
    const RefVector<Reward>& rewards = slotData->getSlotCfg()->getRewards();
    // Centres the row: three rewards start at -240 and go on to 0 and 240. The count is cast first
    // because 1 minus an unsigned size would wrap around.
    float x = kRewardSpacing * (1 - static_cast<float>(rewards.size())) / 2;
    for (const Reward* reward : rewards) {
        Node* icon = rewardPicture(reward);
        if (!icon) continue;
        const float scale = scaleInto(icon->getContentSize(), fitted(kRewardRoom)) *
                            (reward->getID() == RewardID::Money ? kMoneyScale : 1);
        put(content, icon, {x, kRewardY}, {.anchor = At::Bottom, .scale = scale});
        // The amount is a child of the icon and would shrink or grow with it. The inverse scale
        // cancels that: an icon at 0.5 gets an amount at 2, so all amounts come out equally large.
        put(icon, digits("x" + std::to_string(reward->getNum()), kAmount), {-20, 0},
            {.from = At::BottomRight, .anchor = At::Bottom, .scale = 1 / scale});
        x += kRewardSpacing;
    }
}

void MergeBuildTipAlert::addButtons() {
    Menu* menu = putMenu(content);
    putButton(menu, kClose, [this] {
        playButtonSound();
        dismiss();
    });
    putButton(menu, kHelp, [this] {
        playButtonSound();
        report(MergeUIButtonTag::BuildHelp, this);
    });
    putButton(menu, kBuild, [this] { buildAction(); });
}

void MergeBuildTipAlert::buildAction() {
    playButtonSound();
    // The panel stays open here, and only the shortage is reported.
    if (starsHeld() < slotData->getPrice()) return report(MergeUIButtonTag::BuildStarNotEnough, this);
    // Reported before closing, because dismiss asks whether the slot is built. A listener that
    // builds it during this call keeps the bar from being reset.
    report(MergeUIButtonTag::Build, this);
    dismiss();
}

void MergeBuildTipAlert::dismiss() {
    MergeTipAlertBase::dismiss();
    // Sent as the closing animation starts, not when it ends.
    if (!slotData->isBuilt()) HomeBar::notifyShowItemsNormal();
}
