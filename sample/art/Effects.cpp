#include "sample/art/Art.h"

namespace {

using Settings = Content::Settings;

// The game scales its particles from the layout's lengths to the engine's.
// Sparks that fly apart at once, that drift up for as long as they are shown, and that stay behind a moving thing.
const Settings kBurst = {
    {"additive", 1},      {"limit", 22},        {"rate", 260},   {"duration", 0.08f},    {"life", 0.65f},
    {"lifeSpread", 0.2f}, {"angleSpread", 180}, {"speed", 370},  {"speedSpread", 200},   {"gravityY", -370},
    {"size", 60},         {"sizeSpread", 25},   {"endSize", 10}, {"rotationSpread", 90}, {"endRotationSpread", 260},
    {"endAlpha", 0}};
const Settings kDrift = {
    {"additive", 1}, {"follows", 1},       {"limit", 20},      {"rate", 12},     {"duration", -1},
    {"life", 1},     {"lifeSpread", 0.3f}, {"xSpread", 135},   {"ySpread", 135}, {"angleSpread", 30},
    {"speed", 45},   {"size", 45},         {"sizeSpread", 20}, {"endSize", 5},   {"endRotationSpread", 90},
    {"endAlpha", 0}};
const Settings kTrail = {
    {"additive", 1},      {"limit", 30},      {"rate", 55},    {"duration", -1},           {"life", 0.45f},
    {"lifeSpread", 0.1f}, {"xSpread", 25},    {"ySpread", 25}, {"angleSpread", 180},       {"speed", 45},
    {"size", 55},         {"sizeSpread", 20}, {"endSize", 5},  {"endRotationSpread", 120}, {"endAlpha", 0}};

constexpr Size kSparkSize(90, 90);

// One side of a tile in the outline of a hint. Where it ends, it fades into the next one.
constexpr float kHintEnd = 28;
constexpr Size kHintSize(171 + 2 * kHintEnd, 130);
// Several lights lie over each other. Each comes from black and goes to nothing, so that neither is seen as a step, and
// is a little brighter or weaker than the others: the outline glows like embers. The last is gone with the hint.
const Settings kHintGlow = {{"additive", 1},  {"follows", 1},    {"limit", 20},        {"rate", 9},
                            {"duration", -1}, {"life", 0.7f},    {"lifeSpread", 0.1f}, {"size", kHintSize.width},
                            {"red", 0},       {"green", 0},      {"blue", 0},          {"alphaSpread", 60},
                            {"endRed", 255},  {"endGreen", 255}, {"endBlue", 255},     {"endAlpha", 0}};

void drawHintLight(Canvas& canvas) {
    const auto line = [](Canvas& inner) {
        const Shape side = box(2 * inner.width(), 1);
        inner.glow(side, {1, 0.62f, 0.05f, 0.5f}, 62);
        inner.glow(side, {1, 0.76f, 0.15f, 0.55f}, 22);
        inner.glow(side, {1, 0.9f, 0.4f, 0.55f}, 9);
    };
    canvas.clip(box(canvas.width(), 2 * canvas.height()), line, 2 * kHintEnd);
}

Settings changed(const Settings& settings, Settings changes) {
    changes.insert(settings.begin(), settings.end());
    return changes;
}

Settings over(float width, float height, const Settings& settings) {
    return changed(settings, {{"xSpread", width / 2}, {"ySpread", height / 2}});
}

void addParticles(Content& content) {
    const auto add = [&](const std::string& name, const Settings& settings, const Color4F& color = kGold.light) {
        content.picture(name + ".png", kSparkSize, spark(color), Scaled::From1080);
        content.particles(name + ".plist", name + ".png", settings);
    };
    add("Animations/DailyBonusAni/DailyStar/DailyStar", kDrift);
    add("Animations/LuckySpinRewardAni/SpinRewardLight/SpinRewardLight", over(470, 470, kDrift));
    add("Animations/RewardStarsTail/RewardStarsTail", kTrail);
    // Snow would swallow them if they were added to it.
    add("Animations/LuckySpinGiftAni/LuckySpinProgressLight/LuckySpinProgressLight_lizi02",
        changed(kTrail, {{"additive", 0}}), kGold.base);
    add("Animations/RoomRewardsAni/GiftLight/GiftLight", over(540, 400, kDrift));
    add("Animations/LivesStoreLight/LivesStoreLight/LivesStoreLight_Lizi1", over(400, 340, kDrift));
    add("Animations/LivesStoreLight/LivesStoreLight/LivesStoreLight_Lizi2", over(400, 340, kDrift), kPink.light);
    add("GameLayer/Animations/PortalAni/PortalIdle/PortalIdle",
        changed(over(140, 10, kDrift), {{"size", 25}, {"rate", 6}}), kCyan.light);
    add("GameLayer/Animations/PortalAni/PortalEnter/PortalEnter",
        changed(kBurst, {{"size", 35}, {"speed", 150}, {"speedSpread", 70}}), kCyan.light);
    add("GameLayer/Animations/ToolSelectAni/ToolSelectAni_Lizi1/ToolSelectAni_Lizi1", over(200, 200, kDrift));
    const std::string hint = "GameLayer/Animations/MatchHint/Effect_MatchHint_Lizi1";
    content.picture(hint + ".png", kHintSize, drawHintLight, Scaled::From1080);
    content.particles(hint + ".plist", hint + ".png", kHintGlow);

    const std::string skinLight = "Story/SkinLight/SkinLight";
    content.picture(skinLight + ".png", kSparkSize, spark(kGold.light), Scaled::From1080);
    for (const auto& [letter, width] : {std::pair("S", 240.0f), {"M", 480.0f}, {"L", 900.0f}}) {
        const Settings shower = {{"duration", 0.5f}, {"limit", 40},      {"rate", width / 12},
                                 {"size", 80},       {"sizeSpread", 30}, {"speed", 90}};
        content.particles(skinLight + letter + ".plist", skinLight + ".png",
                          changed(over(width, width * 0.7f, kDrift), shower));
    }
}

void addArmatures(Content& content) {
    const Motion twinkle = motion::still().lasting(1.5f).with(Motion::Sparkle::Twinkle);
    const Motion sparkle = motion::still().lasting(0.5f).with(Motion::Sparkle::Burst);
    // Nothing else in its dialog tells what a video has earned, and what the second has made of it.
    Skeleton& earned = content.armature("StoreVideoCoin").reach(480, {0, 370});
    earned.moves("StoreVideoCoin Wait1 Wait2", twinkle).moves("Open Double", sparkle);
    earned.add({260, 130}, word("+50", {kYellow, kBrown.base})).at({400, 290}).in("Open Wait1");
    earned.add({330, 130}, word("+100", {kYellow, kBrown.base})).at({420, 290}).in("Double Wait2");
    content.armature("DailyTomorrowAni").moves("*", twinkle).reach(520);
    content.armature("RewardStarsExplode").moves("*", sparkle).reach(340);
    content.armature("LevelBeginAni").moves("*", twinkle).reach(520);
    content.armature("LevelBoosterAni").moves("*", sparkle).reach(380);

    Skeleton& light = content.armature("MapItemLight").moves("*", motion::still().lasting(2)).reach(0);
    light.part("rays").moves("*", {.rotation = {{0, 0, Motion::Ease::Linear}, {1, 30}}}).add({420, 420}, rays());
}

// The bright net that the sun draws on the ground of a pond. It goes on at the opposite edge.
void drawSunOnWater(Canvas& canvas) {
    const float side = canvas.side();
    constexpr Vec2 kMeshes[] = {{0.1f, 0.15f},  {0.55f, 0.05f}, {0.3f, 0.5f},
                                {0.78f, 0.42f}, {0.08f, 0.78f}, {0.58f, 0.74f}};
    for (const Vec2& mesh : kMeshes) {
        const Shape cell = ring(1, ellipse((mesh - Vec2(0.5f, 0.5f)) * side, side * 0.5f, side * 0.4f, mesh.x * 300));
        canvas.glow(repeated(3, {side, 0}, repeated(3, {0, side}, cell)), faded(kLight, 0.35f), side / 16);
    }
}

void addEffects(Content& content) {
    addParticles(content);
    addArmatures(content);
    content.picture("Shader/WaveLight.png", {324, 324}, drawSunOnWater);
}

const Feature kFeature(addEffects);

}
