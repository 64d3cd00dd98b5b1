/*
 * Plays the first story dialogues as a player would, by taps, the back key and the skip button.
 * Without preparation start() leads to PreSnowLayer and its dialogue; with the merge castle forced
 * open it leads to OutsideLayer instead. Waiting times matter throughout, as the tests look at
 * moments before and after something has slid in or been spoken.
 */
#include "data/player/progress/DialogData.h"
#include "data/player/rewards/FlowerData.h"
#include "engine/render/ColorLayer.h"
#include "engine/scene/Director.h"
#include "events/rooms/snow/PreSnowLayer.h"
#include "guide/RoomGuideLayer.h"
#include "guide/story/DialogLayer.h"
#include "guide/story/OutsideLayer.h"
#include "home/scene/MainLayer.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "puzzle/scene/GameLayer.h"
#include "rooms/StoryText.h"
#include "rooms/model/StoryDialog.h"
#include "tests/support/home/RoomTest.h"

namespace {

class StoryDialogueTest : public RoomTest {
protected:
    static constexpr Vec2 kAnywhere{500, 300};

    void skipDialogue() {
        await<DialogLayer>();
        // The bars need up to a second to slide in, so the tap comes just after that.
        seconds(1.1);
        tap("Common.Skip");
    }
};

TEST_F(StoryDialogueTest, SlidesItsBarsIn) {
    const auto barsInSight = [this] {
        return std::ranges::count_if(onScreen::all<ColorLayer>(), [this](Node* bar) {
            const Rect window({}, Director::sharedInstance()->getWindowSize());
            // Only bars of the dialogue count, and only once their middle is inside the window.
            return onScreen::isWithin(bar, find<DialogLayer>()) && window.contains(middleOf(bar));
        });
    };
    start();
    // Stops at the first sight of the dialogue, early enough to find both bars still outside.
    until([] { return find<DialogLayer>(); }, "the dialogue");
    frames(3);
    EXPECT_EQ(barsInSight(), 0);
    await<DialogLayer>();
    seconds(1);
    EXPECT_EQ(barsInSight(), 2);
}

TEST_F(StoryDialogueTest, FinishesALineAtOneTapAndGoesOnAtTheNext) {
    start();
    EXPECT_TRUE(find<PreSnowLayer>());
    seconds(2.8);
    draw("Story.Before");
    const StoryDialog* story = await<DialogLayer>()->getStoryDialog();
    tapAt(kAnywhere);
    seconds(1.2);
    EXPECT_FALSE(shows("Guide/Arrow2.png")) << "she is still talking";
    tapAt(kAnywhere);
    EXPECT_TRUE(shows("Guide/Arrow2.png"));
    EXPECT_TRUE(shows(storyText("Dialog.101_1")));
    draw("Story.Dialogue");

    tapAt(kAnywhere);
    seconds(1.2);
    EXPECT_TRUE(shows(storyText("Dialog.101_2")) && isSeen("Girl/5.png"));
    EXPECT_FALSE(shows("Girl/4.png"));
    // Back and the tap together bring the story to step 2. No arrow is left there, as it points to
    // a line that follows.
    pressBack();
    tapAt(kAnywhere);
    seconds(1.2);
    EXPECT_EQ(story->getCurrentStep(), 2);
    EXPECT_FALSE(shows("Guide/Arrow2.png")) << "it is the last line";

    tapAt(kAnywhere);
    awaitGone<DialogLayer>();
    // The flowers must have been stored by now, since the new start has nothing else to read them
    // from.
    kill();
    start();
    await<RoomGuideLayer>();
    EXPECT_EQ(user()->getFlowerData()->getFlowersReal(), 3);
}

TEST_F(StoryDialogueTest, LeadsFromTheIntroThroughTheLivingRoomIntoTheFirstLevel) {
    prepare([] {
        // Saved at once, so that the start below finds the castle open.
        user()->getMergeData()->getCastleData()->forceToOpen();
        user()->getMergeData()->saveMergeData();
    });
    start();
    await<OutsideLayer>();
    seconds(2.5);
    draw("Story.Outside");
    skipDialogue();
    await<MainLayer>();
    EXPECT_TRUE(user()->getDialogData()->isDialogOutsideComplete());
    skipDialogue();
    await<GameLayer>();
}

}
