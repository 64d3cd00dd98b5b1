/*
 * Fills three sheets with play buttons, counter plates, currency icons and the digits that go with
 * them. addCounters is the one function given to kFeature and calls addPlay at its end, so both
 * run together. Each play button is paired with a set of digits edged in the deep shade of its own
 * tone.
 */
#include "home/HomeSkeletons.h"
#include "sample/art/Art.h"

// The counters at the top of the home screen and of dialogs, and the play button.
namespace {

constexpr Size kPlaySize{326, 310};
// What the play button carries stands left of its middle, beside its point.
constexpr float kFaceX = -21;

// A golden body with a coloured one on it; the five corners form a block that comes to a point on
// the right.
Drawing playButton(const Tone& tone) {
    return [=](Canvas& canvas) {
        const Shape body = outline({{-106, 92}, {52, 92}, {106, 0}, {52, -92}, {-106, -92}}, 42);
        canvas.thing(body, kGold, 12);
        // Shrinking the body by 16 on all sides leaves a golden rim of even width, also along the
        // slanted edges.
        canvas.candy(grown(-16, body), tone, 26);
    };
}

void addPlay(Content& content) {
    Sheet& sheet = content.sheet("MainLayer/MainButtonLayer");
    for (int difficulty = 0; difficulty < 4; ++difficulty) {
        // Difficulty 0 is green by choice here, and difficultyTone is asked for 1 to 3 only.
        // Button and digits take the same tone, so a new colour reaches both.
        const Tone tone = difficulty == 0 ? kGreen : difficultyTone(difficulty);
        sheet.add(numbered("MainButtonLayer/Play", difficulty, ".png"), kPlaySize, playButton(tone));
        sheet.digits(numbered("MainButtonLayer/PlayNum", difficulty, "/"), 88, {kWhite, tone.deep});
    }
    sheet.add("MainButtonLayer/TreasurePlay.png", kPlaySize, playButton(kOrange));
    sheet.digits("MainButtonLayer/TreasurePlayNum/", 88, {kWhite, kOrange.deep});
    sheet.add("MainButtonLayer/Treasure.png", {200, 190}, thing::openChest());
    sheet.add("MainButtonLayer/DoubleTimeBG.png", {230, 70}, pill(kCream));
    sheet.add("MainButtonLayer/DoubleIcon.png", {140, 140},
              seal(kPink) + inset(0.56f, word("×2", {kWhite, kPink.deep})));
    Skeleton& light =
        content.skeleton(HomeSkeletons::TreasureRoomButtonAni).reach(0).moves("*", motion::pulse().lasting(1.5f));
    // At 460 the rays are wider than the button's 326 and show around it. They are centred on
    // kFaceX, not on the button's middle.
    light.add({460, 460}, rays(kGold.light)).at({kFaceX, 0});

    Sheet& room = content.sheet("MainLayer/MainRoomLayer");
    room.add("MainRoomLayer/KeyBG.png", {110, 110}, badge(kPlum));
    room.add("MainRoomLayer/Key.png", {80, 80}, thing::key());
}

void addCounters(Content& content) {
    Sheet& sheet = content.sheet("MainLayer/MainTopInfo");
    sheet.add("MainTopInfo/CoinBG.png", {410, 122}, pill(kCream));
    sheet.add("MainTopInfo/MoneyBG.png", {390, 122}, pill(kCream));
    sheet.add("MainTopInfo/CrownBG.png", {316, 122}, pill(kCream));
    sheet.add("MainTopInfo/Add.png", {68, 68}, badge(kGreen, sign::plus()));
    sheet.add("MainTopInfo/Lives.png", {162, 150}, thing::heart());
    // The counter is as high as this picture, and its badge counts from the foot: the margin keeps that on the screen.
    sheet.add("MainTopInfo/Coin.png", {148, 190}, at({}, {148, 148}, thing::coin()));
    sheet.add("MainTopInfo/Money.png", {170, 150}, thing::banknote());
    sheet.add("MainTopInfo/Crown.png", {160, 150}, thing::crown());
    sheet.add("MainTopInfo/Flower.png", {150, 150}, thing::flower());
    sheet.add("MainTopInfo/Star.png", {150, 150}, thing::star());
    sheet.clockDigits("MainTopInfo/CoinsNum/", 62, {rgb(0xaa4c3e)});
    // The word has the height and colour of the digits above, so it can stand in their place.
    sheet.words("MainTopInfo/CoinsNum/D/D", {130, 62}, "GoldPass.Label", {rgb(0xaa4c3e)});
    sheet.digits("MainTopInfo/LivesNum/", 70, {kWhite, kRed.deep});
    addPlay(content);
}

const Feature kFeature(addCounters);

}
