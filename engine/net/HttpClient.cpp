/*
 * Sends HTTP requests through one curl multi handle on a thread of its own. HttpClient::send packs
 * the request, the time-outs and the scheduler into a Transfer and queues it with the Worker,
 * which owns the thread. The worker starts what is queued, lets curl move all transfers along, and
 * posts each finished one back to the scheduler, where the call-back runs. A Transfer has one
 * owner at a time: the queue, then the curl connection as a raw pointer, then finish.
 */
#include "engine/net/HttpClient.h"

#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"

#include <curl/curl.h>

#include <algorithm>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace {

constexpr const char* kProtocols = "http,https";
constexpr long kMostRedirections = 10;
// Far beyond any answer that the game knows how to use.
constexpr std::size_t kLargestBody = 16 << 20;
// Sending wakes the thread, so this is only how long it sleeps without work.
constexpr int kSleepMilliseconds = 60'000;

struct Transfer {
    RefPtr<HttpRequest> request;
    RefPtr<Scheduler> mainThread;
    int connectTimeout = 0;
    int readTimeout = 0;
    std::string body;
};

// curl passes 1 as the first size and the number of bytes as the second. Returning fewer bytes
// than were offered makes curl fail the transfer, so a body that would pass 16777216 bytes ends as
// a failed answer, not as a shortened one.
std::size_t receive(const char* data, std::size_t, std::size_t size, void* target) {
    std::string& body = static_cast<Transfer*>(target)->body;
    if (body.size() + size > kLargestBody) return 0;
    body.append(data, size);
    return size;
}

// The main thread gets the request itself, not a copy: its last reference must go there, with all that its call-back
// holds.
void answer(std::unique_ptr<Transfer> transfer, HttpResponse response) {
    transfer->mainThread->post([request = std::move(transfer->request), response = std::move(response)] {
        if (request->getCallback()) request->getCallback()(HttpClient::sharedInstance(), response);
    });
}

CURL* connectionFor(Transfer* transfer) {
    CURL* connection = curl_easy_init();
    if (!connection) return nullptr;
    // Lets finish get the transfer back from the connection. It has to outlive the connection,
    // which also writes into its body.
    curl_easy_setopt(connection, CURLOPT_PRIVATE, transfer);
    curl_easy_setopt(connection, CURLOPT_URL, transfer->request->getUrl().c_str());
    // Set for the first address and again for redirections, so neither can lead to another scheme
    // such as file.
    curl_easy_setopt(connection, CURLOPT_PROTOCOLS_STR, kProtocols);
    curl_easy_setopt(connection, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(connection, CURLOPT_REDIR_PROTOCOLS_STR, kProtocols);
    curl_easy_setopt(connection, CURLOPT_MAXREDIRS, kMostRedirections);
    curl_easy_setopt(connection, CURLOPT_CONNECTTIMEOUT, static_cast<long>(transfer->connectTimeout));
    // Covers the whole request, connecting included, so a connect time-out above it has no effect.
    curl_easy_setopt(connection, CURLOPT_TIMEOUT, static_cast<long>(transfer->readTimeout));
    // Keeps curl from using signals for its time-outs, which does not go together with several
    // threads.
    curl_easy_setopt(connection, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(connection, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(connection, CURLOPT_WRITEDATA, transfer);
    if (transfer->request->getMethod() == HttpRequest::Method::Post) {
        curl_easy_setopt(connection, CURLOPT_POST, 1L);
        // Without a size of 0 curl would ask its read function for a body, which by default reads
        // standard input.
        curl_easy_setopt(connection, CURLOPT_POSTFIELDSIZE, 0L);
    }
    return connection;
}

// The thread that all transfers share.
class Worker {
public:
    Worker() {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        connections = curl_multi_init();
        // Started last, because run uses the multi handle at once.
        thread = std::thread([this] { run(); });
    }
    // At the end of the process. What has no answer yet gets none, since nobody is left to hear it.
    ~Worker() {
        {
            std::lock_guard guard(lock);
            ended = true;
        }
        curl_multi_wakeup(connections);
        thread.join();
    }

    void send(std::unique_ptr<Transfer> transfer) {
        {
            std::lock_guard guard(lock);
            waiting.push_back(std::move(transfer));
        }
        // A wake-up sent while the thread is not asleep is kept for its next poll, so a transfer
        // queued just before that does not wait out the sleep.
        curl_multi_wakeup(connections);
    }

private:
    void run() {
        while (startWaiting()) {
            int running = 0;
            curl_multi_perform(connections, &running);
            answerFinished();
            // Returns early when a socket is ready, a time-out of curl's is due or a wake-up has
            // come.
            curl_multi_poll(connections, nullptr, 0, kSleepMilliseconds, nullptr);
        }
    }

    bool startWaiting() {
        std::vector<std::unique_ptr<Transfer>> starting;
        {
            std::lock_guard guard(lock);
            if (ended) return false;
            // Takes the whole queue at once, so that the lock is free while curl sets up the
            // connections and send is not held up.
            starting.swap(waiting);
        }
        for (std::unique_ptr<Transfer>& transfer : starting) start(std::move(transfer));
        return true;
    }

    void start(std::unique_ptr<Transfer> transfer) {
        CURL* connection = connectionFor(transfer.get());
        if (connection && curl_multi_add_handle(connections, connection) == CURLM_OK) {
            // The connection has it until it is finished.
            transfer.release();
        } else {
            // Does nothing when the connection is null. The transfer goes after it, with an empty
            // response that counts as failed.
            curl_easy_cleanup(connection);
            answer(std::move(transfer), {});
        }
    }

    void answerFinished() {
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(connections, &left)) {
            // finish gets copies of the handle and the result, since removing the handle makes the
            // message invalid.
            if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
        }
    }

    void finish(CURL* connection, CURLcode result) {
        Transfer* finished = nullptr;
        long status = 0;
        curl_easy_getinfo(connection, CURLINFO_PRIVATE, &finished);
        curl_easy_getinfo(connection, CURLINFO_RESPONSE_CODE, &status);
        curl_multi_remove_handle(connections, connection);
        curl_easy_cleanup(connection);

        std::unique_ptr<Transfer> transfer(finished);
        HttpResponse response;
        // A 404 that arrived whole has succeeded false, status 404 and its body. A transfer that
        // broke off keeps the default response with status 0, even if a status had come.
        if (result == CURLE_OK) response = {status < 400, static_cast<int>(status), std::move(transfer->body)};
        answer(std::move(transfer), std::move(response));
    }

    CURLM* connections = nullptr;
    // Guards waiting and ended. The multi handle needs no lock: once the thread runs, other
    // threads only call curl_multi_wakeup on it, which curl allows from any thread.
    std::mutex lock;
    std::vector<std::unique_ptr<Transfer>> waiting;
    bool ended = false;
    std::thread thread;
};

}

bool HttpRequest::init(const std::string& url, Method method, Callback callback) {
    this->url = url;
    this->method = method;
    this->callback = std::move(callback);
    return true;
}

HttpClient* HttpClient::sharedInstance() {
    static HttpClient* client = new HttpClient;
    return client;
}

void HttpClient::send(HttpRequest* request) {
    if (!request) return;
    auto transfer = std::make_unique<Transfer>();
    transfer->request = request;
    transfer->mainThread = Director::sharedInstance()->getScheduler();
    // Taken over now, so later changes do not touch this request. At least 1, because curl reads 0
    // as no limit for the whole request and as its own default for connecting.
    transfer->connectTimeout = std::max(connectTimeout, 1);
    transfer->readTimeout = std::max(readTimeout, 1);
    if (standIn) return answer(std::move(transfer), standIn(*request));
    static Worker worker;
    worker.send(std::move(transfer));
}

void HttpClient::setStandIn(StandIn function) { sharedInstance()->standIn = std::move(function); }
