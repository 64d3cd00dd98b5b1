/*
 * Calls static methods of Java test classes through Java::call and compares what comes back with
 * the C++ values. The machine is started before each test, and a failed call is expected to give
 * an empty or zero result with no exception left pending. Later tests cover foreign threads, the
 * release of references and a restart of the machine.
 */
#include "engine/java/Java.h"

#include "tests/support/phone/JavaClasses.h"

#include <gtest/gtest.h>

#include <thread>

using Texts = std::vector<std::string>;
using Numbers = std::vector<int>;

namespace {

constexpr const char* kTextToText = "(Ljava/lang/String;)Ljava/lang/String;";

// The result type comes first so that a caller names it alone and the arguments are deduced. The
// signature is plain text and has to match both by hand.
template <class Result = void, class... Args>
Result probe(const char* method, const char* signature, const Args&... args) {
    return Java::call<Result>("Probe", method, signature, args...);
}

}

class JavaTest : public testing::Test {
protected:
    void SetUp() override { startJavaWithTestClasses(); }
};

TEST_F(JavaTest, CarriesEveryKindBothWays) {
    EXPECT_TRUE(probe<bool>("not", "(Z)Z", false));
    EXPECT_EQ(probe<int>("negative", "(I)I", 7), -7);
    EXPECT_EQ(probe<long long>("twice", "(J)J", 5'000'000'000LL), 10'000'000'000LL);
    EXPECT_EQ(probe<float>("half", "(F)F", 0.5f), 0.25f);
    EXPECT_EQ(probe<double>("third", "(D)D", 0.3), 0.3 / 3);
    EXPECT_EQ(probe<Numbers>("numbers", "(I)[I", 3), (Numbers{0, 1, 2}));
    EXPECT_EQ(probe<Texts>("reversed", "([Ljava/lang/String;)[Ljava/lang/String;", Texts{"", "é", "💎"}),
              (Texts{"💎", "é", ""}));
    // JNI's own text form encodes a zero byte and characters beyond 16 bits differently from
    // standard UTF-8, so these texts break if one is taken for the other.
    for (const std::string& text : Texts{"", "plain", "Zürich 水 💎👩‍🚀", std::string("a\0b", 3)})
        EXPECT_EQ(probe<std::string>("echo", kTextToText, text), text);
}

TEST_F(JavaTest, WhatIsMissingOrThrowsGivesNothing) {
    EXPECT_EQ(probe<std::string>("thrown", kTextToText, "a message"), "");
    EXPECT_EQ(probe<int>("thrownNumber", "()I"), 0);
    EXPECT_EQ(probe<int>("missing", "()I"), 0);
    EXPECT_FALSE(probe<bool>("negative", "(I)Z", 7)) << "another signature";
    EXPECT_EQ(Java::call<int>("Missing/Class", "value", "()I"), 0);
    EXPECT_EQ(Java::call<int>("Broken", "value", "()I"), 0);
    EXPECT_EQ(probe<Numbers>("numbers", "(I)[I", -1), Numbers()) << "null";
    EXPECT_EQ(probe<std::string>("echo", kTextToText, "\xFF"), "") << "no text";
    // With an exception pending, most JNI calls are not allowed, so each failure above has to
    // clear its own.
    EXPECT_FALSE(Java::getEnvironment()->ExceptionCheck());
    EXPECT_EQ(probe<int>("negative", "(I)I", 7), -7) << "and the next call works";
}

// Threads of the game know neither Java nor the application's classes by themselves.
TEST_F(JavaTest, ForeignThreadsCallAndLeaveAgain) {
    JavaVM* machine = nullptr;
    Java::getEnvironment()->GetJavaVM(&machine);
    bool knownToTheSystem = true;
    std::string echo;
    std::thread([&] {
        echo = probe<std::string>("echo", kTextToText, "from afar");
        // On an attached native thread FindClass asks the system's class loader, which does not
        // know Probe, though the call before it succeeded. The failed search leaves an exception
        // that must be cleared here.
        knownToTheSystem = Java::getEnvironment()->FindClass("Probe") != nullptr;
        Java::getEnvironment()->ExceptionClear();
    }).join();
    EXPECT_EQ(echo, "from afar");
    EXPECT_FALSE(knownToTheSystem);
    EXPECT_EQ(Java::call<int>("java/lang/Thread", "activeCount", "()I"), 1) << "the thread has been detached";
}

// Some 100 MB of texts go through a machine with a far smaller heap.
TEST_F(JavaTest, ManyCallsLeaveNoReferencesBehind) {
    // Each round carries 1000 texts both ways; one reference kept per text would make 100000 after
    // the loop for either direction.
    const Texts texts(1000, std::string(1000, 'x'));
    for (int i = 0; i < 100; i++)
        ASSERT_EQ(probe<Texts>("reversed", "([Ljava/lang/String;)[Ljava/lang/String;", texts).size(), texts.size());
}

TEST_F(JavaTest, FindsAMethodAnewOnceTheLoaderHasChanged) {
    const auto upTime = [] { return Java::call<double>("Quarn2D/Date/QNDateBoot", "getSystemRealUpTime", "()D"); };
    const double untouched = upTime();
    Java::call("Quarn2D/Date/QNDateBoot", "set", "(D)V", untouched + 5);
    EXPECT_EQ(upTime(), untouched + 5);

    leaveJava();
    EXPECT_EQ(Java::getEnvironment(), nullptr);
    // The restart loads the class afresh with its initial state. A method remembered from the
    // former loader could still lead to the old class and its shifted time.
    startJavaWithTestClasses();
    EXPECT_EQ(upTime(), untouched);
}
