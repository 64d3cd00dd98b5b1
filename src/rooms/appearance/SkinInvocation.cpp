/*
 * Plays the change of one slot's skin: it makes or takes over the item sprites and skeletons, then
 * shows them, sets them idle or hides them. runShow picks an entrance by display ID, waits for its
 * end, hands the items over through the callbacks and then reports that it has finished. An item
 * that is locked to a slot without its new skin is registered in the room and kept unseen, and the
 * show of that other slot brings it in through replayLocks. All waiting goes through after, which
 * keeps the invocation alive.
 */
#include "rooms/appearance/SkinInvocation.h"

#include "rooms/appearance/RoomResLoader.h"
#include "rooms/appearance/Stagger.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/UnrealSlotNode.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <numeric>

using enum SkinDisplayID;

namespace {

// Of an action that decides how well a picture is seen, which the end of the show then leaves alone.
constexpr int kOpacityActionTag = 500;
// An item that waits for another slot is kept unseen beyond the end of a show.
constexpr float kHeldBackTime = 1;
// Used by settle, where nothing is left to wait for and the item has to vanish almost at once.
constexpr float kHeldBackIdleTime = 0.02f;
// Counted as the length of the turn when the last item of an entrance is held back.
constexpr float kLastHeldBackTime = 0.5f;

// Fades that must outlast the entrance have to start here, because handOver sets sprites without
// this tag to full opacity.
void driveOpacity(Sprite* sprite, Action* action) {
    action->setTag(kOpacityActionTag);
    sprite->runAction(action);
}

// The seconds until its turn is over. A missing picture takes its turn all the same.
float play(Sprite* sprite, const Stagger::Turn& turn) {
    if (!sprite) return turn.wait;
    FiniteAction* action = turn.of(sprite);
    sprite->runAction(action);
    return action->getDuration();
}

void hideAll(const auto& items) {
    for (const auto& [itemID, item] : items) item->setVisible(false);
}

}

UnrealSlotNode* SkinStage::holderOf(int slotID) const { return slotNodes->get(slotID); }

// Starts with empty maps and fills them from the skin's items. An item of another display type, or
// one whose picture is not found, gets no entry, so lookups by item ID may come back null.
SkinInvocation::SkinInvocation(const SkinStage& stage, SkinDataQN* skin) : SkinInvocation(stage, skin, {}, {}) {
    for (const auto& [itemID, item] : skin->getSkinItemCfgs()) {
        const ItemDisplayType type = item->getDisplayType();
        if (type == ItemDisplayType::Spine) {
            itemSpines.set(itemID, addItemSpine(stage.skinNode, stage.loader, skin, item));
        } else if (Sprite* sprite = type == ItemDisplayType::Image         ? createImage(itemID)
                                    : type == ItemDisplayType::SpriteFrame ? createFrame(itemID)
                                                                           : nullptr) {
            // Unseen until an entrance fades it in or handOver makes it opaque.
            sprite->setOpacity(0);
            placeItemSprite(stage.skinNode, sprite, item);
            itemSprites.set(itemID, sprite);
        }
    }
}

// Works on items that exist already, and adds nothing to the stage.
SkinInvocation::SkinInvocation(const SkinStage& stage, SkinDataQN* skin, const ItemSprites& sprites,
                               const ItemSpines& spines)
    : stage(stage), skinData(skin), cfg(skin->getSkinInvocationCfg()), itemSprites(sprites), itemSpines(spines) {}

SkinInvocation::~SkinInvocation() = default;

// Null for the old skin and for the first new one itself, so that the same picture is not tried
// twice.
SkinDataQN* SkinInvocation::getFirstNewSkinData() const {
    const SlotData* slot = stage.room->getSlot(skinData->getSlotID());
    const bool isLater = skinData->getID() > SlotData::kFirstNewSkinID;
    return slot && isLater ? slot->getSkinData(SlotData::kFirstNewSkinID) : nullptr;
}

Sprite* SkinInvocation::createImage(int itemID) const {
    const bool isOld = skinData->getID() == SkinCfg::kOldSkinID;
    Sprite* sprite = stage.loader->createImage(isOld ? skinData->getSkinFrameNameImage(itemID)
                                                     : skinData->getSkinFrameNameImageNewSkin(itemID));
    // A later skin may lack a picture of its own, and then borrows that of the first new skin.
    const SkinDataQN* standIn = sprite ? nullptr : getFirstNewSkinData();
    return standIn ? stage.loader->createImage(standIn->getSkinFrameNameImageNewSkin(itemID)) : sprite;
}

Sprite* SkinInvocation::createFrame(int itemID) const {
    const int slotID = skinData->getSlotID();
    std::string name;
    if (skinData->getID() != SkinCfg::kOldSkinID) {
        // Loading comes before the lookup, since a frame can be found by name only once its sheet
        // is in memory. New skins have a sheet for each slot, the old skin one for the room.
        stage.loader->loadSpriteFrameSlotSkin(slotID, skinData->getID());
        name = skinData->getSkinFrameNameSpriteFrameNewSkin(itemID);
    } else if (slotID != SlotData::kFixedSlotID) {
        stage.loader->loadSpriteFrameSkin(SkinCfg::kOldSkinID);
        name = skinData->getSkinFrameNameSpriteFrame(itemID);
    } else {
        // The sheet of the fixed furniture is not loaded here; RoomResLoader::loadResources does
        // that ahead.
        name = skinData->getSkinFrameNameSpriteFrameConstant(itemID);
    }
    if (Sprite* sprite = Sprite::createWithSpriteFrameName(name)) return sprite;

    const SkinDataQN* standIn = getFirstNewSkinData();
    if (!standIn) return nullptr;
    stage.loader->loadSpriteFrameSlotSkin(slotID, standIn->getID());
    return frame(standIn->getSkinFrameNameSpriteFrameNewSkin(itemID));
}

void SkinInvocation::runShow() {
    if (!cfg) {
        showNewSkinLight();
        handOver();
        return finish();
    }
    // With nothing to bring in, even the light is left out.
    if (cfg->getDisplayID() == Together && itemSpines.empty() && itemSprites.empty()) return runIdle();
    if (appearsAtOnce()) {
        // A skeleton without an idle animation goes on with this one.
        if (cfg->getDisplayID() == StaggeredWithSpines) playSpines(StoryUtil::getSkinSpineAnimationShowID);
        showNewSkinLight();
        return runIdle();
    }

    const Entrance entrance = cfg->getDisplayID() == Together ? enterTogether() : enterStaggered();
    // Starts counting where the entrance stopped, so that items released by this slot come in
    // after its own.
    replayLocks(entrance.steps);
    const std::optional<float> lightDelay = getLightDelay();
    after(entrance.time, [this] {
        if (endsWithSpines()) settleAfterEntrance();
        handOver();
    });
    if (lightDelay) after(*lightDelay, [this] { continuous ? showFinalLight() : showNewSkinLight(); });
    // Waits for the later of the two: an entrance of 1.2 seconds and a light after 2 finish at 2.
    // Without a light the entrance alone counts.
    after(std::max(entrance.time, lightDelay.value_or(0)), [this] { finish(); });
}

void SkinInvocation::runIdle() {
    // Goes before handOver, because the tagged fades that settle starts keep held-back sprites
    // from being made opaque.
    settle();
    handOver();
    finish();
}

void SkinInvocation::runHide() {
    // A direct change plays no exit. Together hides the skeletons, Staggered the sprites, and
    // StaggeredWithSpines both.
    if (fromNewSkin && cfg && cfg->isHideOrDirectNewSkin()) {
        if (cfg->getDisplayID() != Staggered) hideAll(itemSpines);
        if (cfg->getDisplayID() != Together) hideAll(itemSprites);
        return finish();
    }
    const std::optional<float> time = leave();
    // No time means that there is nothing to wait for, and the callback then runs before runHide
    // returns.
    time ? after(*time, [this] { finish(); }) : finish();
}

// Needs a configuration, which runShow has checked. Together skips its entrance only for a direct
// change with skeletons; the others also do so when no order of sprites is given.
bool SkinInvocation::appearsAtOnce() const {
    const bool isDirect = fromNewSkin && cfg->isDirectNewSkin();
    return cfg->getDisplayID() == Together ? isDirect && !itemSpines.empty()
                                           : isDirect || cfg->getSpriteActionIndex().empty();
}

bool SkinInvocation::endsWithSpines() const {
    if (itemSpines.empty() || cfg->getDisplayID() == Staggered) return false;
    const std::vector<int>& index = cfg->getSpriteActionIndex();
    // An order whose item IDs add up to 0, such as {0}, counts as no order at all, so the
    // skeletons set the time. The sum is kept in a long long, so that large IDs do not overflow an
    // int.
    return cfg->getDisplayID() == Together || std::accumulate(index.begin(), index.end(), 0LL) <= 0;
}

SkinInvocation::Entrance SkinInvocation::enterTogether() {
    // With skeletons the sprites do not fade in; they stay unseen until handOver makes them
    // opaque.
    if (!itemSpines.empty()) return {.time = playSpines(StoryUtil::getSkinSpineAnimationShowID)};
    for (const auto& [itemID, sprite] : itemSprites) fadeInSprite(sprite);
    return {.time = kSkinFadeTime};
}

SkinInvocation::Entrance SkinInvocation::enterStaggered() {
    const float spineTime =
        cfg->getDisplayID() == StaggeredWithSpines ? playSpines(StoryUtil::getSkinSpineAnimationShowID) : 0;
    Stagger stagger;
    float end = 0;
    auto stillToCome = static_cast<float>(cfg->getSpriteActionIndex().size());
    for (int itemID : cfg->getSpriteActionIndex()) {
        // The fade must still be running when the entrance ends. If the first of three items is
        // held back, two are still to come, and it lasts two steps and one second.
        if (holdBack(itemID, --stillToCome * Stagger::kStepTime + kHeldBackTime)) {
            end = (stagger.getStep() - 1) * Stagger::kStepTime + kLastHeldBackTime;
        } else if (const auto turn = stagger.next(Stagger::actionOf(cfg, itemID))) {
            // Overwritten at each turn, so the last item that takes one sets the end, even if an
            // earlier action runs longer.
            end = play(itemSprites.get(itemID), *turn);
            if (turn->action == StorySpriteAction::NormalShow) stagger.stepBack();
        }
    }
    return {.time = endsWithSpines() ? spineTime : end, .steps = stagger.getStep()};
}

// Answers how long the exit takes, or nothing when there is none to wait for. A skin without a
// configuration leaves as Together does.
std::optional<float> SkinInvocation::leave() {
    if (!cfg || cfg->getDisplayID() == Together) {
        if (itemSpines.empty()) return std::nullopt;
        return playSpines(StoryUtil::getSkinSpineAnimationHideID);
    }
    const float spineTime =
        cfg->getDisplayID() == StaggeredWithSpines ? playSpines(StoryUtil::getSkinSpineAnimationHideID) : 0;
    if (cfg->getSpriteActionIndex().empty()) return std::nullopt;
    Stagger stagger;
    float end = 0;
    for (int itemID : cfg->getSpriteActionIndex()) {
        if (const auto turn = stagger.next(Stagger::actionOf(cfg, itemID))) end = play(itemSprites.get(itemID), *turn);
    }
    return endsWithSpines() ? spineTime : end;
}

float SkinInvocation::playSpines(UISpineAnimationID (*animationOf)(int)) {
    float longest = 0;
    // All skeletons start at once, so the longest sets the time. One for which pose gives no
    // duration counts as 0.
    for (const auto& [itemID, spine] : itemSpines)
        longest = std::max(longest, pose(spine, animationOf(itemID)).value_or(0));
    return longest;
}

void SkinInvocation::fadeInSprite(Sprite* sprite) {
    if (sprite) driveOpacity(sprite, fadeIn(kSkinFadeTime));
}

bool SkinInvocation::holdBack(int itemID, float time) {
    const auto lock = cfg->getLockActions().find(itemID);
    // No lock, or the other slot has its new skin already: the item comes in at its usual turn.
    if (lock == cfg->getLockActions().end() || stage.room->isSlotNewSkin(lock->second)) return false;
    // Registered even when the sprite is missing. The other slot finds the entry by its own ID in
    // replayLocks.
    stage.room->addSlotLockActioInfo(skinData->getSlotID(), lock->second, itemID, Stagger::actionOf(cfg, itemID));
    if (Sprite* sprite = itemSprites.get(itemID)) driveOpacity(sprite, fadeOut(time));
    return true;
}

void SkinInvocation::replayLocks(int step) {
    for (const SlotLockActionInfo* lock : stage.room->getLockActionByTimingSlotID(skinData->getSlotID())) {
        const UnrealSlotNode* holder = stage.holderOf(lock->getSlotID());
        if (Sprite* sprite = holder ? holder->getSkinItemSprite().get(lock->getItemID()) : nullptr) {
            // Does not use up a step. From step 2, a usual action starts at 2, a WithPrevious one
            // after it at 3, and the next usual one also at 3.
            const bool onlyFades = lock->getSpriteAction() == StorySpriteAction::WithPrevious;
            play(sprite,
                 {onlyFades ? StorySpriteAction::NormalShow2 : lock->getSpriteAction(), step * Stagger::kStepTime});
            if (!onlyFades) ++step;
        }
        // Done even if the holder or its sprite is gone, so that the entry does not stay open.
        stage.room->completeSlotLockAction(lock->getSlotID(), lock->getItemID());
    }
}

void SkinInvocation::settleAfterEntrance() {
    if (!fromNewSkin) {
        // These fades carry the opacity tag, so the handOver that follows lets them run to their
        // end.
        for (int itemID : cfg->getCompleteSprites()) fadeInSprite(itemSprites.get(itemID));
    }
    settle();
}

void SkinInvocation::settle() {
    if (cfg && !itemSprites.empty()) {
        for (int itemID : cfg->getSpriteActionIndex()) holdBack(itemID, kHeldBackIdleTime);
    }
    for (const auto& [itemID, spine] : itemSpines) {
        // Only skeletons listed in the configuration repeat their idle animation; without a
        // configuration none does.
        const bool loops = cfg && std::ranges::count(cfg->getIdleLoopSpines(), itemID) > 0;
        pose(spine, StoryUtil::getSkinSpineAnimationIdleID(itemID), loops);
    }
}

void SkinInvocation::handOver() {
    // Told of the whole before the callbacks for single items run.
    if (completeCallback) completeCallback(this);
    for (const auto& [itemID, sprite] : itemSprites) {
        // Sprites in the middle of a tagged fade, such as those held back, keep their opacity.
        if (!sprite->getActionByTag(kOpacityActionTag)) sprite->setOpacity(255);
        if (spriteCallback) spriteCallback(itemID, sprite);
    }
    for (const auto& [itemID, spine] : itemSpines) {
        if (spineCallback) spineCallback(itemID, spine);
    }
}

std::optional<float> SkinInvocation::getLightDelay() const {
    // In a continuous run the slots give no light of their own. The room's last slot shows the
    // light of the room, after the room's delay.
    if (continuous) {
        if (!stage.room->isLastSlotID(skinData->getSlotID())) return std::nullopt;
        return stage.room->getParticleDelay();
    }
    // An active slot carried by this one can ask for no light, and then this slot goes without
    // too.
    if (hasQuietFollower()) return std::nullopt;
    return skinData->getParticleDelay();
}

bool SkinInvocation::hasQuietFollower() const {
    // Needs the skin's own slot to be in the room; the carried slots may be missing and are then
    // passed over.
    return std::ranges::any_of(stage.room->getSlot(skinData->getSlotID())->getCarrySlotIDs(), [this](int slotID) {
        const SlotData* follower = stage.room->getSlot(slotID);
        return follower && follower->isActive() && follower->followSlotNeedNotPlayParticle();
    });
}

void SkinInvocation::showNewSkinLight() {
    showSkinLights(stage.skinNode, skinData->getParticleItemCfgs());
    // New skins add the slot's lights to their own, while the old skin shows just its own.
    if (skinData->getID() != SkinCfg::kOldSkinID)
        showSkinLights(stage.skinNode, stage.room->getSlot(skinData->getSlotID())->getParticleItemCfgs());
}

void SkinInvocation::showFinalLight() { showSkinLights(stage.skinNode, stage.room->getParticleItemCfgs()); }

void SkinInvocation::finish() {
    if (finishedCallback) finishedCallback(this);
}

// On the room, not on an item, which another change of the same slot may take away meanwhile.
void SkinInvocation::after(float seconds, std::function<void()> step) {
    // The steps hold a bare this. The RefPtr beside them keeps the invocation alive until they
    // have run, even if its owner lets go of it earlier.
    runAfter(stage.skinNode, seconds, [self = RefPtr(this), step = std::move(step)] { step(); });
}
