/*
 * Tips, counts, locks, bubbles and flying things for a merge board are registered here, as still
 * pictures and as animated skeletons. addMapThings opens one sheet and passes it with content
 * through the helpers, and each adds its own group. A skeleton gets its pictures and its motions
 * in separate calls that meet through animation names: a space separates several names, and a star
 * stands for any beginning. Renaming an animation therefore means changing both its in and its
 * moves calls.
 */
#include "merge/view/MergeSkeletons.h"
#include "sample/art/Art.h"

// What pops up over the merge map, and what floats there.
namespace {

using namespace MergeSkeletons;
using Sparkle = Motion::Sparkle;

// Folder of the pictures that are files of their own. Names inside the sheet begin with MergeUI/
// and do without it.
const std::string kFiles = "Merge/MergeUI/";
constexpr Ink kOnGreen{kWhite, kGreen.deep};
constexpr Ink kOnBrown{kWhite, kBrown.base};
// These counts are written with a hyphen, and read as a fraction.
const Sheet::Meanings kFraction{{'-', "/"}};

Drawing soapBubble(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The body is nearly clear, so whatever lies behind the bubble shows through, and the
        // colour gathers at the rim.
        canvas.fill(circle(48), faded(tone.light, 0.18f));
        canvas.shade(circle(48), faded(tone.base, 0.75f), 14);
        canvas.fill(ring(1.6f, circle(47.5f)), faded(kLight, 0.9f));
        canvas.fill(arc(38, -62, -22, 3) + circle({-4, 39}, 2.6f) + arc(40, 120, 155, 1.4f), faded(kLight, 0.9f));
    });
}

Drawing airship(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        const Shape hull = ellipse({0, 20}, 84, 54);
        // Ropes go first so that hull and basket hide their ends. The upper pair starts inside the
        // hull and stops at y -22, within the basket, which spans -19 to -31.
        canvas.fill(pair(line({26, 2}, {13, -22}, 0.8f) + line({10, -26}, {7, -48}, 0.6f)), kBrown.base);
        canvas.thing(leaf({-30, 20}, {-47, 40}, 14) + leaf({-30, 20}, {-47, 0}, 14), darker(tone), 3);
        canvas.candy(hull, tone, 12);
        canvas.fill(grown(-1.5f, hull) & (ring(5, ellipse({0, 20}, 88, 24))), faded(kLight, 0.7f));
        canvas.thing(ellipse({0, -19}, 42, 24) & below(-19), kWood, 3);
    });
}

void drawRainbow(Canvas& canvas) {
    // The radius shrinks before each use, so the six arcs run from 213 down to 128.
    float radius = 230;
    for (const Tone& tone : {kRed, kOrange, kYellow, kGreen, kBlue, kPurple})
        canvas.fill(at({0, -110}, arc(radius -= 17, -90, 90, 9.5f)), mix(tone.base, tone.light, 0.35f));
    // Drawn last, the clouds hide the feet of the arcs. Their 170 is about halfway between the
    // radii 213 and 128, so it has to follow any change to those.
    for (float x : {-170.0f, 170.0f}) canvas.draw(cloud(), {x, -95}, {170, 96});
}

// A trail runs along the picture's height.
Drawing trail(const Color4F& color) {
    // At 400 the box is far taller than the 64 high pictures made from it, so its ends stay out of
    // sight and the light fades only sideways. For a width of 64 the glow is 0.42 * 64, about 27.
    return [=](Canvas& canvas) { canvas.glow(box(4, 400), faded(color, 0.3f), canvas.width() * 0.42f); };
}

void addItemTips(Sheet& sheet) {
    sheet.add("MergeUI/ProduceBG.png", {170, 200}, bubbleWithTail());
    sheet.digits("MergeUI/ProduceTipNum/", 44, kOnBrown);
    sheet.add("MergeUI/ItemArrowEmpty.png", {150, 170}, symbol(sign::arrow(), kWhite));
    sheet.add("MergeUI/ItemArrow.png", {150, 170}, symbol(sign::arrow(), kGreen));
    sheet.add("MergeUI/TapUp/Arrow.png", {76, 64}, symbol(sign::triangle(180), kYellow));
    struct Words {
        std::string language, tap, merge;
    };
    // The first entry has to name Words, because the list takes its element type from there and
    // the bare braces follow it.
    for (const auto& [language, tap, merge] : {Words{"En", "Tap", "Merge"},
                                               {"Zht", "點擊", "合成"},
                                               {"Ru", "Жми", "Слей"},
                                               {"Ko", "탭", "합치기"},
                                               {"Ja", "タップ", "マージ"}}) {
        sheet.add("MergeUI/TapUp/Tap-" + language + ".png", {150, 72}, word(tap, kOnBrown));
        sheet.add("MergeUI/TapUp/Merge-" + language + ".png", {200, 72}, word(merge, kOnBrown));
        sheet.add("MergeUI/TapDown/Tap-" + language + ".png", {100, 54}, word(tap, {kBrown}));
    }
}

void addTips(Content& content, Sheet& sheet) {
    content.picture(kFiles + "DetailBubble.webp", {152, 156}, bubble());
    sheet.add("MergeUI/DetailArrow.png", {84, 50}, bubbleTail());
    sheet.add("MergeUI/IconHelp.png", {180, 180}, roundButton(kBlue, sign::info()));
    sheet.add("MergeUI/IconDelete.png", {180, 180}, roundButton(kRed, sign::trash()));
    sheet.add("MergeUI/IconHelpSmall.png", {76, 76}, badge(kBlue, sign::question()));
    content.picture("Merge/AlertBG/Button35.webp", {300, 112}, button(kGreen));
    content.picture(kFiles + "BubbleProgressBG.webp", {89, 48}, barTrack());
    content.picture(kFiles + "BubbleProgress.webp", {42, 39}, barFill());
    sheet.add("MergeUI/ItemProgressBG.png", {206, 48}, barTrack());
    content.picture(kFiles + "ItemProgress.webp", {34, 33}, barFill());
    sheet.digits("MergeUI/HealNum/", 40, kOnGreen, kFraction);

    content.picture(kFiles + "CloudBubble.webp", {221, 213}, bubble());
    sheet.add("MergeUI/CloudArrow.png", {96, 56}, bubbleTail());
    sheet.add("MergeUI/CloudRewardBG.png", {680, 250}, well());
    content.picture("Merge/AlertBG/Button36.webp", {320, 130}, button(kGreen));
}

void addBuildTip(Content& content, Sheet& sheet) {
    // Wraps the folder and the ending around a short name. The digits calls below do not pass
    // through it, so they spell out their folder.
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("MergeUI/BuildTip/" + name + ".png", size, drawing);
    };
    // The pointer's box reaches down to -153 and the badge's to -120. The badge is laid over it,
    // so only the tip sticks out below.
    const Drawing pointer = at({0, -118}, {80, 70}, symbol(sign::triangle(180), kWhite));
    add("HammerBG", {270, 310}, pointer + at({0, 10}, {260, 260}, badge(kSand)));
    add("HammerBG2", {206, 226},
        at({0, 10}, {206, 206}, icon([](Canvas& canvas) { canvas.fill(circle(50), kGreen); })));
    add("Hammer", {170, 170}, at({8, -4}, {154, 154}, thing::hammer(kBlue)));
    add("HintBubble", {139, 160}, bubbleWithTail());
    add("StarBG", {520, 290}, well());
    add("Star", {170, 170}, thing::star());
    add("Pattern", {220, 40}, [](Canvas& canvas) {
        // The diamond reaches -105 on the left and the line ends at 104, which keeps the ornament
        // balanced in a picture 220 wide.
        canvas.fill(line({-70, 0}, {104, 0}, 5, 1.5f) + at({-90, 0}, polygon(4, 15)), kSand.deep);
    });
    add("Help", {110, 110}, badge(kBlue, sign::question()));
    sheet.digits("MergeUI/BuildTip/HammerNum/", 70, kOnBrown);
    sheet.digits("MergeUI/BuildTip/StarCyanNum/", 76, {kCyan.deep}, kFraction);
    sheet.digits("MergeUI/BuildTip/StarRedNum/", 76, {kRed.base});
    sheet.digits("MergeUI/BuildTip/ItemNum/", 56, kOnBrown);
    content.picture("Merge/AlertBG/AlertBG36.webp", {1320, 1130}, dialog(kBlue), Scaled::From720);
    content.picture("Merge/AlertBG/TitleBG7.webp", {860, 230}, banner(kBlue));
    content.picture("Merge/AlertBG/Button42.webp", {540, 210}, button(kGreen));
}

void addLock(Content& content, Sheet& sheet) {
    sheet.add("MergeUI/CloudProgressBG.png", {205, 58}, barTrack());
    content.picture(kFiles + "CloudProgress.webp", {45, 40}, barFill());
    sheet.digits("MergeUI/CloudNum/", 42, kOnBrown, kFraction);
    sheet.add("MergeUI/CloudIconBG.png", {84, 84}, badge(kCream));
    sheet.add("MergeUI/CloudIconTile.png", {58, 58}, sprout());
    sheet.add("MergeUI/Rainbow.png", {520, 290}, drawRainbow);

    // One skeleton holds all the states, and in limits each picture to its own: silver for Idle1,
    // the default padlock for Idle2 and Unlock, a halo for Add. Idle1 gets no motion here.
    Skeleton& lock = content.skeleton(MergeLockAni);
    lock.add({190, 190}, thing::padlock(kSilver)).in("Idle1");
    lock.add({210, 210}, thing::padlock()).in("Idle2 Unlock");
    lock.add({150, 150}, halo(kGreen.light)).in("Add");
    lock.moves("Idle2", motion::sway().with(Sparkle::Twinkle)).moves("Unlock", motion::hop().lasting(0.8f));
    lock.moves("Add", motion::wave().lasting(0.7f));
    // The balloon fills the picture up to its top edge at 380. The badge spans -360 to -140 and so
    // covers the balloon's foot, which ends at -220.
    content.skeleton(MergeBalloonAni1)
        .moves("Idle", motion::hover().lasting(3))
        .add({560, 760},
             at({0, 80}, {560, 600}, thing::balloon(kRed)) + at({0, -250}, {220, 220}, badge(kGreen, sign::cart())));
}

void addBubbles(Content& content, Sheet& sheet) {
    sheet.add("MergeUI/Bubble_Color.png", {270, 270}, soapBubble(kBlue));
    sheet.add("MergeUI/Bubble_Gold.png", {310, 310}, soapBubble(kGold));
    content.sheet("MainLayer/MainTopInfo").add("MainTopInfo/Bubble.png", {220, 220}, soapBubble(kBlue));
    sheet.digits("MergeUI/BubbleNum/", 52, kOnBrown);
    content.picture(kFiles + "GoldBubbleNumBG.webp", {92, 68}, pill(kOrange));

    Skeleton& lights = content.skeleton(MergeNormalBubbleAni).reach(300);
    lights.add({270, 270}, halo()).in("*Show *Disappear");
    lights.add({170, 170}, butterfly(kGreen)).in("ExpItemIdle");
    lights.moves("*Show", motion::wave().lasting(0.8f)).moves("*Disappear", motion::burst().lasting(0.7f));
    // These two idles have twinkles but no picture of their own, whereas ExpItemIdle has the
    // butterfly and no motion.
    lights.moves("NormalIdle ExpIdle", motion::still().lasting(2.4f).with(Sparkle::Twinkle));
}

void addFlyers(Content& content, Sheet& sheet) {
    sheet.add("MergeUI/Butterfly.png", {60, 60}, butterfly(kGreen));
    sheet.add("MergeUI/Butterfly2.png", {64, 64}, butterfly(kPurple));
    sheet.add("MergeUI/LockTailHead.png", {56, 56}, light(kYellow.light) + spark());
    content.picture(kFiles + "ItemTail.webp", {64, 64}, trail(kLight));
    content.picture(kFiles + "ItemTail2.webp", {64, 64}, trail(kYellow.light));
    content.picture(kFiles + "ItemTail3.webp", {64, 64}, trail(kLight));

    content.skeleton(MoneyFlowerAni)
        .moves("Fly", motion::sway().lasting(2).with(Sparkle::Twinkle))
        .add({150, 150}, glowing(thing::flower(kCyan)))
        .in("Fly");
    // This flyer is a balloon with its motion set here. The three airships that follow get a
    // picture and an offset, but no motion.
    content.skeleton(MergeAirShipAni4)
        .moves("Fly", motion::sway().lasting(3))
        .add({356, 600},
             at({0, 70}, {440, 440}, thing::balloon(kOrange)) + at({0, -200}, {170, 170}, badge(kBlue, sign::video())));
    content.skeleton(MergeAirShipAni1).add({420, 420}, airship(kGreen)).at({0, 50});
    content.skeleton(MergeAirShipAni2).add({500, 500}, airship(kOrange)).at({0, 50});
    content.skeleton(MergeAirShipAni3).add({520, 520}, airship(kPurple)).at({0, 50});
    Skeleton& smoke = content.skeleton(MergeAirShipSmokeAni).moves("Show", motion::burst().lasting(0.9f));
    smoke.add({420, 420}, puff());
    smoke.debris({130, 130}, puff());
}

void addMapThings(Content& content) {
    // MergeMap.cpp asks for the same sheet path, so picture names have to be kept apart across
    // both files. The reference is held while the helpers open more sheets and skeletons, and it
    // must stay valid throughout.
    Sheet& sheet = content.sheet("Merge/MergeUI/MergeUI");
    addItemTips(sheet);
    addTips(content, sheet);
    addBuildTip(content, sheet);
    addLock(content, sheet);
    addBubbles(content, sheet);
    addFlyers(content, sheet);

    Skeleton& starLight = content.skeleton(MergeItemCollectAni).reach(220);
    starLight.moves("LightIdle", motion::still().lasting(2).with(Sparkle::Twinkle));
    starLight.moves("LightCollect", motion::wave().with(Sparkle::Burst)).add({220, 220}, halo()).in("LightCollect");
}

// Defined after kFiles and kFraction, which are therefore built before this constructor runs.
// Moving it above them could let addMapThings see strings that do not exist yet.
const Feature kFeature(addMapThings);

}
