/*
 * Puts the pictures of one slot in one skin onto the map and moves them when the slot is built.
 * The constructor makes a sprite or a skeleton for each item of the skin's configuration and files
 * it by item ID; the animations later look the pictures up there. Hiding and showing go through
 * `play`, which keeps the moving pictures in `running` and tells the call-back when the last has
 * ended. A hide or show asked for in the meantime is ignored. Extra steps run apart from this, on
 * a timer of the map layer.
 */
#include "merge/effects/MergeBuildSlot.h"

#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteFrameCache.h"
#include "merge/model/construction/MergeBuildSkinCfg.h"
#include "merge/model/construction/MergeBuildSkinData.h"
#include "merge/model/construction/MergeBuildSlotData.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/view/MergeMapLayer.h"
#include "merge/view/land/MergeLandLayer.h"
#include "merge/view/land/MergeTilePageLayer.h"
#include "rooms/appearance/SkinPieces.h"
#include "rooms/appearance/Stagger.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/util/SpriteUtil.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {
// An item without a picture of its own shows this one's.
constexpr int kFirstItem = 1;

std::string landName(int map, int land) { return std::to_string(map) + "_" + std::to_string(land); }

// Map 1, land 2, slot 3, skin 4 and item 5 give "MergeSkin1_2_3_4-5".
std::string itemName(int map, int land, int slot, int skin, int item) {
    return "MergeSkin" + landName(map, land) + "_" + std::to_string(slot) + "_" + std::to_string(skin) + "-" +
           std::to_string(item);
}

// Such a picture is not seen before its turn. All others stand there until they leave.
bool popsUp(StorySpriteAction action) {
    using enum StorySpriteAction;
    return action != None && action != BoxHide && action != BuildingHide && action != NormalHide;
}
}

// Takes null for either argument and answers null then, as it does for a skin without a
// configuration, so callers can use it as a test.
MergeBuildSlotSkinCfg* MergeBuildSlot::findSkinCfg(const MergeBuildSlotData* slot, const MergeBuildSkinData* skin) {
    const MergeBuildSkinCfg* cfg = slot && skin ? skin->getSkinCfg() : nullptr;
    return cfg ? cfg->getSlotSkinCfg(slot->getSlotID()) : nullptr;
}

// For 1, 2, 3, 4 and 5 this is "Merge/MergeMap/Map1/MergeLand1_2/MergeSkin1_2_3_4-5.webp".
std::string MergeBuildSlot::getLandTiledImageName(int map, int land, int slot, int skin, int item) {
    return "Merge/MergeMap/Map" + std::to_string(map) + "/MergeLand" + landName(map, land) + "/" +
           itemName(map, land, slot, skin, item) + ".webp";
}

// The same item as a frame is "Skin4/MergeSkin1_2_3_4-5.png".
std::string MergeBuildSlot::getLandTiledSpriteFrameName(int map, int land, int slot, int skin, int item) {
    return "Skin" + std::to_string(skin) + "/" + itemName(map, land, slot, skin, item) + ".png";
}

// Items 4 to 6 of this one slot are cut from the image of the map itself; all others have no
// special image.
std::string MergeBuildSlot::getLandSpecailImageName(int map, int land, int slot, int skin, int item) {
    const bool borrows = map == 1 && land == 1 && slot == 7 && skin == 0 && item >= 4 && item <= 6;
    return borrows ? "Merge/MergeMap/Map1/MergeMap1/Map1_1.webp" : "";
}

MergeBuildSlot::MergeBuildSlot(MergeMapLayer* mapLayer, MergeBuildSlotData* slotData, MergeBuildSkinData* skinData,
                               const Vec2& position)
    : mapLayer(mapLayer), slotData(slotData), skinData(skinData), position(position) {
    initSlotItems();
}

MergeBuildSlot::~MergeBuildSlot() {
    // One key was noted for each skeleton that was created, so loads and unloads stay in balance.
    for (int key : spineKeys) UISpineLoader::sharedInstance()->unloadMergeBuild(key);
}

MergeBuildSkinAnimationCfg* MergeBuildSlot::getAnimationCfg() const {
    const MergeBuildSlotSkinCfg* cfg = findSkinCfg(slotData, skinData);
    return cfg ? cfg->getSkinAnimationCfg() : nullptr;
}

void MergeBuildSlot::initSlotItems() {
    const MergeBuildSlotSkinCfg* cfg = findSkinCfg(slotData, skinData);
    if (!mapLayer || !mapLayer->getMapData() || !cfg) return;
    MergeLandBuildData* building = mapLayer->getMapData()->getLandBuildData(slotData->getLandID());
    for (const auto& [id, item] : cfg->getSkinItemCfgs()) {
        // An item can name a slot of the same land that takes its place: with 5 as the ID it is
        // left out if slot 5 is active, and with 0 it is not tied to one. This is decided at
        // construction and not looked at again.
        const bool replaced = item->getHideSlotID() > 0 && building && building->isSlotActive(item->getHideSlotID());
        if (!replaced) addItem(item);
    }
}

// A picture may lie on another land than its own, or stand among the items of one.
void MergeBuildSlot::addItem(MergeBuildSkinItemCfg* item) {
    Node* land = mapLayer->getLandLayer(item->getDisplayLandID());
    const MergeTilePos* tile = item->getDisplayTilePos();
    // A picture with a tile goes into the page of that tile's land, among the items; the others go
    // straight onto the land layer. Both that layer and the parent must exist, or the item is
    // skipped.
    Node* parent = tile ? mapLayer->getTilePageLayer(tile->getLandID()) : land;
    Node* picture = land && parent ? createPicture(item) : nullptr;
    if (!picture) return;

    const Node* ownLand = mapLayer->getLandLayer(slotData->getLandID());
    // Configured positions count from the slot's own land, wherever the picture ends up. If the
    // parent is another node, the point is taken through world coordinates, or it would shift by
    // the distance between the two.
    const Node* space = ownLand ? ownLand : land;
    const Vec2 at = item->getPosition() + position;
    picture->setPosition(parent == space ? at : parent->toNode(space->toWorld(at)));
    // `changeLocalZOrderForNode` reads the item back from here, so it must be set before the call
    // below.
    picture->setUserObject(item);
    parent->addChild(picture, item->getZOrder());
    changeLocalZOrderForNode(picture, true);
}

// Skeletons file themselves in `createSpine`, and sprites are filed here, so each picture is in
// just one of the two maps.
Node* MergeBuildSlot::createPicture(const MergeBuildSkinItemCfg* item) {
    if (item->getDisplayType() == ItemDisplayType::Spine) return createSpine(item);
    Sprite* sprite = item->getDisplayType() == ItemDisplayType::SpriteFrame ? createFrame(item) : createImage(item);
    if (!sprite) return nullptr;
    sprite->setAnchorPoint(item->getAnchor());
    skinItemSprite.set(item->getID(), sprite);
    return sprite;
}

Sprite* MergeBuildSlot::createFrame(const MergeBuildSkinItemCfg* item) const {
    std::string name = nameOf(getLandTiledSpriteFrameName, item->getID());
    if (!SpriteFrameCache::find(name)) name = nameOf(getLandTiledSpriteFrameName, kFirstItem);
    Sprite* sprite = SpriteUtil::createWithSpriteFrameName(name);
    // The default scale multiplies both axes: 0.5 with axis scales of 2 and 1 gives 1 and 0.5.
    sprite->setScale(item->getDefScale() * item->getScaleX(), item->getDefScale() * item->getScaleY());
    return sprite;
}

Sprite* MergeBuildSlot::createImage(const MergeBuildSkinItemCfg* item) {
    const ItemDisplayType type = item->getDisplayType();
    // A range check on the enum, which relies on the image types lying next to each other in it.
    if (type < ItemDisplayType::Image || type > ItemDisplayType::SpecialImage) return nullptr;
    const auto load = [&](Namer namer, int itemID) {
        return images.create(nameOf(namer, itemID), item, item->getSlope());
    };
    if (type == ItemDisplayType::SpecialImage) return load(getLandSpecailImageName, item->getID());
    Sprite* own = load(getLandTiledImageName, item->getID());
    return own ? own : load(getLandTiledImageName, kFirstItem);
}

UISpineAnimation* MergeBuildSlot::createSpine(const MergeBuildSkinItemCfg* item) {
    const int map = slotData->getMapID(), land = slotData->getLandID(), slot = slotData->getSlotID();
    const int skin = skinData->getSkinID(), id = item->getID();
    UISpineAnimation* spine =
        UISpineLoader::sharedInstance()->getAnimationMergeBuild(map, land, slot, skin, id, nullptr);
    if (!spine) return nullptr;
    spine->setAnchorPoint({0.5f, 0.5f});
    spine->setScale(item->getDefScale());
    spine->setAnimation(StoryUtil::getSkinSpineAnimationIdleID(id), true);
    skinItemSpine.set(id, spine);
    // Noted only after a successful load, since the destructor unloads whatever is listed.
    spineKeys.push_back(StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, id));
    return spine;
}

std::string MergeBuildSlot::nameOf(Namer namer, int itemID) const {
    return namer(slotData->getMapID(), slotData->getLandID(), slotData->getSlotID(), skinData->getSkinID(), itemID);
}

RefVector<Node> MergeBuildSlot::getPictures() const {
    RefVector<Node> pictures;
    for (const auto& [id, sprite] : skinItemSprite) pictures.append(sprite);
    for (const auto& [id, spine] : skinItemSpine) pictures.append(spine);
    return pictures;
}

void MergeBuildSlot::setItemsVisible(bool visible) {
    for (Node* picture : getPictures()) picture->setVisible(visible);
}

void MergeBuildSlot::doHideAnim() {
    if (isDoingAnim()) return;
    if (const MergeBuildSkinAnimationCfg* animation = getAnimationCfg()) {
        // Together moves the skeletons only, Staggered the sprites only, and StaggeredWithSpines
        // both. Sprites that are left standing under Together go later, in `doHideAfterShowAnim`.
        const SkinDisplayID display = animation->getDisplayID();
        if (display == SkinDisplayID::Together || display == SkinDisplayID::StaggeredWithSpines) playSpines(Step::Hide);
        if (display == SkinDisplayID::Staggered || display == SkinDisplayID::StaggeredWithSpines)
            playSpriteActions(Step::Hide);
    }
    // If nothing began to move, no picture will report an end, so the call-back is told here and
    // the build goes on.
    if (!isDoingAnim()) tell(hideCallback, this);
}

void MergeBuildSlot::doShowAnim() {
    if (isDoingAnim()) return;
    if (const MergeBuildSkinAnimationCfg* animation = getAnimationCfg()) {
        // The controller hid the pictures when they were made. This has to come before the sprite
        // actions, which hide again those that wait for their turn.
        showAllItems();
        const SkinDisplayID display = animation->getDisplayID();
        if (display == SkinDisplayID::Together || display == SkinDisplayID::StaggeredWithSpines) playSpines(Step::Show);
        if (display == SkinDisplayID::Staggered || display == SkinDisplayID::StaggeredWithSpines)
            playSpriteActions(Step::Show);
        if (display == SkinDisplayID::Together) {
            for (const auto& [id, sprite] : skinItemSprite) play(sprite, fadeIn(kSkinFadeTime), Step::Either);
        }
    }
    if (!isDoingAnim()) tell(showCallback, this);
}

// A skeleton that lacks the animation fades instead.
void MergeBuildSlot::playSpines(Step step) {
    for (const auto& entry : skinItemSpine) {
        const int id = entry.first;
        UISpineAnimation* spine = entry.second;
        if (step == Step::Hide) {
            // `pose` has already started the animation, so the delay merely measures its length
            // for `play`.
            const auto length = pose(spine, StoryUtil::getSkinSpineAnimationHideID(id));
            play(spine, length ? delay(*length) : fadeOut(kSkinFadeTime), step);
        } else {
            const auto length = pose(spine, StoryUtil::getSkinSpineAnimationShowID(id));
            const auto idle = [spine, id] { spine->setAnimation(StoryUtil::getSkinSpineAnimationIdleID(id), true); };
            // The change to the looping idle is part of the action itself, so it is done before
            // the end is reported.
            play(spine, sequence({length ? delay(*length) : fadeIn(kSkinFadeTime), call(idle)}), step);
        }
    }
}

// The same actions serve to hide a ruin and to show what is built. An item without one only takes its turn.
void MergeBuildSlot::playSpriteActions(Step step) {
    const MergeBuildSkinAnimationCfg* animation = getAnimationCfg();
    const auto& actions = animation->getSpriteActions();
    Stagger stagger;
    for (int id : animation->getSpriteActionIndex()) {
        // The turn is taken before the sprite is looked up, so an item without a sprite still uses
        // up its time and those after it keep theirs.
        const auto turn = stagger.next(actions.contains(id) ? actions.at(id) : StorySpriteAction::None);
        Sprite* sprite = skinItemSprite.get(id);
        if (!turn || !sprite) continue;
        if (step == Step::Show && popsUp(turn->action)) {
            sprite->setVisible(false);
            // Runs beside the action below on the same sprite, and makes it visible just when its
            // turn comes.
            sprite->runAction(sequence({delay(turn->wait), show()}));
        }
        play(sprite, turn->of(sprite), Step::Either);
    }
}

void MergeBuildSlot::play(Node* picture, FiniteAction* action, Step step) {
    const auto ended = [this, picture, step] {
        // The call-backs may let go of the last reference to this slot while it is still in use
        // here.
        const RefPtr<MergeBuildSlot> held = this;
        changeLocalZOrderForNode(picture, true);
        running.remove(picture);
        // Only the last picture to end reports. If three move for 0.3, 0.5 and 0.9 seconds, the
        // call-back comes at 0.9.
        if (isDoingAnim()) return;
        // Sprite actions do not know whether they hide or show, so Either tells both call-backs.
        // The controller sets the one it waits for and clears it once told.
        if (step != Step::Hide) tell(showCallback, this);
        if (step != Step::Show) tell(hideCallback, this);
    };
    changeLocalZOrderForNode(picture, false);
    // Listed before the action runs, so the callers' checks for a running animation hold as soon
    // as they have started one.
    running.append(picture);
    picture->runAction(sequence({action, call(ended)}));
}

// While it moves, even a picture that lies under the items is level with them.
void MergeBuildSlot::changeLocalZOrderForNode(Node* picture, bool settled) {
    const auto* item = static_cast<MergeBuildSkinItemCfg*>(picture->getUserObject());
    const MergeTilePos* tile = item->getDisplayTilePos();
    const MergeTilePageLayer* page = tile ? mapLayer->getTilePageLayer(tile->getLandID()) : nullptr;
    // Pictures directly on a land layer keep the order they were added with.
    if (!page) return;
    const bool above = item->isAboveItems();
    // If the page answers 40 for the tile with a false flag, a picture above the items has 41
    // while it moves and 40 at rest. One below them has 40 while it moves, and at rest the order
    // the page gives for a true flag.
    const int z = page->getItemZorderForTilePos(tile->getX(), tile->getY(), settled && !above);
    picture->setZOrder(!settled && above ? z + 1 : z);
}

// A step for another slot or skin is dropped, so the controller can offer steps without checking
// which skin is on show.
void MergeBuildSlot::addExtraStep(MergeBuildExtraStepCfg* step) {
    if (step && slotData && skinData && step->getSlotID() == slotData->getSlotID() &&
        step->getSkinID() == skinData->getSkinID())
        extraSteps.append(step);
}

void MergeBuildSlot::doExtraAnim() {
    // The captured reference keeps the slot alive until the timer ends, even if its owner lets it
    // go before.
    const auto ended = [this, held = RefPtr(this)] {
        extraSteps.clear();
        tell(extraCallback, this);
    };
    if (!mapLayer) return ended();
    float longest = 0;
    // The steps start together, so the longest decides: ends at 0.8 and 1.5 seconds give a
    // call-back at 1.5. These pictures are not entered in `running`.
    for (const MergeBuildExtraStepCfg* step : extraSteps) longest = std::max(longest, playExtraStep(step));
    runAfter(mapLayer, longest, ended);
}

float MergeBuildSlot::playExtraStep(const MergeBuildExtraStepCfg* step) {
    const int id = step->getItemID();
    const float wait = step->getStartDelay();
    UISpineAnimation* spine = skinItemSpine.get(id);
    Node* picture = spine ? static_cast<Node*>(spine) : skinItemSprite.get(id);
    if (!picture) return 0;
    // A negative delay means that the picture vanishes at once and adds nothing to the time.
    if (wait < 0) {
        picture->setVisible(false);
        return 0;
    }
    // The hide animation is set at once, because its length is needed for the answer, and is
    // frozen at its start until the wait is over. A wait of 0.5 and a length of 1.2 answer 1.7.
    // Sprites, and skeletons without the animation, fade instead.
    if (const auto length = spine ? pose(spine, StoryUtil::getSkinSpineAnimationHideID(id)) : std::nullopt) {
        spine->setTimeScale(0);
        runAfter(spine, wait, [spine] { spine->setTimeScale(1); });
        return wait + *length;
    }
    picture->runAction(sequence({delay(wait), fadeOut(kSkinFadeTime)}));
    return wait + kSkinFadeTime;
}

void MergeBuildSlot::doHideAfterShowAnim() {
    // The parents keep the pictures until each has faded and removed itself, so the maps can be
    // emptied right away. From then on no other animation of this slot finds them.
    for (Node* picture : getPictures()) picture->runAction(sequence({fadeOut(kSkinFadeTime), removeSelf()}));
    skinItemSprite.clear();
    skinItemSpine.clear();
}
