#pragma once

#include <string>

// The phone's keyboard, which opens when the game asks for text. The Java class Phone.Keyboard keeps what is typed.
class Keyboard {
public:
    static bool isOpen();
    static void type(const std::string& text);
    static void erase();
    static void close(bool byReturnKey);
};
