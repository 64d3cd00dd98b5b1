/*
 * Lays out a slot's skins as a centred row with rings between neighbours and a select button after
 * the last, and moves the row in and out. Reloading stores the slot, places the items, then picks
 * the ready skin and marks it, in that order, since each step reads what the one before it set. A
 * tap on an item changes readySkinID and calls previewCallback; the button hands the same ID to
 * selectCallback. The showing and dismissing flags keep the two animations from overlapping.
 */
#include "rooms/view/SkinBuildSelector.h"

#include "engine/controls/Menu.h"
#include "rooms/model/SlotData.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SkinSelectorItem.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kRing = "MainRoomLayer/SkinSelector/Ring.png";
constexpr float kSpacing = 398;
constexpr float kRingY = 66.5f, kLowerRingY = -128.5f;
// From the last item.
constexpr Vec2 kButtonAt{324, -72.5f};
// Distances from the row's middle; towardsSlot() gives them their sign. The arrow rests at 235 and
// later swings between 240 and 250.
constexpr float kArrowY = 235, kArrowNearY = 240, kArrowFarY = 250;

constexpr float kShowTime = 0.4f, kDismissTime = 0.3f;
constexpr float kArrowFadeTime = 0.2f, kArrowBobTime = 0.7f;
constexpr float kGoneScale = 0.6f;
constexpr int kShowActionTag = 1;

}

SkinBuildSelector::SkinBuildSelector() = default;

SkinBuildSelector::~SkinBuildSelector() = default;

bool SkinBuildSelector::init(SlotData* slot) {
    if (!Node::init()) return false;
    contentNode = put(this, group());
    itemMenu = putMenu(contentNode, 1);
    itemMenu->setOpacityCascading(true);
    selectButton =
        put(itemMenu, SkinSelectorButton::create([this](MenuItem*) { onSelectorButtonClicked(); }), {}, {.z = 1});
    arrow = put(this, frame("MainRoomLayer/SkinSelector/Arrow.png"));
    // The callbacks cannot be set yet at this point, because create() runs init() before the owner
    // holds the object, so the first preview is put off to checkInitPreview().
    reload(slot);
    return true;
}

void SkinBuildSelector::reload(SlotData* slot) {
    slotData = slot;
    layOutItems();
    arrow->setRotation(towardsSlot() > 0 ? 180 : 0);
    arrow->setPosition(fitted(0, towardsSlot() * kArrowY));
    chooseFirstReadySkin();
    updateReadySelectSkin();
}

void SkinBuildSelector::layOutItems() {
    const RefVector<SkinDataQN>& skins = slotData->getSortedSkins();
    // Centres the row on x = 0: three skins give 398 * (1 - 3) / 2 = -398, so the items stand at
    // -398, 0 and 398 with rings at -199 and 199.
    const float firstX = kSpacing * (1 - static_cast<float>(skins.size())) / 2;
    // Items and rings are kept for reuse, so a slot with fewer skins must first hide what an
    // earlier one left.
    for (Node* item : items) item->setVisible(false);
    for (Node* ring : rings) ring->setVisible(false);

    for (std::size_t i = 0; i < skins.size(); ++i) {
        if (i == items.size()) {
            const auto onClick = [this](MenuItem* sender) { onSelectorItemClicked(sender); };
            items.push_back(put(itemMenu, SkinSelectorItem::create(onClick, skins[i])));
        }
        const float x = firstX + i * kSpacing;
        items[i]->reload(skins[i]);
        items[i]->setVisible(true);
        shift(items[i], {x, 0});
        if (i > 0) placeRing(i - 1, x - kSpacing / 2);
    }
    // By symmetry the last item stands at -firstX: with three skins the button goes to 398 + 324 =
    // 722.
    shift(selectButton, kButtonAt - Vec2(firstX, 0));
    leftPos = fitted(firstX - kSpacing / 2, 0);
    rightPos = {selectButton->getPositionX() + selectButton->getContentSize().width / 2, 0};
}

void SkinBuildSelector::placeRing(std::size_t index, float x) {
    if (index == rings.size()) {
        rings.push_back(put(contentNode, frame(kRing), {}, {.z = 2}));
        put(rings.back(), frame(kRing), {0, kLowerRingY}, {.from = At::Bottom});
    }
    rings[index]->setVisible(true);
    shift(rings[index], {x, kRingY});
}

void SkinBuildSelector::chooseFirstReadySkin() {
    readySkinID = slotData->getSelectSkinID();
    if (readySkinID > SkinCfg::kOldSkinID) return;
    const SkinDataQN* first = slotData->getSortedSkins().front();
    readySkinID = first ? first->getID() : SlotData::kFirstNewSkinID;
    needInitPreview = !previewCallback;
    if (previewCallback) previewCallback(slotData->getID(), readySkinID);
}

void SkinBuildSelector::checkInitPreview() {
    if (needInitPreview && previewCallback) previewCallback(slotData->getID(), readySkinID);
}

float SkinBuildSelector::towardsSlot() const {
    return slotData->getSlotPosition().y >= slotData->getSkinSelectorPosY() ? 1 : -1;
}

void SkinBuildSelector::updateReadySelectSkin() {
    for (SkinSelectorItem* item : items) {
        // Hidden items still hold skins of an earlier slot and are passed over.
        if (item->isVisible()) item->select(item->getSkinData()->getID() == readySkinID);
    }
    selectButton->setVisible(readySkinID != SkinCfg::kOldSkinID);
    selectButton->readySelectSkin(slotData->getSkinData(readySkinID));
}

void SkinBuildSelector::onSelectorItemClicked(MenuItem* sender) {
    // Taps count while the row is still coming in, but not once it is leaving.
    if (dismissing) return;
    readySkinID = static_cast<SkinSelectorItem*>(sender)->getSkinData()->getID();
    updateReadySelectSkin();
    if (previewCallback) previewCallback(slotData->getID(), readySkinID);
}

void SkinBuildSelector::onSelectorButtonClicked() {
    if (dismissing) return;
    playButtonSound();
    if (selectCallback) selectCallback(slotData->getID(), readySkinID);
}

void SkinBuildSelector::show() {
    if (showing || dismissing) return;
    showing = true;
    itemMenu->setEnabled(true);

    contentNode->stopAllActions();
    contentNode->setOpacity(0);
    contentNode->setScale(kGoneScale);
    // The three scalings take 0.168 + 0.132 + 0.1 = 0.4 s, which is kShowTime; change them
    // together, or didShow() comes at the wrong moment.
    contentNode->runAction(spawn({
        fadeIn(0.12f),
        sequence({sineOut(scaleTo(0.168f, 1.02f)), sineInOut(scaleTo(0.132f, 0.99f)), sineIn(scaleTo(0.1f, 1))}),
    }));
    arrow->stopAllActions();
    arrow->setOpacity(0);
    arrow->runAction(sequence({delay(kShowTime - kArrowFadeTime), fadeIn(kArrowFadeTime)}));
    // The tag lets didShow() cancel this timer when the owner calls it early, so it does not run a
    // second time.
    runAfter(this, kShowTime, [this] { didShow(); })->setTag(kShowActionTag);
}

void SkinBuildSelector::didShow() {
    showing = false;
    stopActionByTag(kShowActionTag);

    // The x is read once here, so setArrowOffsetX() has to come before the bobbing starts.
    const auto bobTo = [this](float y) {
        return moveTo(kArrowBobTime, {arrow->getPositionX(), fitted(towardsSlot() * y)});
    };
    arrow->stopAllActions();
    arrow->setScale(1);
    arrow->setOpacity(255);
    arrow->runAction(repeatForever(sequence({
        spawn({scaleTo(kArrowBobTime, 0.95f), sineOut(bobTo(kArrowNearY))}),
        spawn({scaleTo(kArrowBobTime, 1), sineIn(bobTo(kArrowFarY))}),
    })));
    selectButton->stopAllActions();
    selectButton->runAction(repeatForever(sequence({sineIn(scaleTo(0.6f, 1.05f)), sineOut(scaleTo(0.9f, 0.95f))})));
}

void SkinBuildSelector::dismiss() {
    if (showing || dismissing) return;
    dismissing = true;
    itemMenu->setEnabled(false);

    contentNode->stopAllActions();
    contentNode->setOpacity(255);
    contentNode->setScale(1);
    contentNode->runAction(spawn({
        fadeOut(kDismissTime),
        sequence(
            {sineInOut(scaleTo(0.075f, 0.99f)), sineOut(scaleTo(0.099f, 1.02f)), sineIn(scaleTo(0.126f, kGoneScale))}),
    }));
    arrow->stopAllActions();
    arrow->runAction(fadeOut(kArrowFadeTime));
    // As long as the closing scalings, 0.075 + 0.099 + 0.126 = 0.3 s; only then is the node hidden
    // and a new show() accepted.
    runAfter(this, kDismissTime, [this] { didDismiss(); });
}

void SkinBuildSelector::didDismiss() {
    dismissing = false;
    setVisible(false);
}

void SkinBuildSelector::hideSelectButton() { selectButton->setVisible(false); }

void SkinBuildSelector::showSelectButton() { selectButton->setVisible(true); }

void SkinBuildSelector::setArrowOffsetX(float x) { arrow->setPositionX(x); }

std::vector<Vec2> SkinBuildSelector::getWorldAllSkinPos() const {
    std::vector<Vec2> places;
    for (const Node* item : items) places.push_back(toWorld(item->getPosition()));
    return places;
}

Vec2 SkinBuildSelector::getWorldButtonPos() const { return toWorld(selectButton->getPosition()); }
