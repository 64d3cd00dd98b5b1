#pragma once

#include "engine/base/RefMap.h"
#include "rooms/model/config/skins/ParticleItemCfg.h"
#include "ui/animation/UISpineAnimationID.h"

#include <optional>

class Node;
class RoomResLoader;
class SkinDataQN;
class SkinItemCfg;
class Sprite;
class UISpineAnimation;

// What the main rooms and the snow rooms do alike with the items of a skin.

// By item id.
using ItemSprites = RefMap<int, Sprite>;
using ItemSpines = RefMap<int, UISpineAnimation>;

inline constexpr float kSkinFadeTime = 0.3f;

// Puts an item's picture into the room as it is configured.
void placeItemSprite(Node* room, Sprite* sprite, const SkinItemCfg* item);
// The same for its skeleton, which it loads first. Null when that is missing.
UISpineAnimation* addItemSpine(Node* room, RoomResLoader* loader, const SkinDataQN* skin, const SkinItemCfg* item);

// Starts an animation and shows its first frame at once. Its length; nothing when the skeleton does not have it.
std::optional<float> pose(UISpineAnimation* spine, UISpineAnimationID animation, bool loop = false);

// Over new furniture.
void showSkinLights(Node* room, const ParticleItemCfgs& lights);
