/*
 * Sends settings to Phone.Settings. The shared helper starts Java first, so a setting can be made
 * before a game is loaded; later starts get the same machine back.
 */
#include "desktop/PhoneSettings.h"

#include "desktop/GameView.h"

#include "engine/java/Java.h"

namespace {

template <class... Texts> void call(const char* method, const char* signature, const Texts&... texts) {
    GameView::startJava();
    Java::call("Phone/Settings", method, signature, texts...);
}

}

void PhoneSettings::set(const std::string& property, const std::string& value) {
    call("set", "(Ljava/lang/String;Ljava/lang/String;)V", property, value);
}

void PhoneSettings::clear() { call("clear", "()V"); }

void PhoneSettings::setLanguage(const std::string& tag) { call("setLanguage", "(Ljava/lang/String;)V", tag); }
