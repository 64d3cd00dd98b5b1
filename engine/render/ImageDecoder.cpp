/*
 * Decodes pictures on one background thread that is fed by a queue. decode adds a request, and the
 * worker takes the oldest, reads the picture and posts the answer to the scheduler that came with
 * the request. awaitAll sleeps on a count of requests whose answer has not been posted yet.
 */
#include "engine/render/ImageDecoder.h"

#include "engine/base/AutoreleasePool.h"
#include "engine/base/RefPtr.h"
#include "engine/render/Image.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace {

struct Request {
    std::string path;
    std::function<void(Image*)> done;
    // Hands the result to the main thread.
    RefPtr<Scheduler> scheduler;
};

std::atomic<int> unanswered = 0;

class Worker {
public:
    Worker() { std::thread(&Worker::run, this).detach(); }

    void add(Request request) {
        {
            std::lock_guard guard(lock);
            requests.push_back(std::move(request));
            // Raised under the lock, before the worker can take the request, so the count cannot
            // fall below zero.
            unanswered++;
        }
        added.notify_one();
    }

private:
    [[noreturn]] void run() {
        for (;;) {
            Request request = next();
            AutoreleasePool::Scope scope;
            RefPtr<Image> image = Image::createWithFile(request.path);
            // The posted function holds its own reference, so the picture outlives the pool of
            // this round.
            request.scheduler->post([done = std::move(request.done), image] { done(image); });
            // Lowered only after the post, or awaitAll could return before the answer is in the
            // scheduler.
            unanswered--;
            unanswered.notify_all();
        }
    }

    Request next() {
        std::unique_lock guard(lock);
        added.wait(guard, [this] { return !requests.empty(); });
        Request request = std::move(requests.front());
        requests.pop_front();
        return request;
    }

    std::mutex lock;
    std::condition_variable added;
    std::deque<Request> requests;
};

}

void ImageDecoder::decode(const std::string& fullPath, std::function<void(Image*)> done) {
    // Never deleted, since the detached thread uses it until the process ends.
    static Worker& worker = *new Worker;
    worker.add({fullPath, std::move(done), Director::sharedInstance()->getScheduler()});
}

void ImageDecoder::awaitAll() {
    for (int count; (count = unanswered) > 0;) unanswered.wait(count);
}
