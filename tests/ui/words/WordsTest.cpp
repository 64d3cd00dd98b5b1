/*
 * Checks the helpers that build screens: sizes by language and shape, placing, rows, texts,
 * buttons, resources, events, countdowns and bubbles. Expected lengths are mostly in layout units,
 * which the stage's checks convert. Callbacks made by note leave letters in a shared story, so one
 * string shows which of them ran, how often and in what order. Tests that depend on time move it
 * forward by frames or seconds before they look at the result.
 */
#include "ui/words/Words.h"

#include "engine/controls/Menu.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/render/TextureCache.h"
#include "framework/core/events/QNEventCenter.h"
#include "tests/support/TestClock.h"
#include "tests/support/pictures/FittedScreen.h"
#include "tests/support/pictures/SpriteSheet.h"
#include "tests/ui/words/WordsStage.h"
#include "ui/time/TreasureCountdown.h"

using enum quarn2d::QNLanguageType;

using Words = WordsStage;

TEST_F(Words, ReadANumberInTheLanguageOfTheMoment) {
    constexpr Fit kSize(102, Cjk(90), (Ru | Vi)(85));
    // Built on the first Fit, this one replaces the Russian size alone. Vietnamese keeps 85, and
    // German, which has no entry, falls back to 102.
    constexpr Fit kLonger(kSize, Ru(77));
    const std::tuple<quarn2d::QNLanguageType, float, float> cases[] = {
        {English, 102, 102}, {Korean, 90, 90}, {Vietnamese, 85, 85}, {Russian, 85, 77}, {German, 102, 102}};
    for (const auto& [spoken, size, longer] : cases) {
        speak(spoken);
        EXPECT_EQ(kSize.get(), size);
        EXPECT_EQ(kLonger.get(), longer);
    }
}

TEST_F(Words, ChooseByTheDevicesShapeAndDefinition) {
    using namespace quarn2d;
    // 1280 by 720 has the 16:9 shape of 1620x2880, and 1440 by 1080 the 4:3 shape of 1620x2160, so
    // the lengths are matched by ratio and not by pixels.
    const std::tuple<Size, float, float> cases[] = {{{1280, 720}, 716, 1}, {{1440, 1080}, 700, 1.5f}};
    for (const auto& [pixels, length, scale] : cases) {
        const FittedScreen screen(pixels);
        EXPECT_NEAR(byShape({{R1620x2160, 700}, {R1620x2880, 716}}), length, 0.01);
        EXPECT_EQ(picture("Missing.webp", kEnlarged)->getScale(), scale);
    }
}

TEST_F(Words, PutANodeByItsOffsetFromAPointOfTheParent) {
    Node* parent = add(group({540, 270}));
    // The offset counts from the parent's middle by default: 270 + 27 and 135 - 54 give the centre
    // 297, 81.
    Node* middle = put(parent, group({54, 54}), {27, -54});
    EXPECT_TRUE(liesAt(middle->getBoundingBox().center(), {297, 81}));

    Node* half = group({54, 54});
    half->setScale(0.5f);
    // The scale multiplies the one the node already has: 54 * 0.5 * 3 is 81. The right edge stands
    // 27 inside the parent's corner, so the left edge is at 540 - 27 - 81.
    put(parent, half, {-27, 0}, {.from = At::TopRight, .anchor = At::Right, .z = 3, .scale = 3});
    EXPECT_TRUE(liesAt(half->getBoundingBox().origin, {540 - 27 - 81, 270 - 40.5f}));
    EXPECT_EQ(half->getZOrder(), 3);

    shift(half, {0, 27}, At::Bottom);
    EXPECT_TRUE(liesAt(half->getPosition(), {270, 27}));
    EXPECT_EQ(put<Node>(parent, nullptr), nullptr);

    parent->setOpacity(0);
    EXPECT_EQ(put(put(middle, frame("Missing.png")), literal("7", {.size = 50}))->getDisplayedOpacity(), 0);
}

TEST_F(Words, LineUpARowAndShrinkItAsAWhole) {
    Node* icon = group({100, 80});
    icon->setScale(0.5f);
    Node* price = group({200, 60});
    // The icon counts with its scaled width, so the row is 50 + 10 + 200 = 260 wide and fits. From
    // the left end at -130, the centres fall at -105 and 30.
    Node* both = add(row({{icon, 4}, {price}}, {.gap = 10, .maxWidth = 300}));
    EXPECT_TRUE(standsAt(icon, {-105, 4}));
    EXPECT_TRUE(standsAt(price, {30, 0}));
    EXPECT_EQ(both->getScale(), 1);

    price->setContentSize(fitted(Size(500, 60)));
    // The 40 is extra space before the price, on top of the gap: 50 + 10 + 40 + 500 = 600, which
    // halves the scale of the row to fit 300. The offsets inside it stay unscaled, and the nodes
    // already there aren't added twice.
    lineUp(both, {{icon, 4}, {price, 0, 40}}, {.gap = 10, .maxWidth = 300});
    EXPECT_TRUE(standsAt(price, {50, 0}));
    EXPECT_FLOAT_EQ(both->getScale(), 0.5f);
    EXPECT_EQ(both->getChildrenCount(), 2);

    // The last argument is the largest scale allowed. At 0.8 the width of 500 becomes 400, which
    // fits 450 but not 250, so the second call gives 250 / 500.
    shrinkTo(price, 450, 0.8f);
    EXPECT_FLOAT_EQ(price->getScale(), 0.8f);
    shrinkTo(price, 250, 0.8f);
    EXPECT_FLOAT_EQ(price->getScale(), 0.5f);
}

TEST_F(Words, StyleATextAndStyleItAnew) {
    // Lengths of the layout are divided by 3.375: 54 gives a font size of 16, and the outline of 6
    // gives 1.78, cut down to 1.
    constexpr TextStyle kStyle = edged(Fit(54, Ru(27)), {0, 145, 0}, 6, {4, -4}).colored({1, 2, 3});
    LabelExt* label = text("Level", 7, kStyle);
    EXPECT_EQ(label->getString(), "Level 7");
    EXPECT_FLOAT_EQ(label->getTTFConfig().fontSize, 16);
    EXPECT_EQ(label->getOutlineSize(), 1) << "whole design units";
    EXPECT_EQ(label->getTextColor(), Color4(1, 2, 3));
    EXPECT_EQ(label->getStringNumLines(), 1);

    speak(Russian);
    // The size for the language is picked when the style is applied, so the label made in English
    // takes the Russian 27, or 8 units, only here.
    restyle(label, kStyle.wrapped(90));
    EXPECT_FLOAT_EQ(label->getTTFConfig().fontSize, 8);
    EXPECT_EQ(label->getStringNumLines(), 2);

    LabelExt* narrow = literal("1", {.size = 54, .maxWidth = 100});
    EXPECT_EQ(narrow->getScale(), 1);
    // The width limit stays with the label and is applied again when its string changes.
    narrow->setString("1000000");
    EXPECT_NEAR(layoutWidth(narrow), 100, 0.01);
}

TEST_F(Words, PutAButtonByTheBoxOfWhatHoldsTheMenu) {
    addFrame("Close.png", 16, 16);
    // From the card's middle at 405, 270 the button lies 135 to the right. Its box reaches 135 to
    // each side, while the picture of 16 units reaches just 27, so a tap 130 away counts and one
    // 140 away doesn't.
    constexpr Button kClose{
        .frame = "Close.png", .box = 270, .at = {135, 0}, .key = "Play", .style = {.size = 50}, .captionAt = {0, 9}};
    Node* card = add(group({810, 540}));
    MainSpriteItem* item = putButton(putMenu(card), kClose, note('b'));
    EXPECT_TRUE(liesAt(item->getPosition(), {540, 270}));
    EXPECT_TRUE(standsAt(captionOf(item), {0, 9}));
    tap(fitted(540 + 130, 270));
    tap(fitted(540 + 140, 270));
    EXPECT_EQ(story, "b") << "the box takes the touch, not the picture";
}

TEST_F(Words, GiveResourcesBackWithTheirOwner) {
    addSheet(sandbox, "Shop/Shop", {{"Shop/Coin.png", 4, 4, [](int, int) { return Color4::White; }}});
    addPicture("Early.webp", 4, 4);
    addPicture("Late.webp", 4, 4);
    Resources other;
    {
        Resources resources;
        // Pictures under dropOnly aren't loaded here, but are released with the rest if something
        // has loaded them meanwhile, as the call to picture does below.
        resources.load({.sheets = {"Shop/Shop"}, .pictures = {"Early.webp"}, .dropOnly = {"Late.webp"}});
        other.load({.sheets = {"Shop/Shop"}});
        EXPECT_TRUE(TextureCache::find("Early.webp"));
        EXPECT_FALSE(TextureCache::find("Late.webp"));
        picture("Late.webp");
    }
    EXPECT_FALSE(TextureCache::find("Early.webp"));
    EXPECT_FALSE(TextureCache::find("Late.webp"));
    EXPECT_TRUE(SpriteFrameCache::find("Shop/Coin.png")) << "another screen still has the sheet";
    other.unload();
    EXPECT_FALSE(SpriteFrameCache::find("Shop/Coin.png"));
}

TEST_F(Words, ListenOnlyWhileTheNodeIsInTheScene) {
    auto post = [] { quarn2d::QNEventCenter::sharedInstance()->postEvent("ring"); };
    // The reference keeps the node alive after removeFromParent, so that it can enter the scene a
    // second time.
    RefPtr<Node> node = Node::create();
    listen(node, "ring", note('r'));
    post();
    EXPECT_EQ(story, "");
    for (int round = 0; round < 2; round++) {
        add(node.get());
        post();
        node->removeFromParent();
        post();
    }
    EXPECT_EQ(story, "rr");
}

TEST_F(Words, FollowAnEndDateThatMoves) {
    TestClock clock;
    addDigits("TreasureCountdown/TimeNum/");
    double end = clock.getWallSeconds() + 2.5;
    TreasureCountdown* badge = add(TreasureCountdown::create(0, CountdownType::Event));
    // The lambda reads end by reference, so moving the date reaches the badge without another
    // call. After 3.1 seconds the first date has passed, but 4.5 - 3.1 leaves 1.4, shown as 1.
    badge->follow([&] { return end; }, note('e'));
    EXPECT_EQ(readAll(badge), "00s02");
    end += 2;
    seconds(3.1);
    EXPECT_EQ(readAll(badge), "00s01");
    EXPECT_EQ(story, "");
    seconds(5);
    EXPECT_EQ(readAll(badge), "Finished");
    EXPECT_EQ(story, "e");
}

TEST_F(Words, PopABubbleInAndOut) {
    Node* bubble = add(group({100, 100}));
    popOut(bubble);
    frames(2);
    // Coming in cancels the exit under way, which would otherwise hide the bubble.
    popIn(bubble, {.scale = 0.8f, .done = note('i')});
    seconds(0.25);
    EXPECT_TRUE(bubble->isVisible()) << "the exit that had begun is off";
    EXPECT_FLOAT_EQ(bubble->getScale(), 0.8f);
    EXPECT_EQ(bubble->getOpacity(), 255);

    popOut(bubble, {.scale = 0.8f, .done = note('o')});
    seconds(0.15);
    EXPECT_FALSE(bubble->isVisible());
    // The bubble is already hidden, so this exit doesn't report its end and no x joins the story.
    popOut(bubble, {.done = note('x')});
    seconds(0.15);
    EXPECT_EQ(story, "io");
}

TEST_F(Words, TellDiscountsAndTimes) {
    for (const auto& [minutes, told] : {std::pair{40, "40 m"}, {60, "1 h"}, {90, "1.5 h"}, {120, "2 h"}}) {
        const TimedAmount amount = timedAmount(minutes);
        EXPECT_EQ(amount.number + " " + amount.unit, told);
    }
    EXPECT_EQ(discountText(25), "25%");
    speak(TraditionalChinese);
    // In Traditional Chinese the text tells the tenths of the price still to pay, without the
    // fraction: 25 off leaves 7.5, told as 7, and no discount leaves 10.
    EXPECT_EQ(discountText(25), "7");
    EXPECT_EQ(discountText(0), "10");
}
