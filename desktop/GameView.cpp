/*
 * Passes the desktop's calls to Java classes, with each JNI signature spelled out by hand:
 * "(IFF)V" takes an int and two floats and returns nothing. The load step starts the machine and
 * sets the season's end before Java loads the library. One flag, shared by the whole process,
 * remembers whether the game is in the foreground.
 */
#include "desktop/GameView.h"

#include "desktop/Installation.h"
#include "desktop/JavaMachine.h"
#include "desktop/PhoneSettings.h"

#include "engine/app/Clock.h"
#include "engine/java/Java.h"

#include <ctime>
#include <stdexcept>
#include <utility>

namespace {

constexpr const char* kView = "Engine/GameView";
constexpr int kAndroidBackKey = 4;

// Indexed by the value of Touch, so the order must stay that of the enum: Ended is 2 and picks
// "touchEnded".
constexpr const char* kTouchMethods[] = {"touchBegan", "touchMoved", "touchEnded", "touchCancelled"};

bool isInForeground = true;

// At every start the treasure challenge has a few days left, whatever the phone's date.
std::string seasonEnd() {
    constexpr std::time_t kDay = 24 * 60 * 60;
    // Six days after the current clock's time, as a UTC date: noon UTC on 2025-03-12 gives
    // "2025-03-18".
    const std::time_t end = static_cast<std::time_t>(Clock::current().getWallSeconds()) + 6 * kDay;
    char date[16] = "";
    std::strftime(date, sizeof date, "%Y-%m-%d", std::gmtime(&end));
    return date;
}

}

void GameView::startJava() { Java::setMachine(JavaMachine::start()); }

void GameView::load() {
    startJava();
    // If the last game ended in the background, a flag left false would make
    // setInForeground(false) do nothing for the new one.
    isInForeground = true;
    PhoneSettings::set("season.end", seasonEnd());
    if (!Java::call<bool>(kView, "load", "(Ljava/lang/String;)Z", Installation::library()))
        throw std::runtime_error("Java cannot load the game's library");
}

ContextAttributes GameView::getContextAttributes() {
    const std::vector<int> bits = Java::call<std::vector<int>>(kView, "getContextAttributes", "()[I");
    // An array of another length yields the default attributes.
    if (bits.size() != 6) return {};
    return {bits[0], bits[1], bits[2], bits[3], bits[4], bits[5]};
}

void GameView::surfaceCreated() { Java::call(kView, "surfaceCreated", "()V"); }

void GameView::surfaceChanged(int width, int height) { Java::call(kView, "surfaceChanged", "(II)V", width, height); }

bool GameView::drawFrame() { return Java::call<bool>(kView, "drawFrame", "()Z"); }

void GameView::passTime(double seconds) { Java::call("Phone/GameThread", "passTime", "(D)V", seconds); }

void GameView::touch(Touch touch, int finger, float x, float y) {
    Java::call(kView, kTouchMethods[static_cast<int>(touch)], "(IFF)V", finger, x, y);
}

void GameView::pressBack() { Java::call(kView, "keyChanged", "(IZ)V", kAndroidBackKey, true); }

void GameView::releaseBack() { Java::call(kView, "keyChanged", "(IZ)V", kAndroidBackKey, false); }

void GameView::setInForeground(bool inForeground) {
    // The exchange stores the new value and returns the old one; equal values mean no change.
    if (std::exchange(isInForeground, inForeground) == inForeground) return;
    Java::call(kView, inForeground ? "enteringForeground" : "enteredBackground", "()V");
}

void GameView::destroyed() {
    Java::call(kView, "destroyed", "()V");
    Java::call("Phone/Memory", "forget", "()V");
}
