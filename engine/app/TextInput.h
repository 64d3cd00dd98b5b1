#pragma once

#include <string>

// Hears what is typed on the device's keyboard.
class TextInputListener {
public:
    virtual ~TextInputListener() = default;
    virtual void textInputChanged(const std::string& text) = 0;
    // The keyboard has closed: by its return key, or otherwise. A listener that closes it by itself is not told.
    virtual void textInputEnded(bool byReturnKey) = 0;
};

// The device's keyboard, which edits one line of text for one listener at a time.
class TextInput {
public:
    // Ends the input of another listener first. The listener is borrowed until the input ends.
    static void open(TextInputListener* listener, const std::string& text, int maxLength);
    // Does nothing unless the input is this listener's.
    static void close(TextInputListener* listener);

    // From the platform.
    static void change(const std::string& text);
    static void end(bool byReturnKey);
};
