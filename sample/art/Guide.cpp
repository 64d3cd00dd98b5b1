#include "sample/art/Art.h"

// What every tutorial is drawn with.
namespace {

constexpr float kDiscSide = 360;

// Her head rises above the disc, whose middle lies at that place in her picture, and her shoulders end with it.
Drawing girlOnDisc(Mood mood, const Vec2& disc) {
    return [=](Canvas& canvas) {
        canvas.clip(circle(disc, kDiscSide / 2 - 26) + (box(canvas.width(), canvas.height()) & above(disc.y)),
                    at({disc.x, -12}, {430, 430}, portrait(kGuide, mood)));
    };
}

// The tail points to the left, at her.
void drawTalk(Canvas& canvas) {
    canvas.draw(bubble(kOrange, 44), {22, 3}, {396, 286});
    canvas.draw(bubbleTail(kOrange), {-173, 62}, {64, 56}, 90);
}

void addGuide(Content& content) {
    Sheet& sheet = content.sheet("Guide/Guide");
    sheet.add("Guide/IconBG.png", {kDiscSide, kDiscSide}, badge(kOrange));
    sheet.add("Guide/Icon1.png", {430, 450}, girlOnDisc(Mood::Smiling, {-0.5f, -68.5f}));
    sheet.add("Guide/Icon2.png", {480, 450}, girlOnDisc(Mood::Winking, {-32, -74.5f}));
    sheet.add("Guide/Arrow.png", {160, 170}, symbol(sign::arrow(180), kYellow));
    sheet.add("Guide/Hand.png", {219, 252}, thing::hand());
    sheet.add("Guide/Skip.png", {50, 50}, glyph(sign::skip()));
    content.picture("Guide/SkipBG.webp", {244, 92}, pill(kPlum));
    content.picture("Guide/TalkBG.webp", {440, 411}, drawTalk);
}

const Feature kFeature(addGuide);

}
