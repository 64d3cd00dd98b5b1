/*
 * Draws six gems that differ in outline and tone but share one finish. gem() turns a shape and a
 * tone into a drawing function, and addGems passes the whole list to a single sheet.
 */
#include "sample/art/Art.h"

namespace {

constexpr Size kGemSize(64, 64);

// A cut stone: a bright table in the middle of a round, polished body.
auto gem(const Shape& shape, const Tone& tone) {
    // Copies of the shape and tone stay in the function, because kGems outlives the arguments.
    return [=](Canvas& canvas) {
        canvas.thing(shape, tone, 9);
        // The table repeats the stone's own outline: the green box, 47 wide, gets one about 27
        // wide.
        const Shape table = scaled(0.58f, shape);
        canvas.fill(table, {faded(tone.light, 0.75f), faded(tone.base, 0.15f)});
        canvas.bevel(table, 3.5f, 0.9f);
        canvas.gloss(shape);
    };
}

const std::vector<Drawing> kGems = {
    {"Gems/Red.png", kGemSize, gem(heart(54), palette::kRed)},
    {"Gems/Orange.png", kGemSize, gem(polygon(6, 28, 6), palette::kOrange)},
    {"Gems/Yellow.png", kGemSize, gem(at({0, -1.5f}, star(5, 31, 0.26f, 5)), palette::kYellow)},
    {"Gems/Green.png", kGemSize, gem(box(47, 47, 13), palette::kGreen)},
    {"Gems/Blue.png", kGemSize, gem(drop(22, 56, 4), palette::kBlue)},
    {"Gems/Purple.png", kGemSize, gem(at({0, 6}, turned(180, polygon(3, 33, 9))), palette::kPurple)},
};

}

void addGems(const Package& package) { package.addSheet("Gems/Gems.webp", kGems); }
