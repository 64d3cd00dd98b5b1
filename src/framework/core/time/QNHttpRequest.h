#pragma once

#include "engine/base/RefPtr.h"
#include "engine/net/HttpClient.h"

#include <functional>
#include <string>
#include <utility>

namespace quarn2d {

// One request to a server. It keeps itself alive until it is answered, so it may be started and forgotten:
//
//     auto request = QNHttpRequest::create(url, QNHttpRequest::HttpMethod::Get);
//     request->completionCallback = [](QNHttpRequest*, const HttpResponse& response) { … };
//     request->start();
class QNHttpRequest : public Ref {
public:
    enum class HttpMethod { Get = 0, Post = 1 };

    static QNHttpRequest* create(const std::string& url, HttpMethod method) {
        return makeValue<QNHttpRequest>(url, method);
    }
    QNHttpRequest(std::string url, HttpMethod method) : url(std::move(url)), method(method) {}

    std::function<void(QNHttpRequest*, const HttpResponse&)> completionCallback;

    HttpMethod getMethod() const { return method; }
    void setMethod(HttpMethod value) { method = value; }
    const std::string& getUrl() const { return url; }
    void setUrl(const std::string& value) { url = value; }
    // Seconds, of which the client takes the whole ones.
    float getTimeoutInterval() const { return timeoutInterval; }
    void setTimeoutInterval(float seconds) { timeoutInterval = seconds; }
    Ref* getUserData() const { return userData; }
    void setUserData(Ref* object) { userData = object; }

    bool isLoading() const { return loading; }
    // False while it is loading, and without a URL. It may be started again once it is answered.
    bool start();

private:
    void requestCompleted(const HttpResponse& response);

    std::string url;
    HttpMethod method;
    float timeoutInterval = 60;
    bool loading = false;
    RefPtr<Ref> userData;
};

}
