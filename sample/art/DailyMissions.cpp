/*
 * Draws a daily missions dialog, its cards and its two skeletons, and also a double button for the
 * level's result. addDailyMissions adds the large pictures itself, then opens two sheets and hands
 * them to addSheet and addDoubleButton, and ends with addSkeletons. The dialog's fixed plates are
 * merged into one background. background and drawEdge share kWell, since the strip that hides the
 * cards' ends has to look like the same well.
 */
#include "events/EventSkeletons.h"
#include "sample/art/Art.h"
#include "sample/art/SoftEdge.h"

namespace {

constexpr Size kCard(500, 730);
constexpr Size kButton(380, 140);
// Used for the background and for the strip over its right end; if only one of them changed, the
// strip would stand out.
constexpr Size kWell(2130, 790);
// The right edge of what shows the cards lies so far from the well's middle.
constexpr float kEdgeAt = 1018.5f;

Drawing flame() {
    return icon([](Canvas& canvas) {
        canvas.candy(drop(31, 90, 3), kOrange);
        canvas.fill(at({0, -14}, drop(17, 50, 2)), kYellow);
    });
}

// The title's plate, the bar's track and the well of the cards are part of it.
Drawing background() {
    // The dialog comes first, since the rest lies on it. Its upper edge is at 670 - 70 = 600, and
    // the title's banner spans 548 to 768, so it straddles that edge and still fits under the
    // picture's own edge at 780.
    return at({18, -70}, {2400, 1340}, dialog(kBlue)) + at({2, 658}, {1060, 220}, banner(kYellow)) +
           at({46, 385}, {1860, 104}, barTrack()) + at({18, -197}, kWell, well());
}

void drawCard(Canvas& canvas) {
    const Shape outer = canvas.plate(40);
    canvas.thing(outer, kCream, 10);
    // The card reaches 365 above its middle, so this head is at most 97 high.
    canvas.piece(outer & above(268), kPurple, 10);
    // Faint, since a long text runs over it.
    canvas.fill(at({0, 10}, scaled(1.5f, sign::star())), faded(kSand.deep, 0.22f));
}

// The right end of the well once more, without the studs in its corners: the cards fade into it.
void drawEdge(Canvas& canvas) {
    // The picture is 52 wide, so x = 26 is its right edge and only the left halves of these
    // circles cut into it.
    const Shape studs = repeated(2, {0, 734}, circle({26, 0}, 19));
    // Moving the well left by kEdgeAt brings its right end into this narrow picture: the strip
    // shows what lies between 992.5 and 1044.5 from the well's middle, whose own edge is at 1065.
    canvas.clip(everywhere() - studs, softEdge({1, 0}, at({-kEdgeAt, 0}, kWell, well())));
}

void addSheet(Sheet& sheet) {
    sheet.add("DailyMissions/Close.png", {130, 130}, closeButton());
    sheet.add("DailyMissions/FireProgress.png", {190, 190}, flame());
    sheet.add("DailyMissions/FireCard.png", {110, 130}, flame());
    // The type is spelled out because auto would give a const char*, and two of those can't be
    // joined with +.
    for (const std::string corner : {"RU", "RD", "LU", "LD"})
        sheet.add("DailyMissions/Corner" + corner + ".png", {56, 56}, symbol(circle(40), kGold));
    sheet.add("DailyMissions/Mask.png", {52, 760}, drawEdge);
    sheet.add("DailyMissions/MissionCard.png", kCard, drawCard);
    // Smaller than kCard by 20 both ways, which leaves 10 of the card on each side when centred.
    // The corner radius of 40 is the card's.
    sheet.add("DailyMissions/CompleteMask.png", {480, 710}, flat(faded(kSand.deep, 0.3f), 40));
    sheet.add("DailyMissions/CompleteStamp.png", {380, 110}, border(kOrange, 8, 30));
    sheet.add("DailyMissions/Complete.png", {230, 230}, at({0, -18}, {170, 170}, symbol(sign::check(), kGreen)));
    // Progress needs a slash between its two numbers, which the pair ties to '-'. The two sets
    // below are digits alone.
    sheet.digits("DailyMissions/ProgressNum/", 62, {kWhite, kPurple.deep}, {{'-', "/"}});
    sheet.digits("DailyMissions/ValueNum/", 76, {kYellow, kOrange.deep});
    sheet.digits("DailyMissions/ActiveNum/", 54, {kWhite, kPlum.deep});
}

void addSkeletons(Content& content) {
    Skeleton& box = content.skeleton(EventSkeletons::DailyChallengeGitAni);
    // One string can name several animations, parted by spaces.
    box.moves("Idle IdleOpen", motion::still())
        .moves("IdleLight", motion::hop().lasting(1).with(Motion::Sparkle::Twinkle));
    box.moves("Open", motion::recoil().with(Motion::Sparkle::Burst));
    box.part("light").add({340, 340}, rays()).at({0, 30}).in("IdleLight");
    // The three chests share a size and a place, so a change from one to another doesn't make the
    // box jump.
    box.add({190, 190}, thing::chest()).at({0, 30});
    box.add({190, 190}, thing::openChest()).at({0, 30}).in("Open");
    box.add({190, 190}, greyed(thing::openChest())).at({0, 30}).in("IdleOpen");

    Skeleton& glory = content.skeleton(EventSkeletons::DailyChallengeRewardAni);
    glory.moves("Light", motion::appear())
        .moves("Light_Standby", motion::still().lasting(2).with(Motion::Sparkle::Twinkle));
    // The rays turn only in Light_Standby, and linearly, so their speed stays even.
    glory.part("rays")
        .at({0, 70})
        .moves("Light_Standby", {.rotation = {{0, 0, Motion::Ease::Linear}, {1, 30}}})
        .add({900, 900}, rays());
}

// The level's result has the same button.
void addDoubleButton(Sheet& sheet) {
    sheet.add("LevelSuccessAlert/DoubleButton.png", {640, 210}, button(kGreen));
    sheet.add("LevelSuccessAlert/Video.png", {130, 130}, thing::clapperboard());
    sheet.digits("LevelSuccessAlert/DoubleNum/", 92, {kYellow, kGreen.deep});
    // As large as DoubleButton, so the grey one can take its place while something loads.
    sheet.add("LevelSuccessAlert/LoadingButton.png", {640, 210}, button(kGrey));
    sheet.add("LevelSuccessAlert/Loading.png", {96, 96}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
}

void addDailyMissions(Content& content) {
    // Of the pictures here, only the background passes a scale; the others keep the default.
    content.picture("DailyMissions/AlertBG/AlertBG24.webp", {2500, 1560}, background(), Scaled::From720);
    content.picture("DailyMissions/AlertBG/Button17.webp", kButton, button(kGreen));
    content.picture("DailyMissions/AlertBG/Button18.webp", kButton, button(kOrange));
    content.picture("DailyMissions/ProgressBar.webp", {138, 58}, barFill(kOrange));
    addSheet(content.sheet("DailyMissions/DailyMissions"));
    addDoubleButton(content.sheet("Alert/LevelSuccess/LevelSuccessAlert"));
    addSkeletons(content);
}

const Feature kFeature(addDailyMissions);

}
