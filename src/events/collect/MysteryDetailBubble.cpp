/*
 * Lays out a bubble with an arrow on its top edge, filled with a row of rewards, a hint or both,
 * or with three icons that carry a count. The create functions make an empty node and pass it to a
 * reload function. Each layout starts with loadCommon, fills the panel and the hint, and calls
 * resize before it places them, because their heights are measured from the foot of the resized
 * node.
 */
#include "events/collect/MysteryDetailBubble.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "events/rooms/TreasureBoxRewardNode.h"
#include "rewards/nodes/DetailBubble.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/words/Words.h"

namespace {

constexpr float kArrowHeight = 18.5f;
constexpr TextStyle kHint{.size = 50, .color = {195, 99, 37}};

constexpr Fit kListHintSize(50, Ru(45), Fr(48), Vi(46), Chinese(52));
constexpr Fit kLoneHintWidth(520, (Ru | Ja | Id)(680), (Pt | Es | It | Ko | Vi)(620), Chinese(540), Fr(650));
constexpr float kRewardStep = 186;
constexpr Size kOneRewardPanel(260, 217);

constexpr Size kMorePanel(680, 205);
constexpr Size kMoreBubble(781, 389);
constexpr Fit kMoreRaise(0, Chinese(20));
constexpr Fit kDoubleHintSize(41, (Ru | Pt | It | Tr)(38), (Ja | Vi | Th)(45), Id(35.5f), Chinese(52));
constexpr Fit kMoreHintSize(41, (Ru | Es | It | De)(38), Pt(36), (Ja | Vi | Zh | Th)(45), Zht(42.5f), Fr(35.5f), Tr(40),
                            Id(36.5f));
constexpr TextStyle kTimes{.size = 42, .outline = {{168, 88, 56}, 5}};

}

MysteryDetailBubble* MysteryDetailBubble::create(const RefVector<Reward>& rewards, const std::string& text) {
    auto* bubble = make<MysteryDetailBubble>();
    bubble->reload(rewards, text);
    return bubble;
}

MysteryDetailBubble* MysteryDetailBubble::createMoreRewards(int count) {
    auto* bubble = make<MysteryDetailBubble>();
    bubble->reloadMoreRewards(count);
    return bubble;
}

MysteryDetailBubble* MysteryDetailBubble::createMoreRewards2(int count, int factor) {
    auto* bubble = make<MysteryDetailBubble>();
    bubble->reloadMoreRewards2(count, factor);
    return bubble;
}

bool MysteryDetailBubble::init() {
    setOpacityCascading(true);
    return Node::init();
}

void MysteryDetailBubble::loadCommon() {
    // The pieces are made once and used again by later reloads. The bubble's size here is only a
    // start, which resize replaces.
    if (!bubble) {
        bubble = put(this, detailBubblePicture(kMoreBubble));
        arrow = put(this, frame("MysteryProgress/DetailArrow.png"), {}, {.anchor = At::Top});
        panel =
            put(this, stretchedPicture("Alert/TreasureMysteryAlert/DetailBubble2.webp", {80, 80, 72, 51}, kMorePanel));
        hintLabel = put(this, literal("", kHint));
    }
    // Icons are built anew for each layout. Panel and hint start hidden, so a layout shows just
    // what it loads.
    panel->removeAllChildren();
    panel->setVisible(false);
    hintLabel->setVisible(false);
}

void MysteryDetailBubble::loadRewardBubble(const Size& size) {
    panel->setVisible(true);
    panel->setContentSize(fitted(size));
}

void MysteryDetailBubble::loadHintLabel(const std::string& text, const Fit& fontSize, const Fit& width) {
    hintLabel->setVisible(true);
    // Font size and wrapping are set here, so the label can be measured as soon as this returns.
    restyle(hintLabel, kHint.sized(fontSize).wrapped(width));
    hintLabel->setString(text);
}

void MysteryDetailBubble::resize(const Size& size) {
    bubble->setContentSize(fitted(size));
    // The node is 18.5 higher than the bubble to make room for the arrow: a bubble of 389 gives a
    // node of 407.5, with the bubble's centre 194.5 above the foot.
    setContentSize(fitted(Size(size.width, size.height + kArrowHeight)));
    shift(bubble, {0, size.height / 2}, At::Bottom);
    shift(arrow, {}, At::Top);
}

void MysteryDetailBubble::reload(const RefVector<Reward>& rewards, const std::string& text) {
    const bool hasRewards = !rewards.empty();
    const bool hasText = !text.empty();
    // With nothing to show, no pieces are made, and on a new node the members stay null.
    if (!hasRewards && !hasText) return;
    loadCommon();

    // Three rewards make a panel 260 + 2 * 186 = 632 wide, with icons at 120, 306 and 492. Without
    // rewards the width is meaningless and is not used.
    const Size panelSize(kOneRewardPanel.width + kRewardStep * (static_cast<float>(rewards.size()) - 1),
                         kOneRewardPanel.height);
    if (hasRewards) loadRewardBubble(panelSize);
    float x = 120;
    for (Reward* reward : rewards) {
        put(panel, TreasureBoxRewardNode::create(reward), {x, reward->getID() == RewardID::UnlimitedLives ? 115 : 105},
            {.from = At::BottomLeft});
        x += kRewardStep;
    }

    Size content;
    if (hasText) {
        loadHintLabel(text, kListHintSize, hasRewards ? panelSize.width : kLoneHintWidth);
        // Margins around the text, with a least size: a hint of 500 by 60 still gets 650 by 250.
        content = {std::max(layoutWidth(hintLabel) + 100, 650.f), std::max(layoutHeight(hintLabel) + 70, 250.f)};
    }
    // The panel sets the width, and the heights add up. Three rewards over a hint 60 high give 722
    // by 250 + 217 + 97 = 564; without a hint the height is 217 + 70 = 287.
    if (hasRewards) content = {panelSize.width + 90, content.height + panelSize.height + (hasText ? 97 : 70)};
    const Size outer(content.width + 20, content.height + 25);
    resize(outer);
    // With a hint the panel stays low, its top at 248.5, and the hint goes above it at 283. Alone,
    // either one is centred.
    shift(panel, {0, hasText ? 140 : outer.height / 2}, At::Bottom);
    shift(hintLabel, {0, hasRewards ? 283 : outer.height / 2 + 5}, At::Bottom);
}

void MysteryDetailBubble::reloadMoreRewards(int count) {
    loadMoreRewards(count, [=] { return literal("x" + std::to_string(count), kTimes); });
}

void MysteryDetailBubble::reloadMoreRewards2(int count, int factor) {
    // The factor picks the colour of the digits as well: 2 with a factor of 3 shows a green x6,
    // and with a factor of 1 a yellow x2.
    const DigitStyle style{factor > 1 ? "MysteryProgress/DetailGreenNum/" : "MysteryProgress/DetailYellowNum/", -5};
    loadMoreRewards(count * factor, [=] { return digits("x" + std::to_string(count * factor), style); });
}

// Takes a maker and not a node, because each of the three icons needs a count of its own: a node
// can have only one parent.
void MysteryDetailBubble::loadMoreRewards(int times, const std::function<Node*()>& makeCount) {
    loadCommon();
    loadRewardBubble(kMorePanel);
    const bool glints = DataManager::currentUser()->getTreasureCollect()->isOfGems();
    float x = 150;
    // The last icon follows the kind of item that the event collects.
    for (const std::string item : {"Medal", "Key", glints ? "Red" : "Single"}) {
        Sprite* icon = put(panel, frame("MysteryProgress/Detail" + item + ".png"), {x, 104}, {.from = At::BottomLeft});
        put(icon, makeCount(), {39, -45});
        x += 188;
    }
    // Doubling has its own wording, while other counts are put into the text.
    if (times == 2) {
        loadHintLabel(uiText("TreasureMystery.DoubleRewards"), kDoubleHintSize, kMorePanel.width);
    } else {
        loadHintLabel(uiText("TreasureMystery.MoreRewards", times), kMoreHintSize, kMorePanel.width);
    }
    resize(kMoreBubble);
    // In Chinese the panel is raised by 20 and the hint by half of that.
    shift(panel, {0, 125 + kMoreRaise.get()}, At::Bottom);
    shift(hintLabel, {0, 296 + kMoreRaise.get() / 2}, At::Bottom);
}

void MysteryDetailBubble::onLanguageChanged() {
    // Null as long as no layout has been loaded.
    if (!hintLabel) return;
    const TTFConfig& config = hintLabel->getTTFConfig();
    // Changes the font alone and keeps the size chosen when the hint was laid out.
    hintLabel->setTTFConfig({LocalizeUtil::getLocalizedUIFont(), config.fontSize});
}
