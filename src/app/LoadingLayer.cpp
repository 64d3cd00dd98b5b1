/*
 * Builds the cover and times its coming and going. init chooses the tip and builds either the
 * years card or the loading picture. show fades to black, showPart2 brings in the content behind
 * that black and clears it, and after a stay didShow tells the owner, who changes the scenes and
 * calls dismiss. The background fades last, and its end leads to didDismiss. Members that this
 * kind of cover lacks stay null or empty, and the later steps test for that.
 */
#include "app/LoadingLayer.h"

#include "app/LoadingSkeletons.h"
#include "app/SceneParam.h"
#include "app/ads/AdBanner.h"
#include "app/ads/AdBannerCallback.h"
#include "engine/render/ColorLayer.h"
#include "engine/render/TextureCache.h"
#include "puzzle/model/play/GameData.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The backgrounds before it are those of the four difficulties.
constexpr int kSnowBackground = 4;
constexpr Vec2 kTipAt{0, 96};

struct SnowPicture {
    const char* file;
    Vec2 at;
    // Degrees by which it tilts as it pops in.
    float tilt;
};
constexpr SnowPicture kSnowPictures[] = {
    {"Transition/SnowRoom/SnowRoomBG.webp", {17, 105}, -4.4f},
    {"Transition/SnowRoom/SnowRoom1.webp", {10.5f, 112.5f}, 3.2f},
};

constexpr TextStyle kYearsStyle{.size = 160, .color = Color4::White};
constexpr TextStyle kLoadingStyle{
    .size = Fit(114, (Cjk | Vi)(105)), .color = Color4::White, .shadow = {{0, 0, 0, 64}, {1, -5}}};
constexpr float kLoadingY = 225;
constexpr float kGapToBanner = 20;

constexpr int kCoverZOrder = 2;
constexpr float kCoverFadeTime = 0.2f;
// The content stays so long before the scenes are changed, and again after it.
constexpr float kStayTime = 0.8f;
constexpr float kYearsStayBefore = 1.3f;
constexpr float kYearsStayAfter = 1.8f;

// Relies on the order of the tips: those from Merge1 on without a case of their own share
// LoadingAni2, and the level tips before them share LoadingAni.
UISpineFileID fileOf(LoadingHelpID tip) {
    using enum LoadingHelpID;
    switch (tip) {
    case Merge5:
        return LoadingSkeletons::LoadingAni3;
    case Merge6:
        return LoadingSkeletons::LoadingAni4;
    case MergeStore:
        return LoadingSkeletons::LoadingAni5;
    case MergeLevelBox:
        return LoadingSkeletons::LoadingAni6;
    case Merge7:
        return LoadingSkeletons::LoadingAni7;
    default:
        return tip >= Merge1 ? LoadingSkeletons::LoadingAni2 : LoadingSkeletons::LoadingAni;
    }
}

// Each tip has two animations, in the order of the tips.
int firstAnimationOf(LoadingHelpID tip) {
    constexpr int kEntranceOfFirstTip = 36;
    // Level1 enters with animation 36 and leaves with 37; Merge1, five places later, has 46 and
    // 47. A tip inserted in the middle of the enumeration would shift the animations of all those
    // after it.
    return kEntranceOfFirstTip + 2 * (static_cast<int>(tip) - static_cast<int>(LoadingHelpID::Level1));
}

UISpineAnimationID entranceOf(LoadingHelpID tip) { return UISpineAnimationID{firstAnimationOf(tip)}; }
UISpineAnimationID exitOf(LoadingHelpID tip) { return UISpineAnimationID{firstAnimationOf(tip) + 1}; }

// Null for other kinds of parameter and for no parameter at all, since a cast of null gives null.
const GameData* gameDataOf(const SceneParam* param) {
    if (const auto* puzzle = dynamic_cast<const SceneParamPuzzle*>(param)) return puzzle->getGameData();
    if (const auto* home = dynamic_cast<const SceneParamMain*>(param)) return home->getGameData();
    return nullptr;
}

bool displaysYears(const SceneParam* param) {
    if (const auto* home = dynamic_cast<const SceneParamMain*>(param)) return home->getDisplayYears();
    if (const auto* intro = dynamic_cast<const SceneParamOutside*>(param)) return intro->getDisplayYears();
    return false;
}

void bounceIn(Node* caption) {
    caption->setScale(0);
    caption->setOpacity(0);
    caption->runAction(
        sequence({spawn({scaleTo(0.23f, 1.1f), fadeIn(0.23f)}), scaleTo(0.17f, 0.95f), scaleTo(0.17f, 1)}));
}

void swingIn(Node* picture, float tilt) {
    // The laid-out scale is read before it is set to zero, so that the picture can overshoot to
    // 1.15 times that size and settle back on it.
    const float scale = picture->getScaleX();
    picture->setScale(0);
    picture->setRotation(0);
    picture->setOpacity(0);
    picture->runAction(sequence({
        spawn({sineOut(scaleTo(0.3f, 1.15f * scale)), sineInOut(rotateTo(0.3f, tilt)), fadeIn(0.3f)}),
        spawn({sineInOut(scaleTo(0.2f, scale)), rotateTo(0.2f, 0)}),
    }));
}

}

bool LoadingLayer::init(SceneParam* param) {
    if (!Layer::init()) return false;
    const GameData* gameData = gameDataOf(param);
    // Comes before the building, as both kinds of cover look at helpID.
    helpID = chooseLoadingHelp(param, gameData ? gameData->getLevel() : nullptr);

    contentNode = put(this, group(layoutWindow()));
    if (displaysYears(param)) {
        buildYearsCard();
    } else {
        buildLoadingPicture(gameData);
    }
    // Starts out transparent and lies above the content, so the same layer can darken the old
    // scene and then reveal the cover.
    coverLayer = ColorLayer::create(Color4(0, 0, 0, 0));
    addChild(coverLayer, kCoverZOrder);
    // A banner may turn up after the caption has been placed, so the caption is placed anew then.
    listen(this, kAdBannerCallbackEventWillDisplay, [this] { checkBannerDisplaying(); });
    return true;
}

void LoadingLayer::buildYearsCard() {
    background = ColorLayer::create(Color4::Black);
    contentNode->addChild(background);
    // The wording follows the destination: "Later" on the way to the snow room, "Ago" on any
    // other.
    yearsLabel =
        put(contentNode, text(helpID == LoadingHelpID::SnowRoom ? "SnowRoom.Later" : "SnowRoom.Ago", kYearsStyle));
}

void LoadingLayer::buildLoadingPicture(const GameData* gameData) {
    const bool isSnow = helpID == LoadingHelpID::SnowRoom;
    const LevelDifficulty difficulty = gameData ? gameData->getDisplayDifficulty() : LevelDifficulty::Normal;
    // Snow takes LoadingBG4; otherwise the number is that of the difficulty, with Normal where
    // there is no game data.
    const std::string file =
        "Transition/LoadingBG" + std::to_string(isSnow ? kSnowBackground : static_cast<int>(difficulty)) + ".webp";
    background = put(contentNode, picture(file, kEnlargedFor1080));
    // Taken out of the cache at once, so that the cache does not hold this large picture beyond
    // the cover.
    TextureCache::remove(file);

    const float padScale = DeviceUtil::getAlertScaleForPad();
    if (isSnow) {
        for (const SnowPicture& snow : kSnowPictures) {
            resources.load({.dropOnly = {snow.file}});
            // Added in the order of kSnowPictures, because showPart2 finds each picture's tilt by
            // its index.
            pictures.push_back(
                put(contentNode, picture(snow.file, kEnlargedFor1080), snow.at * padScale, {.scale = padScale}));
        }
    } else {
        resources.load({.spines = {fileOf(helpID)}});
        spineAnimation = putSkeleton(contentNode, fileOf(helpID), kTipAt * padScale, {.scale = padScale});
    }
    loadingLabel = put(contentNode, text("Common.Loading", kLoadingStyle), {0, kLoadingY},
                       {.from = At::Bottom, .scale = padScale});
}

void LoadingLayer::show() {
    AdBanner::showBanner();
    checkBannerDisplaying();
    // The content stays hidden until the black is complete; shown earlier, it would cover the old
    // scene abruptly.
    contentNode->setVisible(false);
    setVisible(true);
    coverLayer->setOpacity(0);
    coverLayer->runAction(sequence({fadeIn(kCoverFadeTime), call([this] { showPart2(); })}));
}

void LoadingLayer::showPart2() {
    contentNode->setVisible(true);
    if (loadingLabel) bounceIn(loadingLabel);
    if (spineAnimation) {
        spineAnimation->setAnimation(entranceOf(helpID), false);
        // Applies the first pose of the entrance now, before the black begins to clear.
        spineAnimation->update(0);
    }
    for (std::size_t i = 0; i < pictures.size(); ++i) swingIn(pictures[i], kSnowPictures[i].tilt);
    if (yearsLabel) {
        yearsLabel->setOpacity(0);
        yearsLabel->runAction(fadeIn(0.5f));
    }
    // didShow follows 1 second after the black is complete, 0.2 for clearing and 0.8 of stay, or
    // 1.5 seconds with the years card.
    coverLayer->runAction(sequence({
        fadeOut(kCoverFadeTime),
        delay(yearsLabel ? kYearsStayBefore : kStayTime),
        call([this] { didShow(); }),
    }));
}

void LoadingLayer::didShow() {
    if (showCallback) showCallback(this);
}

void LoadingLayer::dismiss() {
    if (loadingLabel) loadingLabel->runAction(fadeOut(0.34f));
    if (spineAnimation) spineAnimation->setAnimation(exitOf(helpID), false);
    for (Node* picture : pictures) picture->runAction(sequence({delay(kStayTime), fadeOut(0.2f)}));
    if (yearsLabel) yearsLabel->runAction(sequence({delay(kStayTime), fadeOut(1)}));
    // The background outlasts the rest, so its end can stand for the end of all. Snow pictures are
    // gone after 1 second and the background after 1.2; the years text is gone after 1.8 seconds,
    // just when its background begins to fade.
    background->runAction(sequence({
        delay(yearsLabel ? kYearsStayAfter : kStayTime),
        fadeOut(0.4f),
        call([this] { didDismiss(); }),
    }));
}

void LoadingLayer::didDismiss() {
    // The owner is told before the cover is hidden and the banner dismissed, so the callback must
    // not destroy this layer.
    if (dismissCallback) dismissCallback(this);
    setVisible(false);
    AdBanner::dismissBanner();
}

void LoadingLayer::checkBannerDisplaying() {
    // The years card has no caption to move.
    if (!loadingLabel) return;
    const float aboveBanner =
        AdBanner::getAdHeight() + loadingLabel->getContentSize().height / 2 + fitted(kGapToBanner);
    // The caption is only ever raised. Leaving fitting aside, a banner 300 high and a caption 100
    // high give 300 + 50 + 20 = 370, which wins over 225; over a low banner the usual height
    // stays. Without a banner the caption returns to it.
    loadingLabel->setPositionY(AdBanner::isBannerDisplaying() ? std::max(fitted(kLoadingY), aboveBanner)
                                                              : fitted(kLoadingY));
}
