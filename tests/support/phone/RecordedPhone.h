#pragma once

#include <string>
#include <vector>

// A Java layer, called through a real machine, that remembers what the game asks of the phone and answers as a test has
// told it to. It starts with the first object.
class RecordedPhone {
public:
    RecordedPhone();

    // What was asked for since the last call: the method and its arguments, with "|" between them.
    std::vector<std::string> takeRequests() const;
    void setAnswer(const std::string& method, const std::string& answer) const;

    // Such as "fr" or "zh-TW".
    void setLanguage(const std::string& tag) const;
    // Negative for a phone without such a clock.
    void setSecondsSinceBoot(double seconds) const;
};
