/*
 * Checks the JSON reader and writer against each other and against the framework's own values.
 * Text goes through parse() into a QNJsonObject, whose getters convert single values or turn the
 * whole into dictionaries and arrays; written() takes the opposite way for one value. The reading
 * tests cover strictness, nesting, number kinds and how long results live. The writing tests cover
 * exact output, values that JSON cannot express and files, and the last test does both with one
 * document.
 */
#include "framework/core/json/QNJson.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNDictionaryInt.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/json/QNJsonDocument.h"
#include "framework/core/json/QNJsonObject.h"
#include "tests/support/LogLines.h"
#include "tests/support/Sandbox.h"

#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <limits>
#include <random>

using namespace quarn2d;
using Lines = std::vector<std::string>;

namespace {

// With false, a byte order mark at the start is refused like any other stray character.
QNJsonObject* parse(const std::string& text) { return QNJson::parseJson(text, false); }

// Counts as the number that it is.
class Points : public QNNumber {
    using QNNumber::QNNumber;
};

// The text of one value, which stands alone in an array.
std::string written(Ref* value) {
    // The array supplies the brackets that surround the expected texts further down.
    QNArray array(value);
    return QNJson::writeJson(&array)->getString();
}

std::string nested(int depth) { return std::string(depth, '[') + std::string(depth, ']'); }

}

TEST(JsonReading, IsStrict) {
    for (const char* sound : {" {\"a\":1} ", "7", "null", "[]", "\"\\u0041\""}) EXPECT_TRUE(parse(sound)) << sound;
    // Among the less obvious ones are the leading zero in "[01]" and the numbers beyond the range
    // of a double, whose largest value is about 1.797e308: "[1.8e308]" just misses it.
    const char* const damaged[] = {"",       " ",       "{\"a\":1} x", "[1,]", "{a:1}", "[1 /* one */]", "NaN", "[01]",
                                   "[\"a\"", "[1e999]", "[1.8e308]",   "tru",  "\"a",   "\xEF\xBB\xBF[]"};
    for (const char* text : damaged) EXPECT_FALSE(parse(text)) << text;
}

TEST(JsonReading, RefusesTextThatNestsTooDeep) {
    EXPECT_TRUE(parse(nested(200)));
    EXPECT_FALSE(parse(nested(201)));
    // A reader that went one call deeper per bracket could use up the stack here, so the limit has
    // to stop it early, whether the brackets are closed or not.
    EXPECT_FALSE(parse(std::string(1000000, '[')));
    EXPECT_FALSE(parse(nested(1000000)));
}

TEST(JsonWriting, RefusesWhatCouldNotBeReadAgain) {
    LogLines log;
    RefPtr<QNArray> array = QNArray::create();
    auto wrap = [&array] {
        QNArray* outer = QNArray::create();
        // The outer array must hold the inner one before the next line makes the RefPtr let go of
        // it.
        outer->add(array.get());
        array = outer;
    };
    // The array starts one level deep, so the 199 rounds from 2 to 200 end at 200 levels. That is
    // the deepest text the reader takes; the further wrap() below makes 201.
    for (int depth = 2; depth <= 200; depth++) wrap();
    ASSERT_TRUE(QNJson::writeJson(array));
    EXPECT_EQ(QNJson::writeJson(array)->getString(), nested(200));
    wrap();
    EXPECT_FALSE(QNJson::writeJson(array));
}

TEST(JsonReading, FilesMayBeginWithAByteOrderMark) {
    Sandbox sandbox;
    std::string path = sandbox.addResource("marked.json", "\xEF\xBB\xBF[5]");
    EXPECT_EQ(QNJson::parseFile("marked.json")->getIntAtIndex(0), 5);
    // The same bytes are refused when they come as data, so dropping the mark is up to
    // parseFile().
    EXPECT_FALSE(QNJson::parseJson(QNData::createWithFile(path)));
    EXPECT_FALSE(QNJson::parseFile("missing.json"));
    EXPECT_FALSE(QNJson::parseFile(sandbox.addResource("empty.json")));
}

TEST(JsonReading, NumbersTakeTheFirstKindThatHoldsThem) {
    // The kinds are tried in the order Int, UInt, Int64, UInt64, Double. 2147483648 is one too
    // many for Int, 5000000000 exceeds UInt, 10000000000000000000 exceeds Int64 and a hundred
    // times a billion billion exceeds UInt64. A point or an exponent makes a Double even of a
    // whole number, as in "1.0" and "1e3". A value too small for a double, such as "1e-999", is
    // accepted, unlike one too large.
    const std::pair<const char*, QNNumberType> cases[] = {
        {"-5", QNNumberType::Int},           {"2147483648", QNNumberType::UInt},
        {"5000000000", QNNumberType::Int64}, {"-3000000000", QNNumberType::Int64},
        {"1e3", QNNumberType::Double},       {"10000000000000000000", QNNumberType::UInt64},
        {"1.0", QNNumberType::Double},       {"100000000000000000000", QNNumberType::Double},
        {"true", QNNumberType::Bool},        {"-9223372036854775808", QNNumberType::Int64},
        {"-0", QNNumberType::Int},           {"0E-51", QNNumberType::Double},
        {"1e-999", QNNumberType::Double},
    };
    for (const auto& [text, type] : cases) EXPECT_EQ(parse(text)->numberValue()->valueType(), type) << text;
    EXPECT_FALSE(parse("null")->numberValue());
}

TEST(JsonReading, GettersConvertOrFallBack) {
    QNJsonObject* json = parse(R"({"a":1,"a":2,"text":"12","yes":true,"YES":"TRUE","two":"2","huge":1e300,"less":-1,
                                   "list":[1,2],"inner":{"b":[]},"none":null})");
    // For a repeated key the getter finds the first value, while the conversion to a dictionary
    // keeps the last.
    EXPECT_EQ(json->getIntForKey("a"), 1);
    EXPECT_EQ(json->dictionaryValue()->tryToGetIntValue("a"), 2);
    EXPECT_EQ(json->getIntForKey("text"), 12);
    // Text converts to a number, but a boolean does not: true gives the fallback 0.
    EXPECT_EQ(json->getIntForKey("yes"), 0);
    EXPECT_TRUE(json->getBoolForKey("yes") && json->getBoolForKey("YES") && json->getBoolForKey("a"));
    // Unlike the number 1 and the text "TRUE", the text "2" does not count as true.
    EXPECT_FALSE(json->getBoolForKey("two") || json->getBoolForKey("list") || json->getBoolForKey("missing"));
    EXPECT_EQ(json->getStringForKey("a"), "");
    EXPECT_STREQ(json->getCStringForKey("text"), "12");
    EXPECT_EQ(json->getCStringForKey("missing"), nullptr);

    EXPECT_EQ(json->getObjectForKey("list")->getArrayCount(), 2u);
    EXPECT_EQ(json->getArrayForKey("list")->getObjectAtIndex(2), nullptr);
    EXPECT_EQ(json->getDictionaryForKey("list"), nullptr);
    // Asking a dictionary by index is allowed and finds nothing; its array count is 0.
    EXPECT_EQ(json->getObjectAtIndex(0), nullptr);
    EXPECT_EQ(json->getArrayCount(), 0u);
    // A null in the text yields an object, whereas an object without any value yields none, so the
    // two can be told apart.
    EXPECT_TRUE(json->getObjectForKey("none")->nullValue());
    EXPECT_FALSE(QNJsonObject().nullValue());

    LogLines log;
    // Values out of range are still converted, with a warning: 1e300 becomes infinity as a float,
    // and -1 wraps round to 18446744073709551615.
    EXPECT_EQ(json->getFloatForKey("huge"), std::numeric_limits<float>::infinity());
    EXPECT_EQ(json->getUint64ForKey("less"), std::numeric_limits<std::uint64_t>::max());
    EXPECT_EQ(log.take(), (Lines{"Warning: QNNumber cast double to float overflow!",
                                 "Warning: QNNumber cast int to uint64 overflow!"}));
}

TEST(JsonReading, AChildKeepsTheDocumentAlive) {
    RefPtr<QNJsonObject> child;
    {
        QNJsonObject root;
        ASSERT_TRUE(root.parse("{\"inner\":{\"text\":\"a text that stands on the heap\"}}", false));
        child = root.newObjectForKey("inner");
        // The failed parse empties root, yet the child still holds on to the document it came
        // from.
        ASSERT_FALSE(root.parse("damaged", false));
        EXPECT_TRUE(root.isNull());
    }
    EXPECT_EQ(child->getStringForKey("text"), "a text that stands on the heap");
    // Writing from the child gives the whole document, not just the part the child stands for.
    EXPECT_EQ(child->writeToJsonString()->getString(), "{\"inner\":{\"text\":\"a text that stands on the heap\"}}");
}

TEST(JsonReading, PlainTextLastsUntilTheFrameEnds) {
    const char* text = nullptr;
    {
        QNJsonObject root;
        ASSERT_TRUE(root.parse("{\"text\":\"a text that stands on the heap\"}", false));
        // The pointer has to outlast root, which is gone when the text is compared. The text is
        // long so that it has memory of its own, and a pointer left dangling would be more likely
        // to show.
        text = root.getCStringForKey("text");
    }
    EXPECT_STREQ(text, "a text that stands on the heap");
}

TEST(JsonReading, ConvertsToTheFrameworksValues) {
    QNDictionary* values = parse(R"({"none":null,"list":[1,"text",[true]],"empty":{}})")->dictionaryValue();
    // The null becomes an object of its own, so the key stays in the dictionary.
    EXPECT_TRUE(dynamic_cast<QNNull*>(values->at("none")));
    EXPECT_TRUE(values->tryToGetDictionaryValue("empty")->empty());
    QNArray* list = values->tryToGetArrayValue("list");
    EXPECT_EQ(list->tryToGetNumberValue(0, nullptr, false)->valueType(), QNNumberType::Int);
    EXPECT_EQ(list->tryToGetStringValue(1, nullptr)->getString(), "text");
    EXPECT_TRUE(list->tryToGetArrayValue(2, nullptr)->tryToGetBoolValue(0, false));
}

TEST(JsonWriting, IsCompactAndExact) {
    // The float 0.1f is written with the digits of its value as a double, hence the long number.
    // 3.0 keeps its ".0" so that it is read back as a Double and not as an Int. Control characters
    // below the space are escaped, but 0x7F and é go out as they are. Text ends at its first zero
    // byte, so four characters with a zero in third place give "ab".
    const std::pair<Ref*, const char*> cases[] = {
        {QNNumber::create(-7), "[-7]"},
        {QNNumber::create(4294967295u), "[4294967295]"},
        {QNNumber::create(true), "[true]"},
        {QNNumber::create(0.1f), "[0.10000000149011612]"},
        {QNNumber::create(0.1), "[0.1]"},
        {QNNumber::create(3.0), "[3.0]"},
        {QNNumber::create(1e300), "[1e300]"},
        {QNNumber::create(std::int64_t(-5000000000)), "[-5000000000]"},
        {QNNumber::create(~std::uint64_t()), "[18446744073709551615]"},
        {QNNull::create(), "[null]"},
        {QNString::create("\"a\\b/\n\x01\x7F é"), "[\"\\\"a\\\\b/\\n\\u0001\x7F é\"]"},
        {QNString::create(std::string("ab\0c", 4)), "[\"ab\"]"},
        {QNDictionary::create(), "[{}]"},
        {makeValue<Points>(7), "[7]"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(written(value), text);
}

TEST(JsonWriting, DoublesReadBackToTheLastBit) {
    // The fixed seed gives the same numbers in every run. Random bit patterns spread over all
    // exponents, which random numbers from a range would not, but some are infinite or not a
    // number and have to be skipped.
    std::mt19937_64 bits(7);
    for (int i = 0; i < 3000; ++i) {
        double number = std::bit_cast<double>(bits());
        if (!std::isfinite(number)) continue;
        EXPECT_EQ(parse(written(QNNumber::create(number)))->getDoubleAtIndex(0), number);
    }
}

TEST(JsonWriting, LeavesOutWhatJsonLacks) {
    LogLines log;
    QNDictionary dictionary;
    dictionary.set(QNData::create("bytes"), "data");
    // The unsupported element is dropped alone; the array around it survives with the 1.
    dictionary.set(QNArray::create(QNDictionaryInt::create(), QNNumber::create(1)), "list");
    EXPECT_EQ(QNJson::writeData(&dictionary)->asString(), "{\"list\":[1]}");
    Lines lines = log.take();
    std::sort(lines.begin(), lines.end());
    EXPECT_EQ(lines, (Lines{"Warning: unsupport type to json string in array! ignored!",
                            "Warning: unsupport type to json string in dictionary! ignored!"}));
}

TEST(JsonWriting, FailsOnNumbersThatJsonLacks) {
    LogLines log;
    QNData data("kept");
    for (double number : {std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::infinity()}) {
        // The number sits one array deeper, so the failure must make its way out through the
        // nesting.
        QNArray array(QNArray::create(QNNumber::create(number)));
        EXPECT_FALSE(QNJson::writeData(&array, data));
        EXPECT_FALSE(QNJson::writeJson(&array));
    }
    // A failed write leaves the caller's data untouched.
    EXPECT_EQ(data.asString(), "kept");
    // Two lines for each of the two numbers, in the order of the calls above.
    EXPECT_EQ(log.take(), (Lines{"Error: writer to json data failed!", "Error: writer to json string failed!",
                                 "Error: writer to json data failed!", "Error: writer to json string failed!"}));
    // The cast chooses between the overloads for dictionaries and arrays. A null container fails
    // without a line in the log.
    EXPECT_FALSE(QNJson::writeData(static_cast<QNDictionary*>(nullptr)));
    EXPECT_TRUE(log.take().empty());
}

TEST(JsonWriting, WritesFiles) {
    Sandbox sandbox;
    std::string path = sandbox.path() + "list.json";
    QNArray array(QNNumber::create(1));
    EXPECT_TRUE(QNJson::writeFile(&array, path));
    EXPECT_EQ(QNJson::newJsonStringFromFile(path)->getString(), "[1]");
    // The folder does not exist, and writing does not create it.
    EXPECT_FALSE(QNJson::writeFile(&array, sandbox.path() + "missing/list.json"));
    EXPECT_FALSE(QNJson::writeFile(static_cast<QNArray*>(nullptr), path));
}

TEST(JsonReading, ADocumentWritesWhatItHasReadAndForgetsItAfterAFailure) {
    const std::string marked = "\xEF\xBB\xBF{ \"a\": [1, true] }";
    // The flag decides whether a byte order mark is accepted. It is not kept: the output below has
    // neither the mark nor the spaces.
    EXPECT_FALSE(QNJsonDocument::create(marked, false));
    QNJsonDocument* document = QNJsonDocument::create(marked, true);
    ASSERT_TRUE(document);
    EXPECT_EQ(document->writeData()->asString(), R"({"a":[1,true]})");

    EXPECT_TRUE(document->parse(QNData::create(std::string("[ 2 ]"))));
    EXPECT_EQ(document->writeData()->asString(), "[2]");
    // The failure also discards the earlier "[ 2 ]", so there is nothing left to write.
    EXPECT_FALSE(document->parse(QNData::create(std::string("[2,"))));
    EXPECT_FALSE(document->writeData());
}
