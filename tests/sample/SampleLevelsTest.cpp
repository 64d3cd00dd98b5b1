/*
 * Checks the sample levels as the game itself builds them, by creating GameData for one id after
 * another. The tests cover the round trip through JSON, the state of the opening board and whether
 * the goals can be reached. For the goals, supplyFor adds up what the board and the enter rule can
 * give, with one yieldOf for elements and one for tiles. These sums are estimates of what is
 * there, not a simulated play.
 */
#include "tests/support/board/SampleLevels.h"
#include "data/config/DataConfig.h"
#include "framework/core/QNString.h"
#include "framework/core/json/QNJson.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/TilePageCfg.h"
#include "puzzle/model/elements/ElementPotion.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "tests/support/PlayerTest.h"
#include "tests/support/Trial.h"
#include "tests/support/board/TextBoard.h"

namespace {

// Counts as a supply without limit: one such source covers a goal of up to 1000.
constexpr int kEndless = 1000;

// Turns a level into text, so that two levels can be compared whole.
std::string written(const LevelCfg& level) { return quarn2d::QNJson::writeJson(level.createCfgDic())->getString(); }

// How much an element adds to a goal in the course of a play.
int yieldOf(const Element& element, const GoalItem& goal) {
    // Elements without a container count as holding nothing, which keeps the products below at 0
    // for them.
    int inside = element.getInsideContainer() ? element.getInsideContainer()->getSize() : 0;
    switch (goal.getID()) {
    case GoalID::Toaster:
        // The bool acts as a factor: 1 * 1000 for a toaster, 0 for anything else.
        return element.isToaster() * kEndless;
    case GoalID::Pumpkin:
        return element.isPumpkinBox() * kEndless;
    case GoalID::Potion:
    case GoalID::CanBox:
        return goal.isElement(&element) * inside;
    case GoalID::Bookcase:
        // Each level of a bookcase counts once, so one at level 3 yields 3.
        return element.isBookcase() * element.getLevel();
    case GoalID::FishBox:
        return element.isSmallFishBox();
    case GoalID::DrinkMachine:
        return element.isDrinkMachine() * 3;
    case GoalID::PinataCandy:
        return element.isPinataBox() * kPinataDefaultShootCount1 * kPinataDefaultShootCount2;
    case GoalID::Key:
        return element.isKey() || element.isKeyGenerator();
    case GoalID::Ring:
        return element.isRing() && element.getHoldType() == HoldType::RingAwaited;
    default:
        return goal.isElement(&element) || goal.isLock(element.getLockType());
    }
}

int yieldOf(const TilePage& page, const TileData& tile, const GoalItem& goal) {
    TilePos pos = tile.getTilePos();
    switch (goal.getID()) {
    case GoalID::Carpet:
        // This goal is met by laying carpet, so it is the cells still without one that count.
        return !page.hasCarpetAt(pos);
    case GoalID::Statue:
        // What lies under several cells is counted only at its start cell, so one that spans four
        // cells yields 1 and not 4. The curtain below follows the same rule.
        return page.getStartPosByTileUnderAt(pos) == pos;
    case GoalID::Curtain:
        return tile.getTileCurtain() && tile.getTileCurtain()->getStartPos() == pos;
    default:
        return goal.isAbove(tile.getTileAbove()) || goal.isCover(tile.getTileCover());
    }
}

int supplyFor(const GoalItem& goal, const GameData& play) {
    // The ids up to CyanGem are the gem colours and share their numbers with ElementColor, which
    // the cast relies on. A colour that the level deals never runs out.
    if (goal.getID() <= GoalID::CyanGem) {
        return play.getLevelCfg()->containsColor(static_cast<ElementColor>(goal.getID())) * kEndless;
    }
    const EnterRuleCfg* rule = play.getLevelCfg()->getDefaultEnterRule();
    // Vases can also come in during play, so those the enter rule still has to give are added to
    // those on the board.
    int supply = goal.getID() == GoalID::Vase ? rule->remainElement(ElementType::Vase, BombType::None) : 0;
    for (const TilePage* page : play.getTilePages()) {
        for (const auto& [key, tile] : page->getTiles()) supply += yieldOf(*page, *tile, goal);
        for (const auto& [key, element] : page->getElements()) {
            // A large element can be filed under several cells, and only the entry under its own
            // key counts.
            if (key == element->getPosKey()) supply += yieldOf(*element, goal);
        }
    }
    return supply;
}

// Whether gems could reach the cell once every blocker is gone.
bool isFed(const TilePage& page, const TileData& tile) {
    // Walks back along the way a gem would have come, cell by cell, until it meets an entry (true)
    // or a cell that does not exist (false).
    if (tile.getTileType() == TileType::Entry) return true;
    if (tile.getTilePortal() && tile.getTilePortal()->isOutPortal()) {
        const TileData* entrance = page.getTileAt(tile.getTilePortal()->getOtherInPos());
        // The two ends of a portal must name each other. The walk then goes on from the entrance,
        // not from the cell above the exit.
        return entrance && entrance->getTilePortal()->getOtherOutPos() == tile.getTilePos() && isFed(page, *entrance);
    }
    // "Up" is meant against the gravity of this tile, so on a tile that pulls sideways it is a
    // neighbour at the side.
    const TileData* above =
        page.getTileAt(TileConvert::transformTilePos(tile.getTileGravity(), TileDirection::Up, tile.getTilePos()));
    return above && isFed(page, *above);
}

class SampleLevels : public PlayerTest {
protected:
    template <class Check> void forEachLevel(Check check) {
        for (int id = 1; id <= kSampleLevels; ++id) {
            SCOPED_TRACE("level " + std::to_string(id));
            // An ASSERT inside the check leaves only that call, so the levels after it are still
            // tested.
            check(*GameData::create(id, nullptr));
        }
    }
};

TEST_F(SampleLevels, ReadBackAsTheyAreWritten) {
    forEachLevel([](const GameData& play) {
        ASSERT_FALSE(play.getTilePages().empty());
        std::string text = written(*play.getLevelCfg());
        // Whatever reading loses or alters shows up as a difference between the first text and the
        // second.
        EXPECT_EQ(written(*levelFromJson(text)), text);
    });
}

TEST_F(SampleLevels, BeginFullWithAMoveAndWithoutAMatch) {
    // Each round starts over and creates the levels anew, so a board that differs from round to
    // round has several chances to fail.
    trial({.brief = 3, .soak = 300}, [&](unsigned) {
        startOver();
        forEachLevel([](const GameData& play) {
            for (const TilePage* page : play.getTilePages()) {
                bool hasFixedMatch = false;
                EXPECT_TRUE(page->getMatchingElements(page->getCurrentWindow(), false, hasFixedMatch).empty());
                EXPECT_TRUE(page->hasMatchHints());
                // Equal numbers mean that no cell starts out empty.
                EXPECT_EQ(page->getElements().size(), page->getTiles().size());
                for (const auto& [key, tile] : page->getTiles()) EXPECT_TRUE(isFed(*page, *tile)) << key;
            }
        });
    });
}

TEST_F(SampleLevels, HoldEnoughForTheirGoalsAndShowEveryGoalThereIs) {
    // CyanGem is put in beforehand, so no sample level has to ask for it.
    std::set<GoalID> shown{GoalID::CyanGem};
    forEachLevel([&](const GameData& play) {
        EXPECT_FALSE(play.getGoal()->isCompleted());
        for (const GoalItem* goal : play.getGoal()->getItems()) {
            EXPECT_GE(supplyFor(*goal, play), goal->getNum()) << "goal " << static_cast<int>(goal->getID());
            shown.insert(goal->getID());
        }
    });
    // The set is sorted, so its last id is the largest, and with ids from 1 the count must equal
    // it. Goals 1, 2 and 4 would give 3 against 4 and fail.
    EXPECT_EQ(shown.size(), static_cast<std::size_t>(*shown.rbegin())) << "one of the numbers is left out";
    for (int type = 0; type < static_cast<int>(ElementType::End); ++type) {
        // A kind of element that serves a goal needs a sample level with that goal, so adding such
        // a kind means adding a level.
        const GoalID goal = ElementKind::of(ElementType{type}).goal;
        EXPECT_TRUE(goal == GoalID::None || shown.contains(goal)) << "goal " << static_cast<int>(goal);
    }
}

TEST_F(SampleLevels, RepeatUpToTheLastLevel) {
    EXPECT_EQ(written(*GameData::create(1520, nullptr)->getLevelCfg()),
              written(*GameData::create(2, nullptr)->getLevelCfg()));
}

}
