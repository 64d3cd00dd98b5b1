/*
 * Builds a bubble that shows a covered area's rewards and a line counting the tiles still to be
 * healed. The area supplies the rewards, while the count comes from the separate list of healing
 * areas. init makes the bubble, its arrow, the rewards and the label in that order, and fills the
 * label through updateProgress. The owner calls updateProgress again as healing goes on, and asks
 * isDiplayUnlocked whether the tip is finished.
 */
#include "merge/view/tips/MergeCloudTipAlert.h"

#include "data/player/rewards/Reward.h"
#include "engine/controls/Menu.h"
#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/model/tiles/MergeAreaCfg.h"
#include "merge/view/MapParts.h"
#include "ui/util/StringUtil.h"

namespace {

constexpr Size kSize{771, 560};
constexpr float kPanelY = 98;
constexpr TextStyle kTitle{.size = 42, .color = {213, 115, 61}, .shadow = {Color4::White, {0, -2}}};
constexpr float kPlayY = -182;
constexpr Button kPlay{.picture = "Merge/AlertBG/Button36.webp",
                       .key = "Common.Button.PlayMin",
                       .style = edged(Fit(64, Cjk(57), Vi(60), Th(70)), {0, 145, 0}, 5, {2, -2}),
                       .captionAt = {0, Fit(5, (Zht | Ja | Vi | Th)(0), Id(3))}};
constexpr TextStyle kProgress{.size = Fit(38, Chinese(41), (Ja | Ko)(35), Vi(36), Th(46)),
                              .wrap = Fit(750, Ja(610), Ko(540), Vi(580), (Pt | Es)(650), It(630), (Tr | Id)(660))};
constexpr Fit kProgressY(-74, (Zht | Ja | Vi)(-76));
constexpr Color3 kProgressColor{213, 115, 61};
constexpr Color3 kNumberColor{85, 200, 1};

// The rewards count from the foot of their panel.
constexpr Size kIconRoom{200, 150};
constexpr float kWideSpacing = 230;
constexpr float kNarrowSpacing = 180;
constexpr float kIconY = 27.5f;
constexpr float kMoneyY = 37;
constexpr float kMoneyScale = 0.8f;
constexpr DigitStyle kAmount{"MergeUI/CloudNum/", -3};
constexpr Vec2 kAmountAt{10, 50};

}

bool MergeCloudTipAlert::init(MergeArea* covered, const RefVector<MergeArea>& healingAreas) {
    area = covered;
    healing.areas = healingAreas;
    if (!Layer::init()) return false;
    initBubble(stretchedPicture("Merge/MergeUI/CloudBubble.webp", {84, 84, 53, 45}, kSize));
    // Comes before the parts below, since getLift is zero until the arrow has made the tip taller.
    addArrowSprite("MergeUI/CloudArrow.png", 3);

    Sprite* panel = put(content, frame("MergeUI/CloudRewardBG.png"), {0, getLift() + kPanelY});
    put(panel, text("LevelBegin.Info.Rewards", kTitle), {0, 84});
    putButton(putMenu(content), kPlay.movedTo({0, getLift() + kPlayY}), [this] {
        // The button only closes the tip, and does nothing while the tip is still popping up or
        // already leaving.
        if (getDidShow()) dismiss();
    });
    initRewards(panel);
    progressText = put(content, literal("", kProgress), {0, getLift() + kProgressY.get()});
    // Needs the label made just above, which it writes to without a test.
    updateProgress();
    return true;
}

void MergeCloudTipAlert::initRewards(Node* panel) {
    // Without an area or its configuration the panel keeps its heading and stays empty.
    if (!area || !area->getAreaCfg()) return;
    const RefVector<Reward>& rewards = area->getAreaCfg()->getRewardsCfg();
    const float spacing = rewards.size() <= 2 ? kWideSpacing : kNarrowSpacing;
    // Centres the row about the panel's middle. Two rewards use the wide spacing and stand at -115
    // and 115; three use the narrow one and stand at -180, 0 and 180.
    float x = spacing * (1 - static_cast<float>(rewards.size())) / 2;
    for (const Reward* reward : rewards) {
        Node* icon = rewardPicture(reward);
        if (!icon) continue;
        const bool isMoney = reward->getID() == RewardID::Money;
        const MergeItem* item = reward->getMergeItem();
        // An item's picture may be larger than what is seen in it.
        const MergeItemCfg* cfg = item ? item->getMergeItemCfg() : nullptr;
        // An item is fitted by its visible part, so that an empty margin doesn't make it look too
        // small. Other rewards are fitted by the whole picture.
        const Size seen = cfg ? cfg->getImgSize() : icon->getContentSize();
        put(panel, icon, {x, isMoney ? kMoneyY : kIconY},
            {.from = At::Bottom,
             .anchor = {item ? item->getCenterAnchor().x : 0.5f, 0},
             .scale = scaleInto(seen, fitted(kIconRoom)) * (isMoney ? kMoneyScale : 1)});
        // Hung on the panel, not on the icon, so the icon's scale leaves it alone. With the icon
        // at -115 and 150 wide, the right end lies at -115 + 75 + 10 = -30, and longer amounts
        // grow to the left from there.
        put(panel, digits("x" + std::to_string(reward->getNum()), kAmount),
            kAmountAt + Vec2(x + layoutWidth(icon) / 2, 0), {.from = At::Bottom, .anchor = At::Right});
        x += spacing;
    }
}

void MergeCloudTipAlert::updateProgress() {
    // With 12 tiles in all and 5 healed, the line is given 7.
    const int left = healing.getTotalNum() - healing.getHealedNum();
    StringUtil::setHighlightStringForLabel(progressText, uiText("MergeAreaPrompt.Unlock", left), kProgressColor,
                                           kNumberColor);
}
