/*
 * Checks HTTP requests on their own and then the server time that is built on them, with loopback
 * servers in place of the network. HttpRequestTest talks to its server directly; ServerTimeTest
 * sends every lookup through a proxy that gives prepared answers. Its update() queues replies,
 * starts a round and waits until the round is over, while two listeners record the time received
 * and the number of failures. QNDateOnline is used through static calls alone, so the fixture has
 * to take its listeners out again.
 */
#include "framework/core/time/QNDateOnline.h"

#include "framework/core/time/QNHttpRequest.h"
#include "tests/support/Await.h"
#include "tests/support/phone/LoopbackServer.h"
#include "tests/support/phone/RecordedPhone.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <string>
#include <vector>

using namespace quarn2d;

class HttpRequestTest : public testing::Test {
protected:
    LoopbackServer server;
};

TEST_F(HttpRequestTest, LivesUntilItsAnswerAndMayStartAgain) {
    server.answer({.body = "first"});
    server.answer({.body = "second"});
    std::vector<std::string> bodies;
    auto request = makeRef<QNHttpRequest>(server.url("/a"), QNHttpRequest::HttpMethod::Get);
    request->completionCallback = [&](QNHttpRequest* answered, const HttpResponse& response) {
        // The request still counts as loading while its callback runs, so it cannot be started
        // again from in here.
        EXPECT_TRUE(answered->isLoading());
        EXPECT_FALSE(answered->start()) << "one at a time";
        bodies.push_back(response.body);
    };
    // The timeout is rounded down to whole seconds, and after start() the shared client has it for
    // reading and connecting.
    request->setTimeoutInterval(20.5f);
    ASSERT_TRUE(request->start());
    EXPECT_EQ(HttpClient::sharedInstance()->getReadTimeout(), 20);
    EXPECT_EQ(HttpClient::sharedInstance()->getConnectTimeout(), 20);
    ASSERT_TRUE(await([&] { return !request->isLoading(); }));

    request->setMethod(QNHttpRequest::HttpMethod::Post);
    ASSERT_TRUE(request->start());
    // Gives up the test's reference while the answer is under way. The request has to stay alive
    // until its callback has run, and the test can wait for nothing but the recorded bodies.
    request = nullptr;
    ASSERT_TRUE(await([&] { return bodies.size() == 2; }));
    EXPECT_EQ(bodies, (std::vector<std::string>{"first", "second"}));
    EXPECT_EQ(server.getRequests(), (std::vector<std::string>{"GET /a HTTP/1.1", "POST /a HTTP/1.1"}));
}

TEST_F(HttpRequestTest, GoesNowhereWithoutAnAddress) {
    QNHttpRequest request("", QNHttpRequest::HttpMethod::Get);
    EXPECT_FALSE(request.start());
    EXPECT_FALSE(request.isLoading());
}

// All time servers are reached through one proxy, which answers for them.
class ServerTimeTest : public testing::Test {
protected:
    ServerTimeTest() {
        for (const char* name : {"http_proxy", "https_proxy"}) setenv(name, proxy.url().c_str(), 1);
        // An exception list left in the environment could let requests go past the proxy.
        for (const char* name : {"no_proxy", "NO_PROXY"}) unsetenv(name);
        QNDateOnline::addSuccessListener(&screen, [this](QNDate* date) { received = date->getSecondsSince1970(); });
        QNDateOnline::addFailureListener(&screen, [this] { ++failures; });
    }
    ~ServerTimeTest() override {
        // The listeners capture this, so they must be gone before the fixture is.
        QNDateOnline::removeAllListeners();
        for (const char* name : {"http_proxy", "https_proxy"}) unsetenv(name);
    }

    void update(std::initializer_list<const char*> replies) {
        // Replies have to be queued before the round starts, and are used up in the order given.
        for (const char* reply : replies) proxy.answer({.body = reply});
        QNDateOnline::updateServerTime(20);
        EXPECT_TRUE(await([] { return !QNDateOnline::isUpdating(); }));
    }

    RecordedPhone phone;
    LoopbackServer proxy;
    Ref screen;
    double received = 0;
    int failures = 0;
};

TEST_F(ServerTimeTest, AsksEveryServerOnceBeforeItGivesUp) {
    update({"no JSON", "{}", R"({"servertimestamp": null})"});
    // One failure for the whole round, not one for each server.
    EXPECT_EQ(failures, 1);
    EXPECT_FALSE(QNDateOnline::isUpdated());
    EXPECT_LT(std::fabs(*QNDateOnline::serverDate() - QNDate::now()), 60) << "the device's own time";
    std::vector<std::string> requests = proxy.getRequests();
    ASSERT_EQ(requests.size(), 4u);
    // A secure connection through a proxy begins with CONNECT. Check this before sorting, which
    // loses the order of the requests.
    EXPECT_TRUE(requests[3].starts_with("CONNECT ")) << "the secure server comes last";
    std::sort(requests.begin(), requests.end());
    // In sorted order equal requests would be neighbours, so finding none means that no server was
    // asked twice.
    EXPECT_EQ(std::unique(requests.begin(), requests.end()), requests.end());
}

TEST_F(ServerTimeTest, OnlyAPositiveNumberIsATime) {
    // Zero and text that is no number lead on to the next server. The third reply is in
    // milliseconds, hence the fraction .123.
    update({R"({"servertimestamp": 0})", R"({"servertimestamp": "soon"})", R"({"servertimestamp": 1700000000123})"});
    EXPECT_EQ(failures, 0);
    EXPECT_EQ(received, 1700000000.123);
    EXPECT_TRUE(QNDateOnline::isUpdated());
    // "inf" is a case of its own, because C's number functions read it as infinity.
    update({R"({"servertimestamp": -5})", R"({"servertimestamp": "inf"})", "[]"});
    EXPECT_EQ(failures, 1);
    EXPECT_TRUE(QNDateOnline::isUpdated()) << "the time received before goes on";
}

TEST_F(ServerTimeTest, GoesOnByTheBootClock) {
    phone.setSecondsSinceBoot(500);
    update({R"({"servertimestamp": 1700000000000})"});
    // Thirty seconds on the boot clock are added to the time received, although hardly any real
    // time has passed.
    phone.setSecondsSinceBoot(530);
    EXPECT_EQ(QNDateOnline::serverDate()->getSecondsSince1970(), 1700000030);
    phone.setSecondsSinceBoot(-1);
    // Without a boot clock the device's own clock measures the time since the update. The
    // tolerance is below 30, so a result that still included the boot clock's seconds would fail.
    EXPECT_LT(std::fabs(QNDateOnline::serverDate()->getSecondsSince1970() - 1700000000), 25) << "by the device's clock";
}

TEST_F(ServerTimeTest, AScreenMayAskAgainWhenItHearsOfAFailure) {
    QNDateOnline::removeFailureListenerForTarget(&screen);
    QNDateOnline::addFailureListener(&screen, [this] {
        // The listener removes itself first, so a second failure would not start yet another
        // round. It goes on using its capture afterwards and must therefore outlive its own
        // removal.
        QNDateOnline::removeFailureListenerForTarget(&screen);
        proxy.answer({.body = R"({"servertimestamp": 1800000000000})"});
        QNDateOnline::updateServerTime(20);
    });
    // No reply is queued, so the first round fails. The next one starts inside the listener, and
    // update() goes on waiting until that is over too.
    update({});
    EXPECT_EQ(received, 1800000000);

    QNDateOnline::removeAllListenersForTarget(&screen);
    update({R"({"servertimestamp": 1900000000000})"});
    // The new time is not reported to the screen, whose listeners have been removed.
    EXPECT_EQ(received, 1800000000);
}
