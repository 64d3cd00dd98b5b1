/*
 * Supplies the pictures for a chain of treasure stages: progress frames, cards with the lines that
 * join them, a pulsing light and a few loose pictures. Defining kFeature hands addTreasureStages
 * to Feature, and that function passes its Content on to the two helpers. Each helper fetches its
 * sheet and adds the folder and ending to the short names given here. The drawings are put
 * together from shared pieces, apart from linePiece, which paints its own.
 */
#include "events/EventSkeletons.h"
#include "sample/art/Art.h"

namespace {

void addProgress(Sheet& sheet) {
    // Holds the sheet by reference, which works because the lambda is used only within this call.
    // "Glint" becomes "MysteryProgress/Glint.png".
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("MysteryProgress/" + name + ".png", size, drawing);
    };
    add("ProgressBG", {1095, 107}, barTrack());
    add("ProgressBG2", {871, 105}, barTrack());
    add("ProgressBG3", {816, 108}, barTrack());
    add("Glint", {150, 150}, gem(1));
    add("Single", {150, 150}, butterfly());
    add("GlintBig", {240, 240}, gem(1));
    add("SingleBig", {240, 240}, butterfly());
    add("NumBGGreen", {150, 62}, pill(kGreen));
    add("NumBGGray", {150, 62}, pill(kGrey));
    // The pill is 120 high and its middle lies 10 below that of the 140 high frame, so it reaches
    // the frame's foot and leaves 20 free at the top.
    add("NumBGPurple", {400, 140}, at({0, -10}, {400, 120}, pill(kPurple)));
    add("Unlimited", {44, 44}, glyph(sign::infinity(), {kWhite, kGreen.deep}));
    sheet.digits("MysteryProgress/PurpleNum/", 84, {kYellow, kPurple.deep});

    add("DetailArrow", {64, 44}, turned(180, bubbleTail()));
    add("DetailMedal", {150, 150}, thing::medal());
    add("DetailKey", {150, 150}, thing::key());
    add("DetailRed", {150, 150}, inset(0.9f, gem(1)));
    add("DetailSingle", {150, 150}, butterfly());
    sheet.digits("MysteryProgress/DetailGreenNum/", 56, {kGreen, kGreen.deep});
    sheet.digits("MysteryProgress/DetailYellowNum/", 56, {kYellow, kOrange.deep});
}

// The piece of the line between two places, from the picture's middle. It ends where the next card's begins,
// whose seam the gold covers.
Drawing linePiece(float from, float to) {
    // Both ends are copied, since the returned drawing outlives this call.
    return [=](Canvas& canvas) {
        const Vec2 middle((from + to) / 2, 0);
        canvas.fill(box(middle, to - from, 40), kPlum.deep);
        // From -84 to 133 the dark edge is 217 long around 24.5. The gold is 225 long, so it
        // passes either end by 4 and closes the joint.
        canvas.fill(box(middle, to - from + 8, 26), kGold);
    };
}

void addCards(Content& content) {
    Sheet& sheet = content.sheet("Alert/TreasureMysteryAlert/TreasureMysteryAlert");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("TreasureMysteryAlert/" + name + ".png", size, drawing);
    };
    add("CardBG", {400, 460}, card(kBlue));
    add("DotGreen", {116, 116}, badge(kGreen));
    add("DotSelect", {136, 136}, seal(kGold) + inset(0.76f, badge(kBlue)));
    add("DotBlue", {116, 116}, badge(kBlue));
    add("Allright", {220, 220}, symbol(sign::check(), kGreen));
    add("Lock", {110, 110}, thing::padlock());
    add("Unlimited", {54, 54}, glyph(sign::infinity(), {kWhite, kRed.deep}));

    Sheet& lines = content.sheet("Alert/TreasureMysteryAlert/TreasureMysterySplice");
    lines.add("TreasureMysterySplice/Line1.png", {312, 120}, linePiece(-84, 133));
    lines.add("TreasureMysterySplice/Line2.png", {482, 120}, linePiece(-220, 220));
    lines.add("TreasureMysterySplice/Line3.png", {320, 120}, linePiece(-139, 80));
    content.skeleton(EventSkeletons::TreasureMysteryAni)
        .reach(120)
        .moves("*", motion::pulse())
        .add({260, 260}, light(kYellow.light));
}

void addTreasureStages(Content& content) {
    addProgress(content.sheet("Common/MysteryProgress"));
    addCards(content);
    content.picture("Alert/TreasureMysteryAlert/DetailBubble1.webp", {183, 180}, bubble());
    content.picture("Alert/TreasureMysteryAlert/DetailBubble2.webp", {232, 211}, well(kPlum));
    content.picture("Alert/TreasureMysteryAlert/ProgressBar.webp", {141, 75}, barFill());
}

// In the unnamed namespace, so the same name in another source file doesn't clash.
const Feature kFeature(addTreasureStages);

}
