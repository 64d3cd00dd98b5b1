/*
 * Checks how a time is put together from digit and unit pictures, and how a label chooses which
 * parts to show. Because the pictures have known sizes, the expected widths can be added up by
 * hand, with the gaps passed through fitted(). LocalizedTime is tested with given parts,
 * LocalizedTimeLabel with a number of seconds.
 */
#include "ui/time/LocalizedTime.h"

#include "tests/ui/time/TimePictures.h"
#include "ui/time/LocalizedTimeLabel.h"
#include "ui/util/Fitted.h"

using quarn2d::QNLanguageType;

namespace {

const std::string kFolder = "Num/";

class Times : public TimePictures {
protected:
    Times() { addDigits(kFolder); }
};

float widthOf(const Node* node) { return node->getContentSize().width; }

}

TEST_F(Times, PicturesStandAsTheLanguageWritesThem) {
    // In English, "1" and "30" take three digits of 20 and two units of 40, hence the 140. The
    // other two languages have no unit pictures here, which leaves 60 for the digits.
    struct Case {
        QNLanguageType language;
        float hoursMinutes;
        float fullDays;
    };
    // One digit and a unit have a width of 60, or of 20 where the unit's picture is missing.
    const Case cases[] = {
        {QNLanguageType::English, 140 + fitted(20 + 3 * 5), 60 + fitted(20 + 5)},
        {QNLanguageType::Japanese, 60 + fitted(3 * 5), 20 + fitted(5)},
        {QNLanguageType::Korean, 60 + fitted(20 + 3 * 5), 20 + fitted(5)},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(static_cast<int>(each.language));
        const GameLanguage speaking(each.language);
        // The 30 has one more digit, and one more gap.
        EXPECT_FLOAT_EQ(widthOf(LocalizedTime::createWithHoursMinutes("1", "30", kFolder, true)),
                        each.hoursMinutes + fitted(5));
        EXPECT_FLOAT_EQ(widthOf(LocalizedTime::createWithDays("2", kFolder, false)), each.fullDays);
    }
}

TEST_F(Times, APartWithoutATextIsLeftOut) {
    LocalizedTime* time = add(LocalizedTime::create("1", "2", "", "", kFolder, true));
    const Size both = time->getContentSize();
    EXPECT_EQ(readAll(time), "1 2");
    time->updateWithDays("");
    EXPECT_EQ(readAll(time), "2");
    EXPECT_FLOAT_EQ(widthOf(time), 60 + fitted(5));
    // A part that returns must restore the former size exactly, with nothing left over from the
    // layout without it.
    time->updateWithDays("1");
    EXPECT_EQ(time->getContentSize(), both);
    time->updateTime("", "", "", "");
    EXPECT_EQ(time->getContentSize(), Size());

    time->updateWithSeconds("7");
    // Only the digit shrinks, from 20 to 10. With the unit's 40 that makes 50.
    time->setNumLabelScale(0.5f);
    EXPECT_FLOAT_EQ(widthOf(time), 50 + fitted(5));
    EXPECT_EQ(time->getContentSize().height, 50) << "that of the pictures, which keep their size";
}

TEST_F(Times, ALabelTellsWhatIsLeft) {
    struct Case {
        double seconds;
        const char* text;
    };
    // 90061 seconds are a day, an hour, a minute and a second, of which only the two largest units
    // are shown. Under a day the text is a clock with "s" for the colon, and fractions are
    // dropped: 3599.9 is still 59s59.
    const Case cases[] = {
        {2 * 86400, "2 days"}, {86400, "1 day"}, {90061, "1 d 1 h"}, {86399, "23s59s59"}, {3599.9, "59s59"},
        {61, "01s01"},         {0.5, "00s00"},   {0, "Finished"},    {-5, "Finished"},
    };
    LocalizedTimeLabel* label = add(LocalizedTimeLabel::create(1, kFolder, 24));
    for (const Case& each : cases) {
        label->updateTime(each.seconds);
        EXPECT_EQ(readAll(label), each.text);
    }
    label->disableFinishedText();
    // The last time given was -5, so without the closing word it is shown as zero.
    EXPECT_EQ(readAll(label), "00s00");
}

TEST_F(Times, ALabelIsLaidOutAnewWithItsStyle) {
    LocalizedTimeLabel* label = LocalizedTimeLabel::create(86400, kFolder, 24);
    const float width = widthOf(label);
    // The width grows by exactly 10, which holds only if the space was fitted(13) before.
    label->setUnitSpaceWidth(fitted(13) + 10);
    EXPECT_FLOAT_EQ(widthOf(label), width + 10);
    label->setUnitTextOffset({5, 0});
    EXPECT_FLOAT_EQ(widthOf(label), width + 15);
    label->setUnitFontSize(48);
    EXPECT_GT(widthOf(label), width + 30);

    label->updateTime(61);
    // "01s01" is four digits of 20 and a colon of 10. Five characters have four gaps, so an offset
    // of 1 adds 4.
    EXPECT_EQ(widthOf(label), 90);
    label->setNumCharacterOffset({1, 0});
    EXPECT_EQ(widthOf(label), 94);
}
