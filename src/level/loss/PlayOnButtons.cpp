/*
 * Lays out the offers for coins and for a video as buttons with a tile for each reward, and works
 * out the extra moves for a player who keeps failing. The tiles gather in rewardItems in the order
 * they are added, and popInTiles brings them in with the dialog. Then playAddExtraMovesAnim lets
 * the extra moves fly into the first tile that shows moves. Each way through that animation ends
 * in didShow, without which the entrance would never be finished.
 */
#include "level/loss/PlayOnAlert.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/PlayOnData.h"
#include "data/player/attempts/PlayOnItem.h"
#include "data/player/progress/ABTestData.h"
#include "level/loss/PlayOnRewardItem.h"
#include "puzzle/model/play/GameData.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kPlayOnKey = "PlayOn.Button.PlayOn";
constexpr Fit kCaptionSize(100, Ru(65), (Pt | Es)(82), (Zh | Ja | It | Vi)(88), (Zht | Ko)(95), De(76), Fr(80), Tr(90));
constexpr Fit kCaptionY(8, Zht(2), Ja(-2));
constexpr Button kPay{.frame = "PlayOnAlert/ButtonGreen.png", .at = {-1.5f, -386}};
// The same button 243 higher, which leaves the lower place to kWatch.
constexpr Button kPayBesideVideo = kPay.movedTo({-1.5f, -143});
constexpr Button kWatch{.frame = "PlayOnAlert/ButtonBlue.png", .at = {3, -403}};
// With a video on offer, the tiles stand on their buttons and not above them.
constexpr float kRoomForTile = 90;
constexpr float kTileOnPayX = -420;
constexpr float kTileOnWatchX = -326;
constexpr Fit kVideoCaptionX(0, Ko(-42), Zht(-18), Th(-30), Id(-20));
constexpr Fit kVideoTileX(0, Ru(-18));

// Above the button, by their number.
struct Tiles {
    // firstX is the middle of the first tile and step the distance to the next. firstPlusX is
    // where the first plus stands; without it no plus is drawn.
    float firstX;
    float step;
    std::optional<float> firstPlusX = {};
};
// The entry at index n is for n + 1 tiles. Three tiles stand at -371, -6.5 and 358, with a plus at
// -189 and at 175.5.
constexpr Tiles kTiles[] = {{0, 0}, {-218, 450, 5.5f}, {-371, 364.5f, -189}};
constexpr float kTileY = 224;
constexpr float kPlusY = 230;
// More than three close ranks.
constexpr float kLongestTileRow = 840;

// Longer rows are spread evenly over kLongestTileRow and get no plus: four tiles start at -420
// with a step of 280 and end at 420. No tiles at all are treated as one, so that the index does
// not wrap below zero.
Tiles tilesFor(std::size_t count) {
    if (count > std::size(kTiles)) return {-kLongestTileRow / 2, kLongestTileRow / static_cast<float>(count - 1)};
    return kTiles[std::max<std::size_t>(count, 1) - 1];
}

void popInTile(PlayOnRewardItem* tile, bool shines) {
    // Start values are restored because the entrance can play again. The two scalings take 0.17 +
    // 0.16 = 0.33 seconds, just as long as the fade, so the tile is fully visible when it settles
    // to its size.
    tile->stopAllActions();
    tile->setScale(1);
    tile->setOpacity(0);
    tile->runAction(
        sequence({delay(0.2f), spawn({sequence({scaleTo(0.17f, 1.5f), scaleTo(0.16f, 0.9f)}), fadeIn(0.33f)}),
                  scaleTo(0.17f, 1), shines ? call([tile] { tile->runShineAction(); }) : nullptr}));
}

}

// Needs a current item; init calls this only when there is one.
void PlayOnAlert::addCoinOffer() {
    const PlayOnItem* offer = offers()->getCurrentItem();
    Node* face = addButton(videoMode ? kPayBesideVideo : kPay, [this] { playOnAction(); })->getSpriteNode();

    LabelExt* caption = text(kPlayOnKey, edged(kCaptionSize, {0, 145, 0}, 5, {4, -4}));
    Digits* price = digits(offer->getPrice(), {"PlayOnAlert/CoinNum/", videoMode ? -2.f : 0.f});
    // With a video on offer the tile stands on the left of the button, so the row moves 90 to the
    // right.
    put(face, row({{caption, kCaptionY}, {frame("PlayOnAlert/Coin.png")}, {price, -2}}, {.gap = 15}),
        {videoMode ? kRoomForTile : 0, 0});
    // Done after the row has been laid out, so that moving the caption or shrinking the price does
    // not shift the other parts.
    if (videoMode) {
        caption->setPositionX(caption->getPositionX() + fitted(kVideoCaptionX));
        price->setScale(Fit(1, Ru(0.88f)).get());
    }

    const RefVector<Reward>& rewards = offer->getRewards();
    const Tiles tiles = tilesFor(rewards.size());
    float index = 0;
    for (Reward* reward : rewards) {
        // A plus belongs in front of each tile but the first, so the tile at index 1 uses
        // firstPlusX itself and later ones add a step each.
        if (index > 0 && tiles.firstPlusX)
            put(face, frame("PlayOnAlert/Plus.png"), {*tiles.firstPlusX + tiles.step * (index - 1), kPlusY});
        addRewardItem(face, reward,
                      videoMode ? Vec2(kTileOnPayX + kVideoTileX.get(), 0)
                                : Vec2(tiles.firstX + tiles.step * index, kTileY));
        ++index;
    }
}

void PlayOnAlert::addVideoOffer() {
    Node* face = addButton(kWatch, [this] { videoAction(); })->getSpriteNode();
    LabelExt* caption = text(kPlayOnKey, edged(kCaptionSize, {0, 114, 180}, 5, {4, -4}));
    Sprite* icon = frame("PlayOnAlert/IconVideo.png");
    // The caption gives way by half the icon's width and the icon by half the caption's. Whatever
    // the widths, this leaves a gap of 30 and centres the pair on 90, clear of the tile. With an
    // icon 100 wide and a caption 400 wide, the caption spans -175 to 225 and the icon 255 to 355.
    // kVideoCaptionX then corrects single languages.
    put(face, caption, {75 - layoutWidth(icon) / 2 + kVideoCaptionX.get(), kCaptionY});
    put(face, icon, {105 + layoutWidth(caption) / 2, 6});
    for (Reward* reward : offers()->getVideoItem()->getRewards())
        addRewardItem(face, reward, {kTileOnWatchX + kVideoTileX.get(), 0});
}

void PlayOnAlert::addRewardItem(Node* face, Reward* reward, const Spot& at) {
    rewardItems.push_back(put(face, PlayOnRewardItem::create(reward), at));
}

void PlayOnAlert::popInTiles() {
    // When extra moves are due, the tiles do not shine yet; didPlayAddExtraMovesAnim starts that
    // after the moves have landed.
    for (PlayOnRewardItem* tile : rewardItems) popInTile(tile, extraMovesForCoins < 1);
}

// Outside the test group extraMovesForCoins stays 0. Scenes other than Main and TreasureChallenge
// count as no failures.
void PlayOnAlert::checkExtraMoves() {
    if (DataManager::currentUser()->getABTestData()->getExtraPlayOn() != ABTestTag::ExtraPlayOn) return;
    const LevelBeginData* tries = DataManager::currentUser()->getLevelBeginData();
    const LevelScene scene = gameData->getLevelScene();
    const int failures = scene == LevelScene::Main                ? tries->getMainFailNum()
                         : scene == LevelScene::TreasureChallenge ? tries->getTCFailNum()
                                                                  : 0;
    // Tested from the highest threshold down, so the largest bonus that has been reached wins.
    extraMovesForCoins = failures >= PlayOnData::kPlayOnExtraFailNum3   ? PlayOnData::kPlayOnExtraMoves3
                         : failures >= PlayOnData::kPlayOnExtraFailNum2 ? PlayOnData::kPlayOnExtraMoves2
                         : failures >= PlayOnData::kPlayOnExtraFailNum1 ? PlayOnData::kPlayOnExtraMoves1
                                                                        : 0;
}

// The entrance ends with it.
void PlayOnAlert::playAddExtraMovesAnim() {
    // The flag is set only when there are extra moves to show, and from then on a repeated
    // entrance goes straight to didShow.
    if (extraMovesForCoins < 1 || std::exchange(extraMovesShown, true)) return didShow();
    const auto found = std::ranges::find_if(rewardItems, &PlayOnRewardItem::showsMoves);
    if (found == rewardItems.end()) return didShow();

    PlayOnRewardItem* moves = *found;
    // The flying tile is put on the dialog, outside the scaled container, so it is given the
    // container's scale to match the tile it lands on: at a container scale of 0.8 and a tile
    // scale of 1 it flies at 0.8.
    moves->flyInExtraMoves(this, extraMovesForCoins, alertContainerScale() * moves->getScale(),
                           [this, moves] { didPlayAddExtraMovesAnim(moves); });
}

void PlayOnAlert::didPlayAddExtraMovesAnim(PlayOnRewardItem* moves) {
    SoundManager::playEffect(SoundEffect::Prop);
    const float time = moves->playAddAnim(extraMovesForCoins);
    // The dialog is ready after a quarter of the jolt, about 0.12 of 0.46 seconds, so the player
    // need not wait for the rest. The shine begins when the jolt is over.
    runAfter(this, time / 4, [this] { didShow(); });
    for (PlayOnRewardItem* tile : rewardItems) runAfter(tile, time, [tile] { tile->runShineAction(); });
}
