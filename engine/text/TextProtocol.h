#pragma once

#include <string>

// A second base of everything that shows a text and lets it be changed.
class TextProtocol {
public:
    virtual ~TextProtocol() = default;
    virtual void setString(const std::string& text) = 0;
    virtual const std::string& getString() const = 0;
};
