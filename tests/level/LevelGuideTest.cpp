#include "tests/support/board/LevelTest.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "guide/BombSingleTapGuideLayer.h"
#include "guide/model/LevelGuideData.h"

using namespace quarn2d;

namespace {

// The kinds of tutorial that no level of the sample has.
class LevelGuide : public LevelTest {
protected:
    void openWith(const std::function<LevelGuideLayer*()>& create) {
        bot.open(closedBoard("r r g r\n#\n- B\n#\n*", {.goals = {"1,9", "8,1"}}));
        LevelGuideLayer* guide = create();
        guide->setTilePageLayer(page());
        guide->dismissCallback = [this](GuideBase*) { page()->guideComplete(); };
        page()->setLevelGuide(guide);
        guide->showInNode(bot.scene());
    }

    static LevelGuideLayer* freeSwap() {
        QNDictionary* step = QNDictionary::create();
        step->set(makeRef<QNNumber>(1), "ID");
        step->set(makeRef<QNNumber>(static_cast<int>(GuideType::FreeSwap)), "Ty");
        step->set(makeRef<QNString>("0,2,0,3"), "BP");
        QNArray* steps = QNArray::create();
        steps->add(step);
        QNDictionary* guide = QNDictionary::create();
        guide->set(steps, "Ss");
        return LevelGuideLayer::create(makeRef<LevelGuideData>(makeRef<LevelGuideCfg>(guide)));
    }
};

TEST_F(LevelGuide, AStepWithoutTalkEndsWithItsSwapOrByItself) {
    for (bool swaps : {true, false}) {
        openWith(freeSwap);
        seconds(1);
        if (swaps) bot.swap({0, 3}, {0, 2});
        seconds(3);
        EXPECT_EQ(find<LevelGuideLayer>() == nullptr, swaps);
        awaitGone<LevelGuideLayer>();
        EXPECT_EQ(left(GoalID::RedGem), swaps ? 6 : 9);
    }
}

TEST_F(LevelGuide, TheTapThatEndsTheNewsAboutBombsSetsOneOff) {
    openWith([] { return BombSingleTapGuideLayer::create(99, {{2, 0}}, 0); });
    seconds(8);
    bot.tap({2, 0});
    awaitGone<LevelGuideLayer>();
    bot.awaitTurn();
    EXPECT_EQ(left(GoalID::Box), 0);
}

}
