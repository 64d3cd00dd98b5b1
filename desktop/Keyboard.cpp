/*
 * Forwards each call to the Java class and keeps no state here, so isOpen asks Java anew every
 * time it is called.
 */
#include "desktop/Keyboard.h"

#include "engine/java/Java.h"

namespace {
constexpr const char* kKeyboard = "Phone/Keyboard";
}

bool Keyboard::isOpen() { return Java::call<bool>(kKeyboard, "isOpen", "()Z"); }

void Keyboard::type(const std::string& text) { Java::call(kKeyboard, "type", "(Ljava/lang/String;)V", text); }

void Keyboard::erase() { Java::call(kKeyboard, "erase", "()V"); }

void Keyboard::close(bool byReturnKey) { Java::call(kKeyboard, "finish", "(Z)V", byReturnKey); }
