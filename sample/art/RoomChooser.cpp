/*
 * Draws the screen where a room is chosen: its background and titles, the list of buildings, the
 * room cards and the download badges. addChooser opens one sheet and passes it to addList,
 * addCards and addDownloadBadges, while large scenes are saved as separate pictures. kFrames
 * prefixes the names of frames in the sheet and kFiles the paths of files, so the two are not
 * interchangeable.
 */
#include "rooms/view/RoomSkeletons.h"
#include "sample/art/Art.h"

#include <utility>

namespace {

// Objects at namespace scope are built from top to bottom within a file, so these strings must
// stay above kFeature, whose construction may lead to their use.
const std::string kFrames = "RoomSelectAlert/";
const std::string kFiles = "Alert/RoomSelect/";
// The card is 80 units larger than its picture each way, which leaves a rim of 40 round a centred
// picture.
constexpr Size kCard(1780, 1114);
constexpr Size kCardPicture(1700, 1034);
constexpr std::pair<const char*, Tone> kButtonTones[] = {
    {"Green", kGreen}, {"Yellow", kYellow}, {"Gray", kGrey}, {"Blue", kBlue}};

Drawing onCard(const Drawing& scene) { return framed(scene, kCream, 46); }

void drawTreasureRoom(Canvas& canvas) {
    canvas.draw(interior(kPlum, kBrown), Vec2(), {canvas.width(), canvas.height()});
    canvas.draw(rays(kGold.base), {0, -90}, 1000);
    // side is both the sign of x and the choice of tone: -1 puts a blue chest at -590, 1 a red one
    // at 590. The open chest is drawn after the loop, in front of them.
    for (float side : {-1.0f, 1.0f}) {
        canvas.draw(thing::chest(side < 0 ? kBlue : kRed), {side * 590, -200}, 330);
        canvas.draw(thing::coins(3), {side * 340, -340}, 250);
    }
    canvas.draw(thing::openChest(), {0, -110}, 480);
}

// The clouds come last in the sum and lie over the building's foot: it reaches x = 310, and the
// right cloud starts at 430 - 200 = 230.
Drawing underConstruction(Sky sky, const Drawing& building) {
    return landscape(sky) + at({0, -110}, {620, 620}, building) + at({-470, -250}, {330, 300}, cloud()) +
           at({430, -290}, {400, 300}, cloud());
}

void addCards(Content& content, Sheet& sheet) {
    content.picture(kFiles + "RoomBG.webp", kCard, panel(kGold, 70));
    content.picture(kFiles + "RoomContinue.webp", kCardPicture, onCard(underConstruction(Sky::Day, castle())),
                    Scaled::From720);
    content.picture(kFiles + "SnowRoomContinue.webp", kCardPicture,
                    onCard(underConstruction(Sky::Winter, house(kIce, kWood))), Scaled::From720);
    content.picture(kFiles + "Room/TreasureRoom.webp", kCardPicture, onCard(drawTreasureRoom), Scaled::From720);
    sheet.add(kFrames + "RoomTitleBG.png", {900, 200}, banner(kOrange));
    sheet.add(kFrames + "ProgressBG.png", {230, 260}, panel(kPurple, 50));
    sheet.add(kFrames + "ProgressIcon.png", {100, 100}, symbol(sign::brush(), kGold));
    sheet.digits(kFrames + "ProgressNum/", 60, {kWhite, kPurple.deep}, {{'-', "/"}});
    sheet.add(kFrames + "AllrightBG.png", {760, 140}, pill(kOrange));
    sheet.add(kFrames + "Allright.png", {110, 100}, symbol(sign::check(), kGreen));
    sheet.add(kFrames + "UnlockBG.png", {420, 120}, pill(kGrey));
    sheet.add(kFrames + "PlayBtn.png", {600, 230}, button(kGreen));
    // Four tones give eight frames, such as PlayBtnGreen.png and ViewBtnGreen.png. The first half
    // of a pair is part of the frame name, so rewording it renames two frames.
    for (const auto& [name, tone] : kButtonTones) {
        sheet.add(kFrames + "PlayBtn" + name + ".png", {620, 230}, button(tone));
        sheet.add(kFrames + "ViewBtn" + name + ".png", {450, 170}, button(tone));
    }

    Skeleton& lock = content.skeleton(RoomSkeletons::BuildUnlockAni);
    lock.add({250, 250}, thing::padlock());
    lock.moves("Show", motion::burst().lasting(0.6f));
}

void addDownloadBadges(Content& content, Sheet& sheet) {
    sheet.add(kFrames + "DownloadIcon.png", {290, 290}, roundButton(kYellow, sign::download()));
    sheet.add(kFrames + "NoNetwork.png", {290, 290}, roundButton(kBlue, sign::refresh()));
    sheet.add(kFrames + "DownloadingBG.png", {290, 290}, badge(kNight));
    sheet.digits(kFrames + "DownloadingNum/", 58, {kWhite, kNight.deep});
    // Taking the circle of 92 from that of 116 leaves a ring 24 thick, with 4 units clear of the
    // canvas edge.
    content.picture(kFiles + "DownloadingBar.webp", {240, 240},
                    [](Canvas& canvas) { canvas.fill(circle({}, 116) - circle({}, 92), kGreen.light); });
}

// The cards come out from behind it. Only its first columns are stretched; the others are its shadow.
void drawListPanel(Canvas& canvas) {
    constexpr float kEdge = 6;
    // With a width of 44 the box is centred at 6 - 66 = -60 and its right edge lies at -16, 6
    // units in from the canvas edge at -22. The other three edges fall outside the canvas, and the
    // glow's reach of 38 ends at the right side.
    const Shape panel = box({kEdge - 1.5f * canvas.width(), 0}, 2 * canvas.width(), 2 * canvas.height());
    canvas.glow(panel, faded(kShade, 0.4f), canvas.width() - kEdge);
    canvas.fill(panel, kNight.base);
}

void addList(Sheet& sheet) {
    sheet.add(kFrames + "BuildingBG.png", {44, 1620}, drawListPanel);
    sheet.add(kFrames + "IconBG.png", {330, 330}, card(kCyan, kCream));
    sheet.add(kFrames + "IconBGLight.png", {330, 346}, at({0, 7}, {330, 330}, card(kYellow)));
    sheet.add(kFrames + "IconBGLight2.png", {350, 366}, at({0, 150}, {70, 70}, spark(kGold.light)));
    sheet.add(kFrames + "IconBuilding/1.png", {270, 270}, castle());
    sheet.add(kFrames + "IconBuilding/2.png", {270, 270}, house());
    sheet.add(kFrames + "IconContinue.png", {270, 270}, inset(0.6f, symbol(sign::question(), kCream)));
    sheet.add(kFrames + "IconTitleBG.png", {320, 96}, pill(kCream));
    sheet.add(kFrames + "BuildingLock.png", {130, 130}, thing::padlock(kSilver));
}

void addChooser(Content& content) {
    Sheet& sheet = content.sheet(kFiles + "RoomSelectAlert");
    content.picture(kFiles + "BG.webp", {3888, 1620}, tinted(faded(kPlum.deep, 0.25f), landscape(Sky::Evening)),
                    Scaled::From720);
    content.picture(kFiles + "MessageBG.webp", {1296, 70}, flat(faded(kPlum.deep, 0.9f), 35), Scaled::From480);
    sheet.add(kFrames + "TitleBG.png", {1320, 220}, panel(kYellow, 70));
    sheet.add(kFrames + "TitleLeft.png", {620, 160}, at({0, 4}, {620, 150}, pill(kOrange)));
    sheet.add(kFrames + "TitleRight.png", {620, 160}, at({0, 4}, {620, 150}, pill(kOrange)));
    sheet.add(kFrames + "BackBtn.png", {170, 170}, closeButton());
    sheet.add(kFrames + "Selected.png", {62, 62}, badge(kGold));
    sheet.add(kFrames + "Unselected.png", {48, 48}, badge(kPlum));
    addList(sheet);
    addCards(content, sheet);
    addDownloadBadges(content, sheet);
}

const Feature kFeature(addChooser);

}
