/*
 * Makes the nodes of one skin and plays them in phases. A phase starts in play, whose start
 * function puts items into pending through await; complete takes them out, and the last one makes
 * report call whoever asked. The room's node holds the items as children, while the slot keeps
 * them by item ID for later phases. Splash and idle bypass this count and do not make the slot
 * busy. doHideAfterShowAnim comes last, as it lets go of the items.
 */
#include "events/rooms/snow/SnowRoomBuildSlot.h"

#include "engine/actions/Actions.h"
#include "engine/render/Sprite.h"
#include "rooms/appearance/RoomResLoader.h"
#include "rooms/appearance/Stagger.h"
#include "rooms/model/SlotData.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Timing.h"

#include <utility>

using enum SkinDisplayID;

namespace {

// Indexed by the number of the Phase, so the order must be that of the enum.
constexpr const char* kPhaseNames[] = {"Hide", "Show", "Begin", "Happy"};

const SkinInvocationCfg* invocationOf(const SkinDataQN* skin) { return skin ? skin->getSkinInvocationCfg() : nullptr; }

bool playsSpines(SkinDisplayID display) { return display == Together || display == StaggeredWithSpines; }

bool playsActions(SkinDisplayID display) { return display == Staggered || display == StaggeredWithSpines; }

void idle(int itemID, UISpineAnimation* spine) { pose(spine, StoryUtil::getSkinSpineAnimationIdleID(itemID), true); }

// Stopping the actions first also drops the callbacks that await attached, which point to the
// slot; the item then outlives the slot without reaching back to it.
void fadeAway(Node* item) {
    item->stopAllActions();
    item->runAction(sequence({fadeOut(kSkinFadeTime), removeSelf()}));
}

}

SnowRoomBuildSlot::SnowRoomBuildSlot(Node* roomNode, SlotData* slot, SkinDataQN* skin, RoomResLoader* loader)
    : roomNode(roomNode), slotData(slot), skinData(skin) {
    // Both maps stay empty then, and whatever phase is played reports at once.
    if (!skin) return;
    for (const auto& [itemID, item] : skin->getSkinItemCfgs()) {
        if (item->getDisplayType() == ItemDisplayType::Spine) {
            spines.set(itemID, addItemSpine(roomNode, loader, skin, item));
        } else if (Sprite* sprite = createSprite(item, loader)) {
            placeItemSprite(roomNode, sprite, item);
            sprites.set(itemID, sprite);
        }
    }
}

SnowRoomBuildSlot::~SnowRoomBuildSlot() = default;

// Null for a display type that is neither an image nor a sprite frame; the constructor leaves such
// an item out.
Sprite* SnowRoomBuildSlot::createSprite(const SkinItemCfg* item, RoomResLoader* loader) const {
    if (item->getDisplayType() == ItemDisplayType::Image)
        return loader->createImage(skinData->getSkinFrameNameImage(item->getID()));
    if (item->getDisplayType() != ItemDisplayType::SpriteFrame) return nullptr;
    // The fixed slot takes its frames by another name and loads nothing for the skin here. For
    // other slots the skin's frames have to be loaded before a sprite can be made from them.
    if (slotData->getID() == SlotData::kFixedSlotID)
        return Sprite::createWithSpriteFrameName(skinData->getSkinFrameNameSpriteFrameConstant(item->getID()));
    loader->loadSpriteFrameSkin(skinData->getID());
    return Sprite::createWithSpriteFrameName(skinData->getSkinFrameNameSpriteFrame(item->getID()));
}

void SnowRoomBuildSlot::setItemsVisible(bool visible) {
    for (const auto& [itemID, sprite] : sprites) sprite->setVisible(visible);
    for (const auto& [itemID, spine] : spines) spine->setVisible(visible);
}

void SnowRoomBuildSlot::doHideAnim(Callback done) {
    // The next slot may be bought while this one is still glad of the last, and its build waits for the hiding.
    if (isDoingAnim() && phase != Phase::Hide) {
        // The interrupted phase will not end by itself once its actions are stopped, so its caller
        // is told here. With pending empty, play then accepts the hiding.
        for (Node* item : pending) item->stopAllActions();
        pending.clear();
        report();
    }
    play(Phase::Hide, std::move(done), [this] {
        const SkinInvocationCfg* cfg = invocationOf(skinData);
        if (cfg && playsSpines(cfg->getDisplayID())) {
            for (const auto& [itemID, spine] : spines) {
                const std::optional<float> length = pose(spine, StoryUtil::getSkinSpineAnimationHideID(itemID));
                // A skeleton without a hiding animation fades instead, so that the phase still has
                // something to wait for.
                await(spine, length ? delay(*length) : fadeOut(kSkinFadeTime));
            }
        }
        // Plain sprites leave here only if the skin staggers them. With Together they stay as they
        // are until doHideAfterShowAnim.
        if (cfg && playsActions(cfg->getDisplayID())) playSpriteActions(255);
    });
}

void SnowRoomBuildSlot::doShowAnim(Callback done) {
    play(Phase::Show, std::move(done), [this] {
        // Undoes the hiding by the controller, which keeps new items out of sight while the old
        // ones leave.
        setItemsVisible(true);
        const SkinInvocationCfg* cfg = invocationOf(skinData);
        if (!cfg) return;
        if (playsSpines(cfg->getDisplayID())) {
            for (const auto& [itemID, spine] : spines) {
                // The listener stays for later phases too, until doHideAfterShowAnim takes it
                // away.
                spine->setEventListener([this](const auto*, const std::string& event) { onSpineEvent(event); });
                playSpine(itemID, spine, StoryUtil::getSkinSpineAnimationShowID(itemID));
            }
        }
        if (cfg->getDisplayID() == Together) {
            for (const auto& [itemID, sprite] : sprites) {
                sprite->setOpacity(0);
                await(sprite, fadeIn(kSkinFadeTime));
            }
        }
        if (playsActions(cfg->getDisplayID())) playSpriteActions(0);
        // Timed on the room's node and without capturing this, so the lights come even if the slot
        // has been replaced by then.
        runAfter(roomNode, skinData->getParticleDelay(), [room = roomNode, skin = skinData, slot = slotData] {
            showSkinLights(room, skin->getParticleItemCfgs());
            showSkinLights(room, slot->getParticleItemCfgs());
        });
    });
}

void SnowRoomBuildSlot::doBeginAnim(Callback done) {
    play(Phase::Begin, std::move(done), [this] {
        for (const auto& [itemID, spine] : spines) {
            const UISpineAnimationID begin = StoryUtil::getSkinSpineAnimationBeginID(itemID);
            // A skeleton that lacks the animation idles at once and is not waited for.
            spine->containsAnimation(begin) ? playSpine(itemID, spine, begin) : idle(itemID, spine);
        }
    });
}

void SnowRoomBuildSlot::doHappyAnim(Callback done) {
    play(Phase::Happy, std::move(done), [this] {
        for (const auto& [itemID, spine] : spines) {
            const UISpineAnimationID happy = StoryUtil::getSkinSpineAnimationHappyID(itemID);
            if (!spine->containsAnimation(happy)) continue;
            // No blending from the last animation into the happy one. An empty ID means that there
            // was none to blend from.
            if (spine->getLastAnimationID() != UISpineAnimationID())
                spine->setMix(spine->getLastAnimationID(), happy, 0);
            playSpine(itemID, spine, happy);
        }
    });
}

void SnowRoomBuildSlot::doSplashAnim() {
    for (const auto& [itemID, spine] : spines) {
        const UISpineAnimationID splash = StoryUtil::getSkinSpineAnimationSplashID(itemID);
        if (spine->containsAnimation(splash)) pose(spine, splash);
    }
}

void SnowRoomBuildSlot::doIdleAnim() {
    for (const auto& [itemID, spine] : spines) idle(itemID, spine);
}

void SnowRoomBuildSlot::doHideAfterShowAnim() {
    for (const auto& [itemID, sprite] : sprites) fadeAway(sprite);
    for (const auto& [itemID, spine] : spines) {
        // The skeleton goes on for the length of the fade, and its listener points to this slot,
        // which may be gone by then.
        spine->setEventListener(nullptr);
        fadeAway(spine);
    }
    sprites.clear();
    spines.clear();
    pending.clear();
    // A phase cut off by the fade still tells its caller, who would otherwise wait for good.
    report();
}

void SnowRoomBuildSlot::play(Phase next, Callback done, const std::function<void()>& start) {
    // The callback of an ignored call is dropped, not kept for later.
    if (isDoingAnim()) return;
    phase = next;
    start();
    // Only now, so that an event of a first frame cannot end the phase early.
    phaseDone = std::move(done);
    // Nothing was made pending, or events during the start have finished it already.
    if (!isDoingAnim()) report();
}

// And then it idles. One that lacks the animation fades in.
void SnowRoomBuildSlot::playSpine(int itemID, UISpineAnimation* spine, UISpineAnimationID animation) {
    const std::optional<float> length = pose(spine, animation);
    // Idling is part of the awaited sequence, so it has begun by the time the item counts as done.
    await(spine, sequence({length ? delay(*length) : fadeIn(kSkinFadeTime), call([=] { idle(itemID, spine); })}));
}

// Opacity is what the items start from: 0 to come, 255 to leave. Callers make sure that the skin
// has an invocation config.
void SnowRoomBuildSlot::playSpriteActions(std::uint8_t opacity) {
    const SkinInvocationCfg* cfg = invocationOf(skinData);
    Stagger stagger;
    for (int itemID : cfg->getSpriteActionIndex()) {
        // The turn is drawn before the item is looked up, so that an ID without a node still
        // passes through the stagger.
        const auto turn = stagger.next(Stagger::actionOf(cfg, itemID));
        UISpineAnimation* spine = spines.get(itemID);
        Node* item = spine ? spine : static_cast<Node*>(sprites.get(itemID));
        if (!turn || !item) continue;
        if (spine) idle(itemID, spine);
        item->setOpacity(opacity);
        await(item, turn->of(item));
    }
}

void SnowRoomBuildSlot::await(Node* item, FiniteAction* action) {
    pending.append(item);
    item->runAction(sequence({action, call([this, item, awaited = phase] {
                                  // An event can end a phase before its actions run out. If Happy
                                  // has begun when a delay of Show ends, the phases differ, and
                                  // the item stays pending for Happy.
                                  if (phase == awaited) complete(item);
                              })}));
}

void SnowRoomBuildSlot::complete(Node* item) {
    if (pending.remove(item) && pending.empty()) report();
}

void SnowRoomBuildSlot::report() {
    // The callback may drop the last reference to this slot. phaseDone is emptied before the call,
    // so it runs once and may start a new phase itself.
    const RefPtr self(this);
    if (const Callback done = std::exchange(phaseDone, nullptr)) done(this);
}

// A skeleton may tell that its part is done before its animation ends: "Show2".
void SnowRoomBuildSlot::onSpineEvent(const std::string& event) {
    for (const auto& [itemID, spine] : spines) {
        // During Show, "Show2" completes item 2; during Happy the same event matches nothing. The
        // loop has to end here, because completing may call back and clear the map it walks.
        if (event == kPhaseNames[static_cast<int>(phase)] + std::to_string(itemID)) return complete(spine);
    }
}
