/*
 * Runs bands of light over dark blue cards and looks at them in mid-sweep, in the pauses and while
 * they fade. A sweep lends the card another program and a user object and has to give both back
 * when it ends or is stopped, so that the same card or the same action can be used again.
 */
#include "engine/actions/Actions.h"
#include "engine/render/Sprite.h"
#include "tests/support/Allocations.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/Painting.h"
#include "ui/effects/QNShine.h"
#include "ui/effects/QNShineFadeOut.h"

namespace {

constexpr Color4 kCard{0, 0, 100};

// With hard edges.
QNShine* sweep(float duration, bool followsAlpha, bool rises = false) {
    // Three equal colours leave no gradient: the band is evenly white from 0.1 before its middle
    // to 0.1 behind it.
    return QNShine::create(duration, kWhite, kWhite, kWhite, {0.4f, 0.5f, 0.6f}, followsAlpha, rises);
}

}

class ShineTest : public Drawing {
protected:
    // The right tenth is clear. A card at {60, 60} covers 10 to 110, so 105 falls into the clear
    // part.
    Sprite* addCard(const Vec2& position) {
        const auto paint = [](int x, int) { return x < 90 ? kCard : kClear; };
        return place(Sprite::createWithTexture(Painting(100, 100, paint).texture()), position);
    }
};

TEST_F(ShineTest, ABandSweepsAlongTheDiagonal) {
    Sprite* card = addCard({60, 60});
    card->runAction(sweep(1, true));
    addCard({180, 60})->runAction(sweep(1, true, true));
    // The band keeps its direction on the stage. If it turned with the card, the two probes would
    // lie at the ends of the axis and be dark.
    Sprite* turned = addCard({300, 60});
    turned->setRotation(90);
    turned->runAction(sweep(1, false));
    seconds(0.5);
    // Half-way the axis runs from corner to corner.
    expect(draw("shine"), {
                              {{60, 60}, kWhite, "in the middle"},
                              {{25, 25}, kWhite, "across the axis"},
                              {{15, 105}, kCard, "its beginning"},
                              {{95, 15}, kCard, "its end"},
                              {{105, 105}, kBlack, "no light where the picture is clear"},
                              {{145, 95}, kWhite, "across the rising axis"},
                              {{135, 15}, kCard, "its beginning"},
                              {{265, 25}, kWhite, "the same on a card that is turned"},
                              {{335, 95}, kWhite, "the same on a card that is turned"},
                          });
    // Counting starts only with the sweeps well under way; further frames must not allocate
    // memory.
    const Allocations allocations;
    frames(5);
    EXPECT_EQ(allocations.count(), 0);
}

TEST_F(ShineTest, TheCardHasItsOwnProgramBetweenSweeps) {
    Sprite* card = addCard({60, 60});
    const Program* own = card->getProgram();
    // A round takes 2 seconds: the looks come at 0.5, in the sweep, and at 1.5, in the pause.
    card->runAction(repeatForever(sequence({sweep(1, true), delay(1)})));
    for (int round = 0; round < 2; round++) {
        seconds(0.5);
        EXPECT_NE(card->getProgram(), own);
        EXPECT_NE(card->getUserObject(), nullptr);
        seconds(1);
        EXPECT_EQ(card->getProgram(), own);
        EXPECT_EQ(card->getUserObject(), nullptr);
        seconds(0.5);
    }
    seconds(0.5);
    // Stopped in the middle of the third sweep, where no regular end tidies up.
    card->stopAllActions();
    EXPECT_EQ(card->getProgram(), own);
}

TEST_F(ShineTest, AFadeOutDimsARunningLight) {
    Sprite* card = addCard({60, 60});
    Sprite* plain = addCard({180, 60});
    plain->runAction(QNShineFadeOut::create(5));
    RefPtr<QNShine> light = sweep(10, false);
    card->runAction(light);
    seconds(2.5);
    // At 5 seconds the sweep of 10 is at the card's middle and the fade of 5 is half over, so half
    // of white is added: 0 + 127 and 100 + 127.
    card->runAction(QNShineFadeOut::create(5));
    seconds(2.5);
    expect(draw("shine-fading"), {{{60, 60}, {127, 127, 227}, "half-way"}, {{180, 60}, kCard, "no light to fade"}});
    seconds(1);
    card->stopAllActions();
    // The same action runs again; the dimming must not stick to it.
    card->runAction(light);
    seconds(5);
    expect(draw("shine-after-fading"), {{{60, 60}, kWhite, "the next sweep is as bright as the first"}});
}
