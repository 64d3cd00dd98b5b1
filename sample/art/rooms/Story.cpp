/*
 * Adds the art of the dialogue scenes to a Content, small parts on sheets and large backgrounds as
 * pictures of their own. kFeature is constructed with addStory, which passes drawOutside on as the
 * drawing of the castle view.
 */
#include "sample/art/Art.h"

// The story's dialogues, and the intro in front of the castle.
namespace {

// By the feelings of the configuration, from 1.
constexpr Mood kFeelings[] = {Mood::Smiling, Mood::Laughing, Mood::Surprised, Mood::Sad, Mood::Thinking, Mood::Winking};

// Sun and flag stand below the dialogue's upper bar.
void drawOutside(Canvas& canvas) {
    canvas.draw(landscape(Sky::Day, Vec2(-56, 19)), Vec2(), {canvas.width(), canvas.height()});
    // The path widens from 200 units at its far end to 1200, and its lower edge at -1100 lies 15
    // beyond a canvas 2170 high.
    canvas.fill(outline({{250, -420}, {450, -420}, {900, -1100}, {-300, -1100}}), {kSand.light, kSand.base});
    canvas.draw(castle(), {350, 30}, 1100);
    for (const Vec2& place : {Vec2(-520, -180), {1240, -170}}) canvas.draw(tree(), place, 560);
    for (const Vec2& place : {Vec2(-130, -440), {830, -440}}) canvas.draw(bush(), place, 280);
}

void addStory(Content& content) {
    // The number runs along with the array, so Smiling becomes Girl/1.png and Winking Girl/6.png;
    // reordering kFeelings swaps faces between the files.
    for (int feeling = 1; const Mood mood : kFeelings)
        content.sheet("Guide/Girl").add(numbered("Girl/", feeling++, ".png"), {900, 900}, portrait(kGuide, mood));

    Sheet& sheet = content.sheet("Guide/Guide");
    sheet.add("Guide/NameBG.png", {420, 124}, banner(kOrange));
    sheet.add("Guide/Arrow2.png", {64, 54}, symbol(sign::triangle(180), kOrange));
    sheet.add("Guide/Skip2.png", {50, 50}, glyph(sign::skip(), {rgb(0xc7c0bc)}));
    content.picture("Guide/DialogBG.webp", {1160, 447}, at({0, -30}, {1160, 386}, bubble(kOrange, 56)));
    content.picture("Guide/SkipBG2.webp", {244, 88}, flat(faded(kLight, 0.16f), 44));
    content.picture("Outside/OutsideBG.webp", {3900, 2170}, drawOutside);
}

const Feature kFeature(addStory);

}
