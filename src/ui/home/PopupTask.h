#pragma once

#include "framework/presentation/dialogs/QNAlertBase.h"
#include "ui/home/MainTaskBase.h"

#include <memory>
#include <vector>

class Level;

// A task that shows dialogs. Most show one, and end with it:
//
//     void MainTaskDailyBonus::run() { showUntilGone(DailyBonusAlert::create()); }
//
// One that hands the player on sets the call-backs itself:
//
//     auto* gift = GiftAlert::create();
//     on(gift, &GiftAlert::claimedCallback, [this](GiftAlert* done) { release(done); showCard(); });
//     present(gift);
//
// What was set through `on` is emptied when the dialog is released or the task ends, so that a dialog that is still
// closing never reaches a finished task. Neither dismisses the dialog.
class PopupTask : public MainTaskBase {
public:
    using Alert = quarn2d::QNAlertBase;
    using MainTaskBase::MainTaskBase;
    using MainTaskBase::release;
    ~PopupTask() override { PopupTask::clear(); }

protected:
    enum class Bar { Hidden, Untouched };

    // Shows the dialog in the home layer. Without one the task completes, and the answer is false.
    bool present(Alert* alert, Bar bar = Bar::Hidden);
    // The same, and the task completes with that call-back of the dialog.
    bool showUntilGone(Alert* alert, Alert::Callback Alert::*end = &Alert::didDismissCallback, Bar bar = Bar::Hidden);

    // Holds the dialog and sets one of its call-backs, which takes the call-back's arguments or none. Null is passed
    // over.
    template <class Dialog, class Owner, class... Args, class Function>
    void on(Dialog* alert, std::function<void(Args...)> Owner::*callback, Function function) {
        if (!alert) return;
        // The function may end the task, and so be emptied while it runs.
        alert->*callback = [shared = std::make_shared<Function>(std::move(function))]([[maybe_unused]] Args... args) {
            const std::shared_ptr<Function> running = shared;
            if constexpr (std::is_invocable_v<Function&, Args...>) {
                (*running)(args...);
            } else {
                (*running)();
            }
        };
        hooks.push_back({alert, [alert, callback] { alert->*callback = nullptr; }});
    }
    // For a dialog that fills the window: what it covers is hidden while it stands.
    void coverHomeWith(Alert* alert);
    // For `on`.
    auto completing() {
        return [this] { complete(); };
    }
    // What a Play in an event's dialog leads to: the treasure challenge's level in its room, and elsewhere the next
    // one. Null when there is none.
    Level* findLevelToPlay() const;
    // Shows its begin dialog. The task completes when that is closed without playing.
    void offerLevel(Level* level);

    void release(const Alert* alert);
    void clear() override { release(nullptr); }

private:
    struct Hook {
        RefPtr<Alert> alert;
        std::function<void()> empty;
    };

    std::vector<Hook> hooks;
};
