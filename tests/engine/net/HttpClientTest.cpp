/*
 * Sends requests through the shared HttpClient to a small server on the same machine and waits for
 * the answers. A test queues the server's answers first, and they are handed out in the order the
 * requests arrive. Each request sent through the fixture has a Record that its callback fills, and
 * the end of the test demands exactly one answer for each. Settings of the client outlive a test
 * and have to be put back.
 */
#include "engine/net/HttpClient.h"

#include "engine/base/AutoreleasePool.h"
#include "tests/support/Await.h"
#include "tests/support/phone/LoopbackServer.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

struct Record {
    int answers = 0;
    HttpResponse response;
    std::thread::id thread;
};

}

class HttpClientTest : public testing::Test {
protected:
    using Method = HttpRequest::Method;
    using Delivery = LoopbackServer::Delivery;

    void TearDown() override {
        for (const auto& record : records) EXPECT_EQ(record->answers, 1);
    }

    // The callback shares ownership of the record, so an answer that comes late still has a place
    // to write to. The local reference to the request ends here; from then on the client must keep
    // it alive.
    std::shared_ptr<Record> send(const std::string& url, Method method = Method::Get) {
        auto record = std::make_shared<Record>();
        auto request = makeRef<HttpRequest>();
        request->init(url, method, [record](HttpClient*, const HttpResponse& response) {
            record->answers++;
            record->response = response;
            record->thread = std::this_thread::get_id();
        });
        client->send(request);
        records.push_back(record);
        return record;
    }

    HttpResponse fetch(const std::string& url, Method method = Method::Get) {
        auto record = send(url, method);
        EXPECT_TRUE(await([&] { return record->answers > 0; })) << url;
        return record->response;
    }

    HttpClient* client = HttpClient::sharedInstance();
    LoopbackServer server;
    std::vector<std::shared_ptr<Record>> records;
};

TEST_F(HttpClientTest, BringsTheBodyToTheMainThread) {
    const std::string body("a\0b", 3);
    server.answer({.body = body});
    auto record = send(server.url("/time?a=1"));
    EXPECT_EQ(record->answers, 0) << "never inside the call that sends";
    ASSERT_TRUE(await([&] { return record->answers > 0; }));
    EXPECT_TRUE(record->response.succeeded);
    EXPECT_EQ(record->response.status, 200);
    EXPECT_EQ(record->response.body, body);
    EXPECT_EQ(record->thread, std::this_thread::get_id());

    server.answer({.body = "posted"});
    EXPECT_EQ(fetch(server.url(), Method::Post).body, "posted");
    EXPECT_EQ(server.getRequests(), (std::vector<std::string>{"GET /time?a=1 HTTP/1.1", "POST / HTTP/1.1"}));
}

TEST_F(HttpClientTest, AnswersEveryFailureOnce) {
    // The temporary server is gone at the end of this statement, which leaves an address where
    // nobody listens.
    std::string closed = LoopbackServer().url();
    server.answer({.body = "out of order", .status = 500});
    server.answer({.delivery = Delivery::None});
    server.answer({.body = "half of this", .delivery = Delivery::CutOff});
    struct Case {
        std::string url;
        int status;
    };
    // The first three cases use up the queued answers, so their order matters; the fourth finds
    // the queue empty and gets 404. Status 0 stands for no complete answer, which includes a body
    // that breaks off halfway.
    const Case cases[] = {
        {server.url(), 500},
        {server.url(), 0},
        {server.url(), 0},
        {server.url(), 404},
        {closed, 0},
        {"", 0},
        {"no address at all", 0},
        {"http://[1:2/%zz", 0},
        {"ftp://127.0.0.1/", 0},
        {"file:///etc/hostname", 0},
    };
    for (const Case& each : cases) {
        HttpResponse response = fetch(each.url);
        EXPECT_FALSE(response.succeeded) << each.url;
        EXPECT_EQ(response.status, each.status) << each.url;
    }
}

TEST_F(HttpClientTest, FollowsRedirectionsOnTheWebOnly) {
    server.answer({.status = 302, .location = "/elsewhere"});
    server.answer({.body = "there"});
    EXPECT_EQ(fetch(server.url()).body, "there");
    for (const char* place : {"file:///etc/hostname", "ftp://127.0.0.1/"}) {
        server.answer({.status = 302, .location = place});
        EXPECT_FALSE(fetch(server.url()).succeeded) << place;
    }
}

TEST_F(HttpClientTest, ASlowServerHoldsNobodyElse) {
    server.answer({.body = "slow", .held = true});
    auto slow = send(server.url());
    // The second answer may be queued only after the server has seen the first request, or the
    // quick request could be given the slow answer.
    ASSERT_TRUE(await([&] { return server.getRequests().size() == 1; }));
    server.answer({.body = "quick"});
    EXPECT_EQ(fetch(server.url()).body, "quick");
    EXPECT_EQ(slow->answers, 0);
    server.release();
    ASSERT_TRUE(await([&] { return slow->answers > 0; }));
    EXPECT_EQ(slow->response.body, "slow");
}

// A time-out below one second would otherwise mean none at all.
TEST_F(HttpClientTest, ASilentServerIsGivenUp) {
    int readTimeout = client->getReadTimeout();
    client->setReadTimeout(0);
    server.answer({.held = true});
    auto silent = send(server.url());
    // The former value returns before the assertion that can leave the test early, because other
    // tests share the client. This relies on send having taken the time-out for its request
    // already.
    client->setReadTimeout(readTimeout);
    ASSERT_TRUE(await([&] { return silent->answers > 0; }));
    EXPECT_FALSE(silent->response.succeeded);
}

TEST_F(HttpClientTest, KeepsTheRequestFromSendingToTheAnswer) {
    // The callback takes over the one strong reference, so the weak pointer expires exactly when
    // the callback is destroyed. It shows the request's lifetime without touching the request.
    auto token = std::make_shared<int>();
    std::weak_ptr<int> captured = token;
    server.answer({.held = true});
    client->send(HttpRequest::create(server.url(), Method::Get,
                                     [token = std::move(token)](HttpClient*, const HttpResponse&) {}));
    // Draining drops the reference that create left to the pool, so what remains has to be the
    // client's own.
    AutoreleasePool::drain();
    EXPECT_FALSE(captured.expired());
    server.release();
    EXPECT_TRUE(await([&] { return captured.expired(); }));
}
