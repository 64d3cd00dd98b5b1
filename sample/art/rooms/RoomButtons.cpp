/*
 * Builds the buttons and small pictures for furnishing rooms, together with their animated gift
 * chests. addRoomButtons opens one sheet and hands it to the slots, the selector and the quick
 * change in turn, while the snow bar opens a sheet of its own and the gifts are skeletons. Small
 * helpers such as disc, buildBubble and pieceOf return drawings that fit themselves to the canvas
 * or to a flag, so that related frames stay alike.
 */
#include "events/EventSkeletons.h"
#include "rooms/view/RoomSkeletons.h"
#include "sample/art/Art.h"

// What the player furnishes the rooms with: icons, bubbles, the selector, the bars and the gifts.
namespace {

// Defined above kFeature, so it is already built when that one's constructor runs.
const std::string kFrames = "MainRoomLayer/";

Drawing disc(const Tone& rim) {
    return [=](Canvas& canvas) {
        const float radius = canvas.side() / 2 - canvas.margin();
        canvas.thing(circle(radius), rim, radius * 0.14f);
        canvas.hollow(circle(radius * 0.83f), kCream);
    };
}

// The kind of the slot at the left, its name on a band, its price under that.
Drawing buildBubble(bool hangs) {
    return [=](Canvas& canvas) {
        canvas.draw(bubble(kOrange, 54), {0, 4}, {640, 290});
        // The tail's middle lies on the edge of the body, which spans from -141 to 149: at the
        // foot for a standing bubble, on top and turned over for one that hangs.
        canvas.draw(bubbleTail(kOrange), {0, hangs ? 148.0f : -141.0f}, {80, 56}, hangs ? 180 : 0);
        // The field at the left ends at -102 and the name's band starts at -104, so they meet;
        // both stop 288 from the middle.
        canvas.hollow(box({-195, 1}, 186, 206, 36), kSand);
        canvas.draw(pill(kOrange), {92, 59}, {392, 92});
    };
}

// What flies is at the lower end of its trail, which fades by itself further back. Its light is added to whatever it
// passes, often to snow: it is dim and has no edges.
void drawTrail(Canvas& canvas) {
    const float side = canvas.side();
    const Drawing band = [=](Canvas& inner) {
        // The line runs half a side past both edges, so neither of its ends is seen.
        inner.glow(line({0, side}, {0, -side}, 0.01f * side), faded(kOrange.base, 0.25f), 0.45f * side);
    };
    // Of this box only the lower edge, at -side / 2, touches the picture; the others lie a side or
    // more beyond it. So the softening over a quarter of the side shows at the lower end only.
    canvas.clip(box({0, side / 2}, 4 * side, 2 * side), band, side / 4);
}

void addSlots(Content& content, Sheet& sheet) {
    sheet.add(kFrames + "SlotIcon.png", {210, 210}, disc(kGold));
    sheet.add(kFrames + "BuildBG_1.png", {640, 350}, buildBubble(false));
    sheet.add(kFrames + "BuildBG_2.png", {640, 350}, buildBubble(true));
    sheet.add(kFrames + "CrownIcon.png", {104, 96}, thing::crown());
    content.picture("MainLayer/CrownFlyLight.webp", {200, 200}, drawTrail);

    sheet.add(kFrames + "SnowRoom/SlotIcon.png", {250, 250}, disc(kPink));
    sheet.add(kFrames + "SnowRoom/NumBG.png", {200, 84}, pill(kPlum));
    sheet.add(kFrames + "SnowRoom/Flower.png", {72, 72}, thing::flower());
    sheet.digits(kFrames + "SnowRoom/FlowerNum/", 58, {kWhite, kPlum.deep});
    content.picture("Alert/LuckySpin/ProgressLightHead.webp", {220, 220}, at({}, {100, 100}, spark(kGold.light)));
    content.picture("Alert/LuckySpin/ProgressLightTail.webp", {200, 200}, drawTrail);

    for (UISpineFileID file : {RoomSkeletons::SlotItemAni, EventSkeletons::StoryBuildIconAni}) {
        const float side = file == RoomSkeletons::SlotItemAni ? 290 : 380;
        content.skeleton(file).reach(0).moves("*", motion::pulse().lasting(1.4f)).add({side, side}, rays(kGold.light));
    }
}

void addSelector(Sheet& sheet) {
    const std::string frames = kFrames + "SkinSelector/";
    // The first entry spells out std::pair, and the element type of the list is deduced from it.
    // The braced entries cannot supply that type, so one entry has to stay spelled out.
    for (const auto& [name, tone] :
         {std::pair("Normal", kSand), {"Select", kGreen}, {"Gift", kOrange}, {"Video", kBlue}})
        sheet.add(frames + name + "BG.png", {384, 384}, panel(tone, 60) + inset(0.84f, well(kCream, 40)));
    sheet.add(frames + "Ring.png", {64, 26}, pill(kGold));
    sheet.add(frames + "Arrow.png", {100, 80}, symbol(sign::triangle(180), kGold));
    sheet.add(frames + "GiftMask.png", {210, 84}, at({4, 6}, {200, 70}, pill(kOrange)));
    sheet.add(frames + "VideoMask.png", {112, 112}, at({2, 2}, {108, 108}, badge(kBlue)));
    sheet.add(frames + "SelectMask.png", {112, 112}, at({2, 2}, {108, 108}, badge(kGreen)));
    sheet.add(frames + "VideoIcon.png", {58, 58}, glyph(sign::video()));
    sheet.add(frames + "NormalButton.png", {220, 220}, roundButton(kGreen, sign::check()));
    sheet.add(frames + "VideoButton.png", {220, 220}, roundButton(kBlue, sign::video()));
    sheet.add(frames + "CoinButton.png", {220, 220}, roundButton(kYellow, sign::cart()));
    sheet.add(frames + "CoinBG1.png", {170, 66}, pill(kOrange));
    sheet.add(frames + "CoinBG2.png", {330, 96}, pill(kOrange));
    sheet.add(frames + "Coin1.png", {50, 50}, thing::coin());
    sheet.add(frames + "Coin2.png", {74, 74}, thing::coin());
}

void addQuickChange(Content& content, Sheet& sheet) {
    const std::string frames = kFrames + "QuickChange/";
    sheet.add(frames + "ItemBG.png", {184, 184}, disc(kCyan));
    sheet.add(frames + "ItemLock.png", {184, 184}, disc(kGrey) + inset(0.52f, thing::padlock(kSilver)));
    sheet.add(frames + "Hint.png", {90, 90}, badge(kRed, sign::brush()));
    sheet.digits(frames + "SkinNum/", 52, {kWhite, kPlum.deep});
    sheet.add(frames + "ProgressBG.png", {1206, 212}, at({}, {880, 116}, barTrack()));
    sheet.add(frames + "Change.png", {170, 170}, roundButton(kCyan, sign::brush()));
    sheet.add(frames + "Gift.png", {180, 180}, thing::gift(kRed));
    sheet.digits(frames + "ProgressNum/", 64, {kWhite, kPlum.deep});
    content.picture("MainLayer/QuickChangeBar.webp", {146, 83}, barFill());

    sheet.add(kFrames + "DetailBG.png", {202, 269}, bubble());
    sheet.add(kFrames + "DetailArrow.png", {64, 44}, bubbleTail());
    sheet.add(kFrames + "DetailArrow2.png", {64, 44}, turned(180, bubbleTail()));
}

// A piece of a bar that is long enough to have its round ends at the piece's own ends, or beyond them.
Drawing pieceOf(const Drawing& bar, float towardsMiddle) {
    // The bar is 600 long whatever the piece. For a left piece 50 wide it is moved by 300 - 25 =
    // 275, so it starts at -25, the piece's own edge; for a middle piece it stays centred and both
    // ends lie far outside.
    return [=](Canvas& canvas) {
        canvas.draw(bar, {towardsMiddle * (300 - canvas.width() / 2), 0}, {600, canvas.height()});
    };
}

void addSnowBar(Content& content) {
    Sheet& sheet = content.sheet("MainLayer/SnowRoomProgress");
    const std::string frames = "SnowRoomProgress/";
    for (int part = 1; part <= 3; ++part) {
        // Parts 1, 2 and 3 give 1, 0 and -1: left end, middle and right end.
        const float width = part == 2 ? 120 : 50, towardsMiddle = 2 - part;
        sheet.add(frames + numbered("BG", part, ".png"), {width, 110}, pieceOf(barTrack(), towardsMiddle));
        // The end pieces of the filling are 35 wide against 50 for the track, so that its round
        // end stays inside the track's.
        sheet.add(frames + numbered("Bar", part, ".png"), {part == 2 ? width : width - 15, 76},
                  pieceOf(barFill(kPink), towardsMiddle));
    }
    sheet.digits(frames + "ProgressNum/", 60, {kWhite, kPlum.deep});
    sheet.add(frames + "Right.png", {70, 64}, symbol(sign::check(), kWhite));
    sheet.add(frames + "Detail.png", {196, 196}, bubble(kPink));
    sheet.add(frames + "Arrow.png", {64, 44}, turned(180, bubbleTail(kPink)));
}

// It springs open as it hops.
void addChest(Skeleton& box, const Tone& wood, const Tone& metal) {
    constexpr Size kSize(460, 460);
    constexpr float kOpens = 0.27f;
    using enum Motion::Ease;
    // Step holds a value until the next key, so closed and open change places at once at 0.27
    // instead of fading through each other.
    box.part("closed").moves("Open", {.opacity = {{0, 1, Step}, {kOpens, 0}}});
    // Open is the one animation with both chests in it. Others that begin with Open show just the
    // open one, and a new animation with a different name has to be added to one of these two
    // lists.
    box.part("closed").add(kSize, thing::chest(wood, metal)).in("Fly CloseIdle Idle Open");
    box.part("open").moves("Open", {.opacity = {{0, 0, Step}, {kOpens, 1}}});
    box.part("open").add(kSize, thing::openChest(wood, metal)).in("Open*");
}

void addGifts(Content& content) {
    Skeleton& chest = content.skeleton(RoomSkeletons::RoomRewardsAni);
    addChest(chest, kRed, kGold);
    chest.moves("Fly", motion::appear()).moves("Open", motion::hop().with(Motion::Sparkle::Glow).lasting(0.9f));

    Skeleton& snowy = content.skeleton(RoomSkeletons::StoryBuildRewardAni);
    addChest(snowy, kBlue, kSilver);
    // Neither chest is listed for Light, so that animation shows the glow alone.
    snowy.add({900, 900}, faded(0.8f, light(kYellow.light))).in("Light");
    snowy.moves("Fly", motion::still()).moves("Open", motion::hop()).moves("OpenIdle*", motion::breathe());
    snowy.moves("Light", motion::flash().lasting(0.9f));
}

void addRoomButtons(Content& content) {
    Sheet& sheet = content.sheet("MainLayer/MainRoomLayer");
    addSlots(content, sheet);
    addSelector(sheet);
    addQuickChange(content, sheet);
    addSnowBar(content);
    addGifts(content);
}

const Feature kFeature(addRoomButtons);

}
