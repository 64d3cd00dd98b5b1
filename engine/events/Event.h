#pragma once

// What goes round the listeners of one touch or key. The handled mark is false at the start, and theirs to read and
// set.
class Event {
public:
    bool isHandled() const { return handled; }
    void setHandled(bool value) { handled = value; }

private:
    bool handled = false;
};
