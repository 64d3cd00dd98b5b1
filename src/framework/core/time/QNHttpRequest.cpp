/*
 * Passes one request at a time to the shared HttpClient and hands the response to the completion
 * callback.
 */
#include "framework/core/time/QNHttpRequest.h"

#include "engine/base/Tell.h"

namespace quarn2d {

bool QNHttpRequest::start() {
    if (loading || url.empty()) return false;
    loading = true;

    HttpClient* client = HttpClient::sharedInstance();
    // The client is shared, so the timeouts are set again before each send; 2.5 becomes 2.
    client->setReadTimeout(static_cast<int>(timeoutInterval));
    client->setConnectTimeout(static_cast<int>(timeoutInterval));
    auto engineMethod = method == HttpMethod::Get ? HttpRequest::Method::Get : HttpRequest::Method::Post;
    // The answer holds the request until it has been given.
    client->send(
        HttpRequest::create(url, engineMethod, [self = RefPtr(this)](HttpClient*, const HttpResponse& response) {
            self->requestCompleted(response);
        }));
    return true;
}

void QNHttpRequest::requestCompleted(const HttpResponse& response) {
    tell(completionCallback, this, response);
    // Cleared last, so a start() before this returns false.
    loading = false;
}

}
