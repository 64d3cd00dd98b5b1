/*
 * Checks where the item book opens, how its reward boxes pay and how a long line of levels
 * scrolls. SetUp() claims every group first, so a reward waits only where a test calls discover()
 * afterwards. The tests find cards on screen by item and level and tap their boxes. Coins have two
 * counts: the real one changes with the claim itself, while the displayed one follows when the
 * coins land, so the tests choose between them with care.
 */
#include "merge/book/MergeBookAlert.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "framework/presentation/scrolling/QNTableLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/book/MergeBookItemCard.h"
#include "merge/book/MergeBookPageItem.h"
#include "merge/book/MergeBookPageLayer.h"
#include "merge/book/MergeBookRewardLayer.h"
#include "merge/book/MergeBookScrollLayer.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/Existing.h"
#include "tests/support/home/MapTest.h"
#include "tests/support/pictures/LostSkeleton.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/buttons/MainMenuItemType.h"
#include "ui/words/Placing.h"

using namespace mergeSample;

namespace {

constexpr MergeItemID kTimber{906}, kShell{908}, kPumpkin{904};

class ItemBook : public MapTest {
protected:
    using Category = MergeItemCategoryID;

    static CoinData* coins() { return DataManager::currentUser()->getCoinData(); }
    // None means that no tab on screen is selected, which is also the answer when the book is
    // closed.
    static Category selected() {
        for (const MergeBookPageItem* tab : onScreen::all<MergeBookPageItem>()) {
            if (tab->isPageSelected()) return tab->getCategoryID();
        }
        return Category::None;
    }
    // Null when its row has no cell.
    static MergeBookItemCard* cardOf(MergeItemID id, int level) {
        for (MergeBookItemCard* card : onScreen::all<MergeBookItemCard>()) {
            if (card->getItem()->getItemID() == id && card->getItem()->getLevel() == level) return card;
        }
        return nullptr;
    }
    // A table can hold a card that lies outside its visible part, so finding the card is not
    // enough. Null counts as out of view.
    static bool isInView(const Node* card) {
        return card && find<quarn2d::QNTableLayer>()->containsWorldPoint(middleOf(card));
    }

    // Nothing waits in the book at first.
    void SetUp() override {
        prepareOnMap();
        startOnMap();
        for (const auto& [id, kind] : MergeCfg::current()->getAllMergeItemGroupCfgs()) claim(id, 8);
    }

    // Without a cfg the book gets no item and chooses its own place to open. The pause after it
    // appears gives the page time to settle before cards are measured or tapped.
    void open(MergeItemCfg* cfg = nullptr) {
        home()->showBookAlert(cfg ? makeValue<MergeItem>(cfg) : nullptr);
        await<MergeBookAlert>();
        seconds(1.5);
    }
    void close() {
        pressBack();
        awaitGone<MergeBookAlert>();
    }
};

}

TEST_F(ItemBook, OpensAtTheItemOrElseAtTheFirstTabWithAReward) {
    open();
    EXPECT_EQ(selected(), Category::Character);
    close();

    // The pumpkin is discovered first, yet the book opens at the shell: the order of the tabs
    // decides, not the order of discovery.
    discover(kPumpkin, 1);
    discover(kShell, 1);
    open();
    EXPECT_EQ(selected(), Category::Material);
    EXPECT_TRUE(isInView(cardOf(kShell, 1)));
    tap("MergeCategory/CategoryIcon/3.png");
    seconds(1.5);
    EXPECT_TRUE(isInView(cardOf(kPumpkin, 1)));
    // Changing the tab replaces the cards, so the shell's is no longer found.
    EXPECT_FALSE(cardOf(kShell, 1));
    close();

    // A requested item wins over the rewards that still wait under other tabs.
    open(cfgOf(MergeItemID::Diamond, 2));
    EXPECT_EQ(selected(), Category::Treasure);
    EXPECT_TRUE(isInView(cardOf(MergeItemID::Diamond, 2)));
}

TEST_F(ItemBook, ABoxPaysOnceAndItsCoinsLandEvenAfterTheBookHasClosed) {
    discover(kHen, 1);
    const int before = coins()->getRealValue();
    press(MainMenuItemType::MergeBook);
    await<MergeBookAlert>();
    const auto badges = [] { return onScreen::all<MainItemReminderNode>().size(); };
    const std::size_t badgesBefore = badges();
    const Vec2 box = cardOf(kHen, 1)->getItemWorldPosition();
    // Two taps follow each other at once on the same box. Only one badge may go and only ten coins
    // may come, so the second tap must find the box already claimed.
    tapAt(box);
    tapAt(box);
    EXPECT_EQ(badges(), badgesBefore - 1);
    seconds(1);
    draw("ItemBook.Claiming");
    EXPECT_TRUE(shows("MergeItems/MergeItem_701_1.png"));
    // The coins are still on their way, so the displayed count has not moved yet.
    EXPECT_EQ(coins()->getDisplayValue(), before);

    close();
    // The reward layer outlives the book and finishes the payment by itself.
    EXPECT_TRUE(find<MergeBookRewardLayer>());
    awaitGone<MergeBookRewardLayer>();
    EXPECT_EQ(coins()->getDisplayValue(), before + 10);
    // Starting again from the save proves that both the coins and the claim were stored.
    kill();
    startOnMap();
    EXPECT_EQ(coins()->getRealValue(), before + 10);
    EXPECT_FALSE(book()->getBookPage(Category::Animal)->hasRewardToClaim());
}

TEST_F(ItemBook, ABoxStaysShutOnceTheBookIsLeaving) {
    discover(kHen, 1);
    open();
    const Vec2 box = cardOf(kHen, 1)->getItemWorldPosition();
    // The tap comes while the book is still on its way out. It must neither pay nor use up the
    // reward.
    pressBack();
    tapAt(box);
    awaitGone<MergeBookAlert>();
    EXPECT_FALSE(find<MergeBookRewardLayer>());
    EXPECT_TRUE(book()->getBookPage(Category::Animal)->hasRewardToClaim());
}

TEST_F(ItemBook, ADragOverABoxScrollsAndAClaimedBoxNeverComesBack) {
    discover(kTimber, 3);
    open();
    const int before = coins()->getRealValue();
    const Vec2 box = cardOf(kTimber, 3)->getItemWorldPosition();
    // The finger goes down on the box but moves 20 points, so it must count as scrolling and leave
    // the coins alone.
    drag(box, box - Vec2(0, 20), 1);
    seconds(1);
    EXPECT_EQ(coins()->getRealValue(), before);

    auto* table = find<quarn2d::QNTableLayer>();
    const auto scrollThrough = [&](std::initializer_list<int> rows) {
        for (const int row : rows) table->scrollRowToTop(row, false);
    };
    // Going away and back makes the table reuse its cells. The list ends with row 1 on top, where
    // the timber's card is then looked up again.
    scrollThrough({3, 0, 3, 1});
    tapAt(cardOf(kTimber, 3)->getItemWorldPosition());
    EXPECT_EQ(coins()->getRealValue(), before + 20);
    // The card is searched for after each return, because the row may by now be shown by another
    // cell, and that one must know of the claim too.
    for (const int away : {3, 0, 2, 3}) {
        scrollThrough({away, 1});
        EXPECT_FALSE(cardOf(kTimber, 3)->isOutdated());
    }
}

TEST_F(ItemBook, WithoutSpinningCoinsItStillPaysAndLeavesNothingBehind) {
    loseSkeleton(*this, SharedSkeletons::CoinAni);
    discover(kHen, 1);
    open();
    const int before = coins()->getRealValue();
    tapAt(cardOf(kHen, 1)->getItemWorldPosition());
    close();
    // With no coins to spin, the displayed count is right as soon as the book has gone. The reward
    // layer must still remove itself.
    EXPECT_EQ(coins()->getDisplayValue(), before + 10);
    awaitGone<MergeBookRewardLayer>();
}

// No character of the sample has more levels than its row shows at once, so daisies stand in for one.
TEST_F(ItemBook, ALongLineOfLevelsScrollsAndHidesItsBoxesBehindThePortrait) {
    allowMissing("CharacterIcon/901");
    open();
    const auto daisies = makeRef<MergeBookGroup>(kDaisy, std::vector(8, MergeBookItem::Status::Unlocked));
    std::vector<int> pressed;
    auto* page = MergeBookPageLayer::create(
        makeRef<MergeBookPage>(Category::Character, RefVector<MergeBookGroup>{daisies.get()}),
        [&](MergeBookItemCard* card) { pressed.push_back(card->getItem()->getLevel()); });
    page->displayToItem(cfgOf(kDaisy, 5));
    // The book's own page is looked up and hidden before the new one joins the scene, so the
    // search cannot meet the wrong page.
    existing(find<MergeBookPageLayer>())->setVisible(false);
    put(find<MergeBookAlert>(), page, {0, -36}, {.z = 1});
    seconds(1);
    draw("ItemBook.LongLine");
    const auto* line = find<MergeBookScrollLayer>();
    EXPECT_NEAR(middleOf(cardOf(kDaisy, 5)).x, middleOf(line).x, 1);

    // Level 5 stands in the middle of the line, but level 2 has slid behind the portrait, so its
    // tap must not reach the callback.
    for (const int level : {2, 5}) tapAt(cardOf(kDaisy, level)->getItemWorldPosition());
    EXPECT_EQ(pressed, std::vector{5});

    const Vec2 portrait = middleOf(cardOf(kDaisy, 2));
    const float offset = line->getContentOffset().x;
    // The same drag to the right is tried twice. Begun on the portrait it moves nothing, begun on
    // the line it raises the offset.
    drag(portrait, portrait + Vec2(100, 0));
    EXPECT_EQ(line->getContentOffset().x, offset);
    drag(middleOf(line), middleOf(line) + Vec2(100, 0));
    EXPECT_GT(line->getContentOffset().x, offset);
}
