/*
 * Checks how objects become dictionaries of plain values and come back. Flower is the sample
 * object: it writes one number under a key and reads it again, so a lost value shows up as the
 * default 5. The first tests follow the mark through which objects report unsaved changes. The
 * others send values through QNCoder in both directions, including those it refuses, and end with
 * the static setters of QNDicCoding.
 */
#include "framework/core/coding/QNCoder.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/coding/QNCoding.h"
#include "framework/core/coding/QNDicCoding.h"
#include "tests/support/LogLines.h"

#include <gtest/gtest.h>

using namespace quarn2d;

namespace {

class Flower : public QNCoding {
public:
    using QNCoding::QNCoding;

    void encodeWithCoder(QNCoder* coder) override { coder->encodeIntForKey(petals, "petals"); }
    // The present value doubles as the fallback, so a coder without the key leaves petals as it
    // is.
    void initWithCoder(QNCoder* coder) override { petals = coder->decodeIntForKey("petals", petals); }

    int petals = 5;
};

}

TEST(QNCodingMark, IsSharedByTheObjectsOfOneFile) {
    auto mark = makeRef<QNCodingMark>();
    Flower rose(mark);
    Flower lily(mark);
    // This one has no mark, so the change of rose does not reach it.
    Flower wild(nullptr);
    rose.dataChanged();
    EXPECT_TRUE(lily.isCoderNeed());
    EXPECT_FALSE(wild.isCoderNeed());
    lily.coderCompleted();
    EXPECT_FALSE(rose.isCoderNeed());
}

TEST(QNCodingMark, StaysWithTheFileWhenValuesAreCopied) {
    auto mark = makeRef<QNCodingMark>();
    Flower rose(mark);
    // The copy takes the petals but not the mark, so changing it does not ask for the original's
    // file to be saved.
    Flower cut = rose;
    cut.dataChanged();
    EXPECT_FALSE(mark->isCoderNeed());

    // Assignment works the same way: the temporary has no mark, yet rose keeps its own and goes on
    // reporting to it.
    rose = Flower();
    rose.dataChanged();
    EXPECT_TRUE(mark->isCoderNeed());
}

TEST(QNCoder, NestedObjectsComeBackAsCoders) {
    Flower flower;
    flower.petals = 8;
    QNArray bunch(&flower, &flower);
    QNCoder coder;
    coder.encodeObjectForKey(&flower, "flower");
    coder.encodeArrayForKey(&bunch, "bunch");
    // Null is accepted and leaves no entry, which the last check of this test confirms.
    coder.encodeObjectForKey(nullptr, "none");

    QNCoder* read = QNCoder::getDecodeObject(coder.getEncodeDic());
    Flower copy;
    copy.initWithCoder(read->decodeObjectForKey("flower"));
    EXPECT_EQ(copy.petals, 8);
    // Objects inside an array come back as coders too, so the caller builds its own object from
    // each of them.
    auto* last = dynamic_cast<QNCoder*>(read->decodeArrayForKey("bunch")->at(1));
    EXPECT_EQ(last->decodeIntForKey("petals"), 8);
    EXPECT_FALSE(read->getEncodeDic()->contains("none"));
}

TEST(QNCoder, OnlyWholeMarksMakeAnObject) {
    QNDictionary* marked = QNCoder::getEncodeObjectDictionary(makeRef<Flower>());
    EXPECT_EQ(marked->size(), 2u);
    EXPECT_EQ(marked->tryToGetStringValue("QNCK")->getString(), "QNC");
    EXPECT_EQ(marked->tryToGetDictionaryValue("QNVK")->tryToGetIntValue("petals"), 5);
    EXPECT_TRUE(QNCoder::decodeDictionaryToObject(marked));

    // The key is still there but holds a number instead of a dictionary, so the pair no longer
    // stands for an object. In an array such an entry stays an ordinary dictionary.
    marked->set(QNNumber::create(1), "QNVK");
    EXPECT_FALSE(QNCoder::decodeDictionaryToObject(marked));
    QNArray list(marked, marked);
    EXPECT_TRUE(QNCoder::getDecodeArray(&list)->tryToGetDictionaryValue(0, nullptr));
    EXPECT_FALSE(QNCoder::decodeDictionaryToObject(nullptr));
}

TEST(QNCoder, OnlyNumbersReadAsNumbers) {
    QNCoder coder;
    coder.encodeBoolForKey(true, "bool");
    coder.encodeFloatForKey(0.5f, "float");
    coder.encodeStringForKey("7", "text");
    QNString* text = QNString::create("shared");
    coder.encodeQNStringForKey(text, "shared");
    EXPECT_EQ(coder.decodeIntForKey("bool", 9), 1);
    EXPECT_EQ(coder.decodeDoubleForKey("float"), 0.5);
    // Text is not parsed, even if it spells a number: "7" gives the fallback 9.
    EXPECT_EQ(coder.decodeIntForKey("text", 9), 9);
    EXPECT_EQ(coder.decodeInt64ForKey("missing", 9), 9);
    // This compares pointers: the very string that was put in comes out again.
    EXPECT_EQ(coder.decodeStringForKey("shared"), text);
    EXPECT_EQ(coder.decodeStringForKey("float", text), text);
}

TEST(QNCoder, LeavesOutWhatCannotBeSaved) {
    LogLines log;
    QNDictionary dictionary;
    dictionary.set(QNNull::create(), "null");
    dictionary.set(QNArray::create(QNData::create("bytes"), QNNumber::create(1)), "list");
    QNDictionary* encoded = QNCoder::getEncodeDictionary(&dictionary);
    EXPECT_FALSE(encoded->contains("null"));
    EXPECT_EQ(encoded->tryToGetArrayValue("list")->count(), 1);
    std::vector<std::string> lines = log.take();
    // Sorted because the dictionary need not visit "null" before "list".
    std::sort(lines.begin(), lines.end());
    EXPECT_EQ(lines, (std::vector<std::string>{"QNCoder unsupport object found in array!",
                                               "QNCoder unsupport object found in dictionary!"}));
}

TEST(QNDicCoding, WritesNumbersIntoItsDictionary) {
    QNDictionary dictionary;
    QNDicCoding::setEncodeIntValue(&dictionary, 7, "a");
    // The second write to "a" replaces the first, kind included, so the number is found as a Bool
    // below.
    QNDicCoding::setEncodeBoolValue(&dictionary, true, "a");
    QNDicCoding::setEncodeDoubleValue(&dictionary, 0.5, "b");
    // A null dictionary must be put up with; there is nothing to check but that the call returns.
    QNDicCoding::setEncodeIntValue(nullptr, 7, "a");
    EXPECT_EQ(dictionary.tryToGetNumberValue("a", false)->valueType(), QNNumberType::Bool);
    EXPECT_EQ(dictionary.tryToGetNumberValue("b", false)->valueType(), QNNumberType::Double);
}
