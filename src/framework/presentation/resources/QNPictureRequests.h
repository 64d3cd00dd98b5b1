#pragma once

#include "engine/base/RefPtr.h"

#include <algorithm>
#include <functional>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

namespace quarn2d {

// Who waits for which picture. A file is loaded once, however many ask for it meanwhile, and goes to all of them in the
// order in which they have asked. A target lives at least until it is answered or withdraws.
template <class Picture> class QNPictureRequests {
public:
    using Callback = std::function<void(Picture*)>;

    // True when nobody waits for the file yet, so that it must be loaded. Of several requests by one target the first
    // counts; those without a target all do.
    bool add(const std::string& path, Ref* target, const Callback& callback) {
        auto [request, isNew] = waiting.try_emplace(path);
        std::vector<Waiter>& waiters = request->second;
        if (!target || find(waiters, target) == waiters.end()) waiters.push_back({target, callback});
        return isNew;
    }

    void withdraw(const std::string& path, const Ref* target) {
        auto request = waiting.find(path);
        if (!target || request == waiting.end()) return;
        std::vector<Waiter>& waiters = request->second;
        auto found = find(waiters, target);
        if (found == waiters.end()) return;
        // This may end the target, which then withdraws again.
        Waiter withdrawn = std::move(*found);
        waiters.erase(found);
    }

    void answer(const std::string& path, Picture* picture) {
        auto request = waiting.extract(path);
        if (!request) return;
        for (const Waiter& waiter : request.mapped()) {
            if (waiter.callback) waiter.callback(picture);
        }
    }

private:
    struct Waiter {
        RefPtr<Ref> target;
        Callback callback;
    };

    static auto find(std::vector<Waiter>& waiters, const Ref* target) {
        return std::find_if(waiters.begin(), waiters.end(),
                            [target](const Waiter& waiter) { return waiter.target == target; });
    }

    std::unordered_map<std::string, std::vector<Waiter>> waiting;
};

}
