/*
 * Links the one listener that is being typed for with the Java keyboard, in both directions.
 */
#include "engine/app/TextInput.h"

#include "engine/java/Java.h"

#include <utility>

namespace {
TextInputListener* current = nullptr;
}

void TextInput::open(TextInputListener* listener, const std::string& text, int maxLength) {
    // Reopening for the same listener only sends the new text and length; it is not told of an
    // end.
    if (current != listener) end(false);
    current = listener;
    Java::call("Engine/Device", "openKeyboard", "(Ljava/lang/String;I)V", text, maxLength);
}

void TextInput::close(TextInputListener* listener) {
    if (current != listener) return;
    current = nullptr;
    Java::call("Engine/Device", "closeKeyboard", "()V");
}

void TextInput::change(const std::string& text) {
    if (current) current->textInputChanged(text);
}

void TextInput::end(bool byReturnKey) {
    // Cleared before the call, so that the listener may open a new input from within it.
    if (TextInputListener* listener = std::exchange(current, nullptr)) listener->textInputEnded(byReturnKey);
}
