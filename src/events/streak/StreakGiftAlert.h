#pragma once

#include "ui/dialogs/AlertTouchBase.h"

enum class CountdownType : int;
enum class StreakWinType;

// What the two dialogs of the win streak share: the time left, a hint and the play button.
class StreakGiftAlert : public AlertTouchBase {
public:
    // The dialog of that kind of streak; null for none.
    static StreakGiftAlert* createFor(StreakWinType type);

    // Without it, the play button only closes the dialog.
    std::function<void()> playCallback;

    void close() override { leave(Bar::ShownAfter); }
    void loadResources() override;

protected:
    static int stage();

    void addCountdown(const char* plate, const Spot& plateAt, CountdownType type, const Spot& at);
    void addHint(const char* key, const Fit& size, const Fit& width, const Spot& at);
    void addPlayButton(const Spot& at);

private:
    void playAction();
};
