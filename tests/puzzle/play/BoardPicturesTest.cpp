/*
 * Draws whole levels and single effects into pictures, and compares regions of them to prove that
 * something can be seen. The method is subtraction: drawWithout() draws the same moment with one
 * layer hidden, and difference() gives the share of pixels that layer has changed. BoardPictures
 * holds these helpers and the tests of whole levels; EffectPictures adds strike() and runs once
 * for each row of kEffects. The pictures being compared must come from the same frame, so no time
 * may pass between draw() and drawWithout().
 */
#include "tests/puzzle/play/ClearTest.h"

#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "puzzle/view/PageGeometry.h"
#include "tests/support/board/SampleLevels.h"

// Levels and effects, drawn to be looked at. A picture that the sample lacks fails these tests as it does any other.
namespace {

class BoardPictures : public ClearTest {
protected:
    // The layer is shown again before the return, so calls can follow one another on the same
    // frame. It ends up visible even if it was hidden before.
    Picture drawWithout(Node* layer) {
        layer->setVisible(false);
        Picture picture = draw("Board.Scratch");
        layer->setVisible(true);
        return picture;
    }

    // The world position is the middle of the tile, so half a side is taken off to reach the
    // corner. The view's scale then turns units into pixels, as pictures are read by pixel.
    Rect pixelsOf(TilePos cell) const {
        const float scale = Director::sharedInstance()->getView()->getScaleY();
        const Vec2 side(tileSide(), tileSide());
        return {(page()->getTileWorldPosition(cell) - side / 2) * scale, Size(side * scale)};
    }

    // The share of these pixels in which two pictures differ.
    static float difference(const Picture& one, const Picture& other, const Rect& pixels) {
        float all = 0;
        float differing = 0;
        for (int y = static_cast<int>(pixels.minY()); y < pixels.maxY(); ++y) {
            for (int x = static_cast<int>(pixels.minX()); x < pixels.maxX(); ++x, ++all)
                differing += one.at(x, y) != other.at(x, y);
        }
        return differing / all;
    }
};

// The ground without elements against the bare backdrop shows the tiles, and the whole picture
// against the ground shows the elements.
TEST_F(BoardPictures, EverySampleLevelShowsAllItsTilesAndElements) {
    for (int level = 1; level <= kSampleLevels; ++level) {
        SCOPED_TRACE("Level " + std::to_string(level));
        bot.open(kFirstRepeat + level);
        awaitRest(*this, bot);
        const Picture whole = draw("Board.Level" + std::to_string(level));
        const Picture ground = drawWithout(page()->getElementLayer());
        const Picture backdrop = drawWithout(page());
        for (TilePos cell : tiles()->getCurrentWindow()) {
            if (!tiles()->getTileAt(cell)) continue;
            // A tile fills nearly its whole cell, so the bound is strict. An element covers less
            // of it and needs to change just 0.15.
            EXPECT_GT(difference(ground, backdrop, pixelsOf(cell)), 0.9f) << "The tile " << cell.getPosString();
            // An element beneath a bush is hidden, and a cell that nothing can fall through is
            // left out too, so neither has to show one.
            if (!at(cell) || tiles()->isUnderBush(cell) || !tiles()->isTileFallable(cell)) continue;
            EXPECT_GT(difference(whole, ground, pixelsOf(cell)), 0.15f) << "The element " << cell.getPosString();
        }
    }
}

TEST_F(BoardPictures, EverySampleLevelStandsInTheMiddleOfTheScreenWithEachOfItsWindows) {
    for (float width : {960.0f, 1280.0f, 1600.0f}) {
        startOver();
        // The width is changed after the old start has been cleared and before SetUp(), so that
        // the new one is built for it.
        screenSize = {width, 720};
        SetUp();
        for (int level = 1; level <= kSampleLevels; ++level) {
            bot.open(kFirstRepeat + level);
            std::vector<TilePos> corners = tiles()->getCheckPoints();
            // A level without check points has one window, which starts at the first corner of its
            // bounds.
            if (corners.empty()) corners.push_back(tiles()->getBounds().first);
            for (TilePos corner : corners) {
                // A full screen of tiles from this corner, cut to the level, so that a board
                // smaller than the screen is measured by its own tiles.
                const TileArea seen = TileArea::sized(corner, kMaxTileColNumOneScreen, kMaxTileRowNumOneScreen)
                                          .within(tiles()->getBounds());
                // The level stands at its first window.
                const Vec2 pan = screenOffset(corner - corners.front()) * tileSide() * page()->getScale();
                // The middle between the centres of the two outermost tiles is the middle of the
                // window.
                const Vec2 middle =
                    (page()->getTileWorldPosition(seen.first) + page()->getTileWorldPosition(seen.last)) / 2 - pan;
                EXPECT_LT(middle.distance(Vec2(Director::sharedInstance()->getWindowSize()) / 2), 1)
                    << "Level " << level << " at " << corner.getPosString() << ", " << width << " wide";
            }
        }
    }
}

TEST_F(BoardPictures, WhatBreaksLeavesItsPiecesInSightFromTheFirstFrame) {
    open("2_1 # 3_1 # 9_1 # 14_1 # 15_1_1");
    const std::vector<TilePos> cells{{0, 0}, {0, 2}, {0, 4}, {0, 6}, {0, 8}};
    for (TilePos cell : cells) blast(cell);
    std::vector<Picture> pictures;
    // The frame advances after the drawing, so picture 0 shows the board before this loop has let
    // any time pass. The comparison waits until the end, because the bare board can be drawn only
    // once the pieces are gone.
    for (int frame = 0; frame < 12; ++frame, frames(1)) pictures.push_back(draw("Board.Scratch"));
    rest();
    const Picture bare = draw("Board.Scratch");
    for (TilePos cell : cells) {
        // Every one of the twelve pictures must differ, so a single frame in which a blocker has
        // vanished and its pieces are not there yet is enough to fail.
        for (std::size_t frame = 0; frame < pictures.size(); ++frame)
            EXPECT_GT(difference(pictures[frame], bare, pixelsOf(cell)), 0.05f) << cell.col << ", frame " << frame;
    }
}

enum class Hit { Blast, Match, Swap };

// One row of the table: what stands on the board, how it is struck and when the picture is taken.
struct Effect {
    // Becomes part of the picture's name and, through PrintTo, of the test's name, so it has to be
    // unique and made of letters, digits or underscores.
    const char* name;
    // From the cell (3, 4) to the right, and in the row below. A match is made to the left of them.
    const char* cells;
    // Starts in column 4 like the cells above it, so that the second row of a large blocker lines
    // up with the first.
    const char* below = "";
    const char* goal = "2,99";
    Hit hit = Hit::Blast;
    // The strikes before the last are brought to rest, and the picture belongs to the last one.
    int hits = 1;
    // Seconds after the last hit.
    float moment = 0.3f;
    std::vector<std::string> minecarts = {};
};

void PrintTo(const Effect& effect, std::ostream* out) { *out << effect.name; }

// A swap needs a partner in {3, 5}, so those rows start with two elements. The moment must fall
// while the effect is on the animation layer; the bomb box, for example, takes four matches and is
// drawn 1.5 seconds after the fourth.
const Effect kEffects[] = {
    {"Gem", "g"},
    {"Single", "> # # B", "", "8,9", Hit::Blast, 1, 0.6f},
    {"Row", "- g y b p", "", "2,99", Hit::Blast, 1, 0.2f},
    {"Column", "|", "g", "2,99", Hit::Blast, 1, 0.2f},
    {"Area", "* g y", "b p g"},
    {"Rainbow", "% g", "", "2,99", Hit::Swap, 1, 0.8f},
    {"TwoSingles", "> > # B B B", "", "8,9", Hit::Swap, 1, 0.7f},
    {"SingleAndArea", "> * # # B", "", "8,9", Hit::Swap, 1, 1.2f},
    {"Cross", "- |", "", "2,99", Hit::Swap, 1, 0.4f},
    {"WideCross", "- *", "", "2,99", Hit::Swap, 1, 1.15f},
    {"TwoAreas", "* *", "", "2,99", Hit::Swap, 1, 1.7f},
    {"RainbowAndRow", "% -", "", "2,99", Hit::Swap, 1, 0.9f},
    {"TwoRainbows", "% %", "", "2,99", Hit::Swap, 1, 1.5f},
    {"Box", "2_2", "", "8,9"},
    {"Vase", "3_1", "", "9,9"},
    {"Doghouse", "4_1_1", "", "7,9"},
    {"Toaster", "5_", "", "15,9", Hit::Match, 1, 0.6f},
    {"Potion", "6_1|0_0_1#0_1_2#1_0_3#1_1_4 .", ". .", "16,9", Hit::Match},
    {"Key", "7_||3_1@2", "", "18,9", Hit::Blast, 1, 0.8f},
    {"Swan", "8_", "", "13,9", Hit::Match, 1, 0.8f},
    {"Artwork", "9_1", "", "19,9"},
    {"PearlBox", "10_1_1", "", "11,9", Hit::Blast, 1, 0.6f},
    {"Generator", "11_2", "", "2,99", Hit::Blast, 3, 0.6f},
    {"Ring", "12_0@|1_3_5 12_2@|1", "", "10,9", Hit::Match, 1, 1.8f},
    {"Bookcase", "13_ .", ". .", "21,99"},
    {"PocketWatch", "14_1", "", "22,9"},
    {"ColorBox", "15_1_1", "", "24,9"},
    {"Flower", "16_1 g y", "b p g", "25,9"},
    {"Lantern", "17_1_1", "", "26,9", Hit::Blast, 1, 0.6f},
    {"Weeder", "18_1_4||||3 B B B B B", "", "8,9", Hit::Match, 1, 1.6f},
    {"Gift", "19_1|||2||1_5_6_5_10_5_12_5", "", "2,99", Hit::Blast, 1, 0.7f},
    {"Pinata", "20_2_1", "", "28,9", Hit::Blast, 1, 0.6f},
    {"PinataBox", "20_1_1|0_0_1_3#0_1_1_2#1_0_1_1#1_1_1_1 .", ". .", "28,99", Hit::Blast, 1, 0.6f},
    {"BowKnot", "21_1@|||||||||1_3_5 21_2@|||||||||1", "", "29,9"},
    {"JamJar", "22_1_1", "", "30,9", Hit::Match, 1, 0.6f},
    {"BombBox", "23_|0_0_2_1#0_1_2_1#0_2_2_1#0_3_2_1 .", ". .", "2,99", Hit::Match, 4, 1.5f},
    {"CanBox", "24_|0_0_2_1#0_1_2_2#0_2_2_3|||||3_4_3_5_3_6 . .", "", "31,9", Hit::Match, 1, 0.6f},
    {"KeyGenerator", "25_1 .", ". .", "18,9", Hit::Blast, 1, 0.7f},
    {"CarpetRolls", "26_1 g y b", "p", "23,99", Hit::Blast, 1, 0.55f},
    {"FishBox", "27_1_1 . # 27_2", ". .", "32,9", Hit::Blast, 1, 0.7f},
    {"SingleBox", "28_1_1 # B B B", "", "8,9", Hit::Blast, 1, 0.7f},
    {"Pumpkin", "29_", "", "33,9", Hit::Blast, 3, 0.9f},
    {"Treasure", "30_1_1 # # 30_2||||1+1_4", "", "2,99", Hit::Blast, 1, 0.6f},
    {"Safe", "31_1 .", ". .", "34,9"},
    {"Pufferfish", "32_1", "", "35,9"},
    {"DrinkMachine", "33_|0_1_1", ".", "36,9", Hit::Match, 2, 0.9f},
    {"Chain", "g||1_1", "", "14,9"},
    {"Ice", "g||3_1", "", "17,9"},
    {"Bush", "g@||||||1_1", "", "20,9"},
    {"Statue", "g@||1_1|1_1_4_3_4 .@|||1_1_4_3_4", "", "12,9", Hit::Blast, 1, 0.7f},
    {"Curtain", "g@||||||||3_4_2_1 y@||||||||3_4_2_1", "", "27,9", Hit::Match, 2, 1.8f},
    {"Minecart", "g y b", "", "2,99", Hit::Match, 1, 0.6f, {"3_4_3_1_1_3"}},
};

class EffectPictures : public BoardPictures, public testing::WithParamInterface<Effect> {
protected:
    // Starts the strike without bringing the board to rest, so that the caller decides how much of
    // the effect passes before the picture.
    void strike(Hit hit) {
        switch (hit) {
        case Hit::Blast:
            return blast({3, 4});
        case Hit::Match:
            return startMatch({3, 1});
        case Hit::Swap:
            return bot.swap({3, 5}, {3, 4});
        }
    }
};

TEST_P(EffectPictures, ShowInMidFlightAndLeaveNothingBehind) {
    const Effect& effect = GetParam();
    // The match carries water, for the swan.
    open(std::string("g b y p g b y p g b y\ny p g b y p g b y p g\n#\n# .@||2 . . ") + effect.cells + "\n# # # # " +
             effect.below,
         {.goals = {effect.goal}, .minecarts = effect.minecarts});
    // Starts at 1 to leave out the last strike: with 4 hits, three are played to their end here
    // and the fourth is drawn in mid-flight.
    for (int hit = 1; hit < effect.hits; ++hit) {
        strike(effect.hit);
        rest();
    }
    strike(effect.hit);
    seconds(effect.moment);
    const Picture whole = draw(std::string("Effect.") + effect.name);
    // The effect itself must be seen, not just the board. The bound is low because some effects
    // are small: on a screen of 1280 by 720 it asks for 185 pixels.
    EXPECT_GT(difference(whole, drawWithout(page()->getAnimationLayer()), {Vec2(), screenSize}), 0.0002f);
    rest();
}

INSTANTIATE_TEST_SUITE_P(All, EffectPictures, testing::ValuesIn(kEffects), testing::PrintToStringParamName());

}
