#pragma once

#include "engine/actions/Actions.h"
#include "engine/base/RefVector.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/GiftShootType.h"

#include <tuple>
#include <type_traits>

class EffectPlayer;
class ElementNode;
class Node;
class TileAboveBush;
class TileAboveWall;
class TileBGCover;
class TileBGUnder;
class TilePage;
class TilePageLayer;
class UISpineAnimation;

// A gift waits so long before it shoots. Its beam is drawn so many tiles long, and its light crosses them in so many
// seconds.
inline constexpr float kTimeGiftShoot = 0.1f;
inline constexpr float kLengthGiftLight = 6.3f;
inline constexpr float kTimeGiftLightMoveArrive = 0.36f;

// Shows and sounds what is cleared on one page. The clears decide what goes and when; the page counts as busy while an
// effect is on the screen. An effect does nothing for null, for a view of another class, or without its skeleton.
//
// A level that is passed is the one before the clear. "Both" is for what loses all its levels at once; the other forms
// go by the displayed level, which has been lowered already.
//
// The operations stand in one source file for each of the paragraphs below.
class AnimationController : public Ref {
public:
    AnimationController(TilePage* page, TilePageLayer* layer);
    ~AnimationController() override;
    // The page layer is going; no effect plays after this.
    void clearTilePageLayer();

    bool isAnimationDone() const;
    // Also for a view that has been taken off the board.
    Vec2 getElementWorldPosition(const ElementNode* node) const;
    Vec2 getElementWorldPosition(TilePos cell) const;
    void didSpineAnimComplete(UISpineAnimation* effect);

    // An effect as a step of a sequence, which keeps the views alive:
    //
    //     sequence({delay(wait), effects->createAnimation(&AnimationController::playAnimationRowCol, bomb, isRow)})
    template <class... Parameters> FiniteAction* createAnimation(void (AnimationController::*effect)(Parameters...),
                                                                 std::type_identity_t<Parameters>... arguments) {
        return call([self = RefPtr(this), effect, held = std::tuple(hold(arguments)...)] {
            std::apply([&](const auto&... each) { (self.get()->*effect)(each...); }, held);
        });
    }

    // BombEffects.cpp
    void playAnimationRowCol(ElementNode* bomb, bool isRow);
    void playAnimationCross(ElementNode* bomb);
    void playAnimationCross3(ElementNode* bomb);
    void playAnimationBombArea(ElementNode* bomb);
    void playAnimationBombRainbow(ElementNode* bomb, float duration);
    void playAnimationBombRainbowLight(ElementNode* bomb, ElementNode* target);
    void playAnimationBombRainbowExplode(ElementNode* node);
    void playAnimationBombColoring(ElementNode* bomb, float duration);
    void playAnimationBombColoringLight(ElementNode* bomb, ElementNode* target);
    void playAnimationBombColoringExplode(ElementNode* node);
    void playAnimationBombSingleFire(ElementNode* bomb);
    void playAnimationBombSingleSingleFire(ElementNode* bomb);
    void playAnimationBombSingleHit(TilePos cell);
    void playAnimationBombColoringColoringMix(ElementNode* bomb);
    void playAnimationBombRainbowColoringMix(ElementNode* bomb);
    void playAnimationBombRainbowRainbowMix(ElementNode* bomb);
    void playAnimationBombAreaAreaMix(ElementNode* bomb);
    void playAnimationBombAreaRowColMix(ElementNode* bomb);
    void playAnimationBombRainbowRainbowWave(ElementNode* bomb);
    void playAnimationBombRainbowColoringWave(ElementNode* bomb);
    void playAnimationBombColoringColoringWave(ElementNode* bomb);
    void playAnimationPropHammer(TilePos cell);
    void playAnimationPropHammerCross(TilePos cell);
    void playAnimationPropHammerColor(TilePos cell);

    // TileEffects.cpp: gems, locks, and the layers of a tile. A wall is asked before it is lowered.
    void playAnimationEliminate(ElementNode* gem);
    void playAnimationChainClear(ElementNode* node);
    void playAnimationChainClearDouble(ElementNode* node);
    void playAnimationIceTouch(ElementNode* node);
    void playAnimationIceClear(ElementNode* node);
    void playAnimationIceClearDouble(ElementNode* node);
    void playAnimationGrass(TileBGCover* view);
    void playAnimationFlower(TileBGCover* view);
    void playAnimationStatue(TileBGUnder* view);
    void playAnimationBush(TileAboveBush* view, int level);
    void playAnimationWallClear(TileAboveWall* view, TileDirection side);

    // BlockerEffects.cpp. What is `collected` flies to a goal or a minecart, and so does not break. The effects of a
    // box are for any kind whose layers ElementEffects lists.
    void playAnimationDoghouseClear(ElementNode* node);
    void playAnimationDoghouseClearBoth(ElementNode* node, int level);
    void playAnimationBoxClear(ElementNode* node);
    void playAnimationBoxClearBoth(ElementNode* node, int level);
    void playAnimationColorBoxClear(ElementNode* node);
    void playAnimationColorBoxClearBoth(ElementNode* node, int level);
    void playAnimationPearlBoxClear(ElementNode* node);
    void playAnimationPearlBoxClearBoth(ElementNode* node, int level);
    void playAnimationVaseClear(ElementNode* node, bool isSpecialCenter);
    void playAnimationPotionClear(ElementNode* node, TilePos insidePos);
    void playAnimationPotionBoxClear(ElementNode* node);
    void playAnimationArtworkClear(ElementNode* node, int level);
    void playAnimationPocketWatchClear(ElementNode* node, bool collected);
    void playAnimationPocketWatchClearBoth(ElementNode* node, bool collected, int level);
    void playAnimationFlowerClear(ElementNode* node);
    void playAnimationFlowerClearBoth(ElementNode* node, int level);
    void playAnimationLanternClear(ElementNode* node);
    void playAnimationLanternClearBoth(ElementNode* node, int level);
    void playAnimationGiftClear(ElementNode* node);
    void playAnimationGiftClearBoth(ElementNode* node, int level);
    void playAnimationPinataClear(ElementNode* node);
    void playAnimationPinataClearBoth(ElementNode* node, int level);
    void playAnimationPinataBoxClear(ElementNode* node);
    void playAnimationPinataBoxClearBoth(ElementNode* node, int level);
    void playAnimationBowKnotClear(ElementNode* node, int level);
    void playAnimationBombBoxPieceClear(ElementNode* node, int index);
    void playAnimationBombBoxClear(ElementNode* node);
    void playAnimationCanBoxClear(ElementNode* node);
    void playAnimationKeyGeneratorClear(ElementNode* node);
    void playAnimationKeyGeneratorClearBoth(ElementNode* node, int level);
    void playAnimationSingleBoxClear(ElementNode* node);
    void playAnimationSingleBoxClearBoth(ElementNode* node, int level);
    void playAnimationSingleBoxHit(TilePos cell);
    void playAnimationSafeClear(ElementNode* node);
    void playAnimationSafeClearBoth(ElementNode* node, int level);
    void playAnimationBookcaseClear(ElementNode* node);
    void playAnimationBigFishBoxDismiss(ElementNode* node);
    void playAnimationPumpkinBoxClear(ElementNode* node);
    void playAnimationPumpkinClear(ElementNode* node);
    void playAnimationPumpkinClearBoth(ElementNode* node, int level);
    void playAnimationTreasureBoxClear(ElementNode* node);
    void playAnimationDrinkMachineDismiss(ElementNode* node);

    // RollingEffects.cpp. The weeder's own view drives off.
    void playAnimationCarpetRollsClear(ElementNode* node);
    void playAnimationCarpetRollsClearBoth(ElementNode* node, int level);
    void playAnimationWeederClear(ElementNode* node);

    // ShootingEffects.cpp. Each shot changes its target when it lands.
    void playAnimationGenerator(ElementNode* generator, ElementNode* target);
    void playAnimationGiftLight(ElementNode* gift, ElementNode* target);
    // The beam has reached the target.
    void playAnimationGift2(ElementNode* target);
    // A shot that flies instead.
    void playAnimationGift(ElementNode* gift, ElementNode* target);
    // The picture of what a gift gives; null when there is none.
    static Node* getGiftShootNode(GiftShootType type, bool glow);
    // False when the box has no pinata left to throw.
    bool playAnimationPinata(ElementNode* pinata, ElementNode* target);
    void playAnimationKeyGenerate(ElementNode* generator, ElementNode* target);
    void playAnimationPumpkin(ElementNode* pumpkin, ElementNode* target, float startDelay);
    void playAnimationSingleBoxFire(ElementNode* box);

    // streak/StreakGifts.cpp. The gift turns the gems into bombs, and calls the page's `onStreakWinRewardsAdded` once.
    void playStreakWinRoyalGiftAnim(const RefVector<ElementNode>& gems);
    void playStreakWinMagicGiftAnim(const RefVector<ElementNode>& gems);

private:
    template <class T> static RefPtr<T> hold(T* object) { return object; }
    template <class T> static T hold(T value) { return value; }

    RefPtr<TilePage> tilePage;
    RefPtr<EffectPlayer> player;
};
