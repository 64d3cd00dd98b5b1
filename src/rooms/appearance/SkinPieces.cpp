/*
 * Builds the visible parts of a skin's items and adds them to a room node. Pictures and skeletons
 * take their scale and depth from the item's configuration, and pose sets a skeleton to an
 * animation and tells its length, so that callers can time what follows. The sparkles look after
 * themselves: each is added on top, runs for a fixed time and is then removed.
 */
#include "rooms/appearance/SkinPieces.h"

#include "app/assets/QNAssetInfo.h"
#include "engine/actions/Actions.h"
#include "engine/render/Sprite.h"
#include "rooms/appearance/RoomResLoader.h"
#include "rooms/model/SkinDataQN.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/words/Skeletons.h"

#include <climits>
#include <map>

namespace {

// The particles are written in the lengths of the layout.
constexpr float kLightTime = 0.96f;

const std::map<ParticleSize, UIAnimationParticle> kLights = {
    {ParticleSize::Small, UIAnimationParticle::SkinLightSmall},
    {ParticleSize::Medium, UIAnimationParticle::SkinLightMedium},
    {ParticleSize::Large, UIAnimationParticle::SkinLightLarge},
};

void showSkinLight(Node* room, const ParticleItemCfg* item) {
    const auto kind = kLights.find(item->getParticleSize());
    Node* light = kind != kLights.end() ? UIAnimationLoader::sharedInstance()->getPartcile(kind->second) : nullptr;
    // A size without an entry in kLights, or a particle that cannot be loaded, just gives no
    // sparkle; the others still appear.
    if (!light) return;
    light->setAnchorPoint({0.5f, 0.5f});
    light->setPosition(item->getPosition());
    light->setScale(item->getScale() * kParticleScale);
    room->addChild(light, INT_MAX);
    light->runAction(sequence({delay(kLightTime), removeSelf()}));
}

}

void placeItemSprite(Node* room, Sprite* sprite, const SkinItemCfg* item) {
    sprite->setAnchorPoint(item->getAnchor());
    sprite->setPosition(item->getPosition());
    // The default scale multiplies both axes: 0.5 across and 1 up with a default of 1.2 give 0.6
    // and 1.2.
    sprite->setScale(item->getScaleX() * item->getDefScale(), item->getScaleY() * item->getDefScale());
    room->addChild(sprite, item->getZOrder());
}

UISpineAnimation* addItemSpine(Node* room, RoomResLoader* loader, const SkinDataQN* skin, const SkinItemCfg* item) {
    const int buildingID = skin->getBuildingID(), roomID = skin->getRoomID(), slotID = skin->getSlotID();
    UISpineAnimation* spine = UISpineLoader::sharedInstance()->getAnimationStory(
        buildingID, roomID, slotID, skin->getID(), item->getID(), loader->getAssetInfo());
    if (!spine) return nullptr;
    // Unlike a picture, the skeleton takes no position and no separate X and Y scale from the
    // item, only the default scale.
    spine->setAnchorPoint({0.5f, 0.5f});
    spine->setScale(item->getDefScale());
    room->addChild(spine, item->getZOrder());
    // Noted only once the skeleton has loaded, so a missing one leaves no key with the loader.
    loader->addSpineKey(StoryUtil::getSkinSpineFileKey(buildingID, roomID, slotID, skin->getID(), item->getID()));
    return spine;
}

std::optional<float> pose(UISpineAnimation* spine, UISpineAnimationID animation, bool loop) {
    const auto* entry = spine->setAnimation(animation, loop);
    const std::optional<float> length = entry ? std::optional(entry->duration) : std::nullopt;
    // A step of zero time applies the new animation without moving it on; otherwise the old pose
    // would stay until the next update.
    spine->update(0);
    return length;
}

void showSkinLights(Node* room, const ParticleItemCfgs& lights) {
    for (const auto& [id, light] : lights) showSkinLight(room, light);
}
