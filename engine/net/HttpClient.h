#pragma once

#include "engine/base/RefPtr.h"

#include <functional>
#include <string>

class HttpClient;

struct HttpResponse {
    // The whole answer has arrived, with a status below 400.
    bool succeeded = false;
    // 0 when there was no whole answer.
    int status = 0;
    std::string body;
};

// One request without headers or a body. The client keeps it from sending to the answer.
class HttpRequest : public Ref {
public:
    enum class Method { Get, Post };
    using Callback = std::function<void(HttpClient*, const HttpResponse&)>;

    static HttpRequest* create(const std::string& url, Method method, Callback callback) {
        return make<HttpRequest>(url, method, std::move(callback));
    }
    bool init(const std::string& url, Method method, Callback callback);

    const std::string& getUrl() const { return url; }
    Method getMethod() const { return method; }
    const Callback& getCallback() const { return callback; }

private:
    std::string url;
    Method method = Method::Get;
    Callback callback;
};

// Sends requests from a thread of its own, all at once. Every one is answered exactly once, on the main thread,
// whatever becomes of it: refused, cut off, too slow or without a proper address. Redirections are followed.
class HttpClient {
public:
    static HttpClient* sharedInstance();

    // Whole seconds, for the requests sent afterwards; less than one counts as one. The read time-out holds for a
    // request as a whole.
    void setReadTimeout(int seconds) { readTimeout = seconds; }
    void setConnectTimeout(int seconds) { connectTimeout = seconds; }
    int getReadTimeout() const { return readTimeout; }
    int getConnectTimeout() const { return connectTimeout; }

    // Never blocks.
    void send(HttpRequest* request);

    // Answers in the place of the network, with the next tick. An empty function brings the network back.
    using StandIn = std::function<HttpResponse(const HttpRequest&)>;
    static void setStandIn(StandIn function);

private:
    HttpClient() = default;

    StandIn standIn;
    int readTimeout = 60;
    int connectTimeout = 30;
};
