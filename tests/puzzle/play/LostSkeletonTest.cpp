/*
 * Takes the skeleton of one animation away and checks that the play goes on without it. It must be
 * lost before the level opens, so that the views are built without it.
 */
#include "tests/puzzle/play/ClearTest.h"

#include "puzzle/model/BoardSkeletons.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "ui/animation/UISpineFile.h"

namespace {

using WithoutItsSkeleton = ClearTest;

TEST_F(WithoutItsSkeleton, APumpkinStillLands) {
    loseSkeleton(*this, BoardSkeletons::PumpkinAni);
    open(". . . 29_\n#\ng y b p g y");
    for (int hit = 0; hit < 3; ++hit) match({0, 0});
    EXPECT_EQ(count(ElementType::Pumpkin), 1 + 3) << "The box and its shots";
}

TEST_F(WithoutItsSkeleton, AStatueStillWinsTheLevel) {
    loseSkeleton(*this, BoardSkeletons::StatueAni);
    bot.open(closedBoard("- G G\n#\n*", {.legend = {{"G", ".@||1_1|1_1_4_0_1"}}, .goals = {"12,1"}}));
    bot.tap({0, 0});
    until([&] { return play()->getStatus() == GameStatus::Bonus; }, "the win");
}

TEST_F(WithoutItsSkeleton, ALoopOfBowKnotsShakesOnce) {
    loseSkeleton(*this, BoardSkeletons::BowKnotAni);
    open(R"(. . . 21_2@|||||||||1_0_4 21_2@|||||||||1_1_4
            # # # 21_2@|||||||||1_0_3 21_2@|||||||||1_1_3)");
    // The match touches only one of four knots in the loop. The level goes from 2 to 1, so the
    // loop has lost just one.
    match({0, 0});
    EXPECT_EQ(at({0, 3})->getLevel(), 1);
}

}
