/*
 * Pins down the behaviour of the reference-counted containers: dictionaries with text or int keys,
 * the array, and the byte buffer. A typed suite fills the first three with the same entries and
 * requires the same answers from their look-ups. The tests after it cover each class alone:
 * ownership, null and out-of-range arguments, copies, and operations on the container itself.
 * Witness makes lifetimes visible by counting living objects, while intsOf and arrayOf turn arrays
 * into plain numbers and back.
 */
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNDictionaryInt.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "tests/support/Allocations.h"

#include <gtest/gtest.h>

#include <limits>

using namespace quarn2d;

namespace {

// Says when it goes.
class Witness : public Ref {
public:
    // The counter belongs to the test and is held by reference, so it has to outlive the
    // containers that hold a witness.
    explicit Witness(int& alive) : alive(alive) { ++alive; }
    ~Witness() override { --alive; }

private:
    int& alive;
};

// Reads through the look-up with conversion, so an entry that is no number would show up as its
// fallback value and not as an error.
std::vector<int> intsOf(const QNArray& array) {
    std::vector<int> numbers;
    for (int i = 0; i < array.count(); ++i) numbers.push_back(array.tryToGetIntValue(i));
    return numbers;
}

QNArray arrayOf(std::initializer_list<int> numbers) {
    QNArray array;
    for (int number : numbers) array.add(QNNumber::create(number));
    return array;
}

}

// The same entries in each of the three containers, whose look-ups must agree.
template <class Container> class TypedLookupTest : public testing::Test {
protected:
    using Key = std::conditional_t<std::is_same_v<Container, QNDictionary>, std::string, int>;

    TypedLookupTest() {
        // The order must match the enum below, because an entry's position here becomes its key.
        // The first value needs more than 32 bits, so a narrowing look-up would lose it.
        const std::initializer_list<Ref*> values = {QNNumber::create(std::uint64_t(1) << 40),
                                                    QNString::create("12abc"),
                                                    QNString::create(""),
                                                    QNString::create("-1"),
                                                    QNNull::create(),
                                                    QNArray::create(),
                                                    QNDictionary::create(),
                                                    QNDictionaryInt::create(),
                                                    QNNumber::create(0)};
        for (Ref* value : values) {
            if constexpr (std::is_same_v<Container, QNArray>)
                container.add(value);
            else
                container.set(value, key(static_cast<int>(container.size())));
        }
    }

    // Turns an enum value into what the container takes: 3 becomes "3" for QNDictionary and stays
    // 3 for the other two.
    static Key key(int index) {
        if constexpr (std::is_same_v<Key, std::string>)
            return std::to_string(index);
        else
            return index;
    }

    // kMissing comes last and has no value in the list, so it is one past the end of the array and
    // an absent key in the dictionaries.
    enum { kWide, kText, kEmptyText, kMinusOne, kNull, kArray, kDictionary, kDictionaryInt, kZero, kMissing };

    Container container;
    // A typed null pointer, which the static look-ups accept in place of a container.
    const Container* none = nullptr;
};

using Containers = testing::Types<QNDictionary, QNDictionaryInt, QNArray>;
TYPED_TEST_SUITE(TypedLookupTest, Containers);

TYPED_TEST(TypedLookupTest, ReadsNumbersAndTextAndFallsBackForTheRest) {
    // The fixture is a template here, so its members are found through this-> and not by their
    // bare names.
    auto& held = this->container;
    auto key = this->key;
    // Text is read up to the first character that is no digit, so "12abc" gives 12. Empty text
    // counts as 0 and does not use the fallback, unlike null, containers and missing keys.
    EXPECT_EQ(held.tryToGetIntValue(key(this->kText), 5), 12);
    EXPECT_EQ(held.tryToGetIntValue(key(this->kEmptyText), 5), 0);
    for (int other : {this->kNull, this->kArray, this->kDictionary, this->kMissing})
        EXPECT_EQ(held.tryToGetIntValue(key(other), 5), 5);
    EXPECT_EQ(held.tryToGetUInt64Value(key(this->kWide)), std::uint64_t(1) << 40);
    // The text "-1" becomes 2^32 - 1, not 2^64 - 1: the unsigned look-up of text yields a 32-bit
    // value. The signed look-up below keeps -1.
    EXPECT_EQ(held.tryToGetUInt64Value(key(this->kMinusOne)), 4294967295u);
    EXPECT_EQ(held.tryToGetInt64Value(key(this->kMinusOne)), -1);
    EXPECT_EQ(held.tryToGetDoubleValue(key(this->kText)), 12.0);
    EXPECT_TRUE(held.tryToGetBoolValue(key(this->kText)));
    // A stored 0 is an answer, so the fallback true must not replace it.
    EXPECT_FALSE(held.tryToGetBoolValue(key(this->kZero), true));

    EXPECT_EQ(held.tryToGetNumberValue(key(this->kZero), false), held.at(key(this->kZero)));
    // Text is handed out as a number object when the last argument allows the conversion, and is
    // null otherwise. A value that is a number already comes back as the same object.
    EXPECT_EQ(held.tryToGetNumberValue(key(this->kText), false), nullptr);
    EXPECT_EQ(held.tryToGetNumberValue(key(this->kText), nullptr, true)->intValue(), 12);
    EXPECT_EQ(held.tryToGetStringValue(key(this->kText)), held.at(key(this->kText)));
    EXPECT_EQ(held.tryToGetStringValue(key(this->kZero)), nullptr);
    EXPECT_EQ(held.tryToGetArrayValue(key(this->kArray)), held.at(key(this->kArray)));

    // Dictionaries nest in their own kind.
    constexpr bool hasIntKeys = std::is_same_v<TypeParam, QNDictionaryInt>;
    // The dictionary with int keys accepts its own kind as a nested dictionary, while QNDictionary
    // and the array accept QNDictionary. The other kind gives null.
    int own = hasIntKeys ? this->kDictionaryInt : this->kDictionary;
    int other = hasIntKeys ? this->kDictionary : this->kDictionaryInt;
    EXPECT_EQ(held.tryToGetDictionaryValue(key(own)), held.at(key(own)));
    EXPECT_EQ(held.tryToGetDictionaryValue(key(other)), nullptr);
}

TYPED_TEST(TypedLookupTest, StaticFormsTakeNull) {
    auto key = this->key;
    // A null container behaves like a missing key: the fallback for numbers, null for objects.
    EXPECT_EQ(TypeParam::tryToGetIntValue(this->none, key(0), 5), 5);
    EXPECT_EQ(TypeParam::tryToGetStringValue(this->none, key(0)), nullptr);
    EXPECT_EQ(TypeParam::tryToGetIntValue(&this->container, key(this->kText)), 12);
    EXPECT_EQ(TypeParam::tryToGetNumberValue(&this->container, key(this->kText), true)->intValue(), 12);
}

TEST(QNDictionary, LooksUpWithoutAllocating) {
    QNDictionary dictionary;
    // The key is too long for the buffer inside std::string, so a look-up that built a temporary
    // string would have to allocate and be counted. The entry is set before the counting starts.
    dictionary.set(QNNumber::create(7), "a name longer than what a string holds in itself");
    Allocations allocations;
    int sum = dictionary.tryToGetIntValue("a name longer than what a string holds in itself") +
              QNDictionary::tryToGetIntValue(&dictionary, "another name longer than what a string holds", 5);
    EXPECT_EQ(allocations.count(), 0u);
    // 7 from the entry that exists plus the fallback 5 for the one that does not.
    EXPECT_EQ(sum, 12);
}

TEST(QNDictionary, KeepsItsValuesAliveAndIgnoresNull) {
    int alive = 0;
    {
        QNDictionary dictionary;
        // The temporary reference ends with this statement, which leaves the dictionary as the
        // sole owner.
        dictionary.set(makeRef<Witness>(alive), "a");
        // The value replaces itself. Releasing the old one before retaining the new one would
        // destroy it here.
        dictionary.set(dictionary.at("a"), "a");
        // Null neither stores anything nor removes what is there. Handing the dictionary to itself
        // on the next line must not lose the value either: one witness is still alive after both.
        dictionary.set(nullptr, "a");
        dictionary.set(&dictionary);
        EXPECT_EQ(alive, 1);
        // Replacing "a" frees its first witness, so with "b" added there are 2 alive and not 3.
        dictionary.set(makeRef<Witness>(alive), "a");
        dictionary.set(makeRef<Witness>(alive), "b");
        EXPECT_EQ(alive, 2);
        dictionary.remove("b");
        dictionary.remove("c");
        EXPECT_EQ(alive, 1);
        // With a single entry left, the random choice has one possible result.
        EXPECT_EQ(dictionary.getRandomObject(), dictionary["a"]);
    }
    EXPECT_EQ(alive, 0);
    EXPECT_EQ(QNDictionary().getRandomObject(), nullptr);
}

TEST(QNDictionary, CopiesShareTheValuesButNotTheEntries) {
    QNDictionary source;
    source.set(QNDictionary::create(), "inner");
    QNDictionary copy(&source);
    // The inner dictionary is one object in both, so a change made through the copy is seen in the
    // source. Removing the entry from the copy leaves the source's entry alone.
    copy.tryToGetDictionaryValue("inner")->set(QNNumber::create(1), "changed");
    copy.remove("inner");
    EXPECT_TRUE(source.tryToGetDictionaryValue("inner")->contains("changed"));
    // The cast selects the constructor that takes a pointer. Copying from null gives an empty
    // dictionary.
    EXPECT_TRUE(QNDictionary(static_cast<QNDictionary*>(nullptr)).empty());
}

TEST(QNDictionaryInt, TakesEveryKey) {
    QNDictionaryInt dictionary;
    // Keys that a hash table might reserve as marks for empty or deleted places. The fallback 5 is
    // none of them, so a failed look-up cannot pass for a hit.
    for (int key : {0, -1, std::numeric_limits<int>::max(), std::numeric_limits<int>::min()}) {
        dictionary.set(QNNumber::create(key), key);
        EXPECT_EQ(dictionary.tryToGetIntValue(key, 5), key);
        dictionary.remove(key);
        EXPECT_FALSE(dictionary.contains(key));
    }
}

TEST(QNArray, IgnoresNullAndPlacesOutsideTheList) {
    QNArray array = arrayOf({1, 2});
    Ref* three = QNNumber::create(3);
    // The list holds 2 entries, so places 3 and -1 are outside for insert, and 2 and -1 for
    // replace, remove and swap. None of these calls may change it.
    array.insert(3, three);
    array.insert(-1, three);
    array.insert(0, nullptr);
    array.replace(2, three);
    array.replace(-1, three);
    array.removeAtIndex(2);
    array.removeAtIndex(-1);
    array.swap(0, 2);
    EXPECT_EQ(intsOf(array), (std::vector{1, 2}));
    EXPECT_EQ(array.at(2), nullptr);
    EXPECT_EQ(array.at(-1), nullptr);

    // Place 2 equals the count and is allowed for insert, which appends. Then {1, 2, 3} becomes
    // {3, 2, 1} by the swap, {1, 2, 3} by the reversal and {1, 2} by the last removal.
    array.insert(2, three);
    array.swap(0, 2);
    EXPECT_EQ(intsOf(array), (std::vector{3, 2, 1}));
    array.reverse();
    array.removeLast();
    EXPECT_EQ(intsOf(array), (std::vector{1, 2}));
}

TEST(QNArray, FindsAndRemovesByIdentity) {
    auto object = makeRef<QNNumber>(1);
    // The list of arguments ends at the first null, so the last object is not added and the count
    // is 3, not 4.
    QNArray array(object, QNNumber::create(1), object, nullptr, object);
    EXPECT_EQ(array.count(), 3);
    // One reference is held by the test and one by each of the two places in the array.
    EXPECT_EQ(object->getReferenceCount(), 3u);
    // Removes the first occurrence alone, so the second one moves from place 2 to 1. Another
    // number with the same value 1 is not found, since objects are compared and not their values.
    array.remove(object);
    EXPECT_EQ(array.getIndex(object), 1);
    EXPECT_EQ(array.getIndex(QNNumber::create(1)), -1);
    EXPECT_FALSE(array.contains(nullptr));
}

TEST(QNArray, DoublesWhenAddedToItself) {
    QNArray array = arrayOf({1, 2, 3});
    // The source grows while it is read. A loop up to its current count would not end, and growing
    // may move the storage under an iterator.
    array.addObjectsFromArray(&array);
    EXPECT_EQ(intsOf(array), (std::vector{1, 2, 3, 1, 2, 3}));
}

TEST(QNArray, ShufflesWithoutLosingAnything) {
    QNArray array = arrayOf({0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19});
    std::vector<int> before = intsOf(array);
    array.randomSwapObjects();
    std::vector<int> after = intsOf(array);
    // A shuffle of 20 entries could in principle return the old order, but the chance is
    // negligible. The numbers start in ascending order, so sorting the result must give them back
    // exactly.
    EXPECT_NE(after, before);
    std::sort(after.begin(), after.end());
    EXPECT_EQ(after, before);
}

TEST(QNData, ResizesAndKeepsTheBytesInFront) {
    // The length is given explicitly because the text contains a zero byte, at which a plain C
    // string would end.
    QNData data(std::string("a\0b", 3));
    EXPECT_EQ(data.asString(), std::string("a\0b", 3));
    const std::uint8_t* storage = data.bytes();
    // Resizing to the present size must keep the same storage, so pointers taken before remain
    // valid.
    data.resize(3);
    EXPECT_EQ(data.bytes(), storage);
    data.resize(100000);
    EXPECT_EQ(data.asString().substr(0, 3), std::string("a\0b", 3));
    // Size 0 gives up the storage: bytes() is null afterwards, and asString must cope with that.
    data.resize(0);
    EXPECT_TRUE(data.empty() && !data.bytes() && data.asString().empty());
}
