#pragma once

#include "sample/families/Canvas.h"
#include "sample/generator/Screens.h"

#include <map>
#include <memory>
#include <string>

class Content;
class Package;

// The frames of one sprite sheet, to which any feature may add.
class Sheet {
public:
    // What a character of a digit set shows in the place of itself.
    using Meanings = std::map<char, std::string>;

    explicit Sheet(Content& content) : content(content) {}

    void add(const std::string& frame, const Size& size, const Drawing& drawing);
    // The frames PREFIX0.png and so on, for all that the game writes with digits. "s" is a slash, and a colon in a
    // clock's set; "P" is the percent sign, "u" and "U" are the sign for unlimited.
    void digits(const std::string& prefix, float fontSize, const Ink& ink, Meanings meanings = {});
    void clockDigits(const std::string& prefix, float fontSize, const Ink& ink);
    // NAME-En.png and so on for every language, with the text of a key fitted into the size.
    void words(const std::string& name, const Size& size, const std::string& key, const Ink& ink);

    // For a sheet whose frames the game itself enlarges: it is drawn once, for this class.
    void drawFor(const ScreenClass& screen) { screens = {screen}; }

    void write(const std::string& name, Package& package) const;

private:
    void addFrame(const std::string& frame, std::shared_ptr<const Picture> picture);

    Content& content;
    std::vector<ScreenClass> screens{std::begin(kScreenClasses), std::end(kScreenClasses)};
    std::map<std::string, std::shared_ptr<const Picture>> frames;
};
