#pragma once

#include "sample/kit/Canvas.h"
#include "sample/kit/Sheet.h"
#include "sample/kit/Sound.h"

#include <functional>
#include <string>
#include <vector>

// A picture by the name under which the game asks for it, its size in design units, and how it is drawn.
struct Drawing {
    std::string name;
    Size size;
    std::function<void(Canvas&)> draw;
};

// A character that a painted font lacks is skipped by the game.
struct PaintedFont {
    std::string name;
    std::string fontFile;
    float size;
    std::u32string characters;
    // Draws a letter, whose shape has its pen on the baseline.
    std::function<void(Canvas&, const Shape& letter)> draw;
    // How far the drawing reaches around the letter.
    float margin;
};

// The application package: writes sample content as the game finds it there. Pictures are drawn anew for each class of
// screens, sharp on every one. Everything throws std::runtime_error.
class Package {
public:
    // The source folder has what is text: it mirrors the package.
    Package(std::string folder, std::string sourceFolder);

    // In the format that its name asks for.
    void addPicture(const Drawing& drawing) const;
    // The sheet's name has the ending of its picture; its list goes beside it.
    void addSheet(const std::string& name, const std::vector<Drawing>& drawings) const;
    // From the source NAME.json: the atlas with its page, and the skeleton in both forms. Pictures get the size in
    // which they are drawn, times the number of the skeleton's units in a design unit.
    void addSkeleton(const std::string& name, const std::vector<Drawing>& drawings, float unitSize = 1) const;
    void addArmature(const std::string& name, const std::vector<Drawing>& drawings) const;
    void addFont(const PaintedFont& font) const;
    void addSound(const std::string& name, const Sound& sound) const;
    void addCopy(const std::string& name, const std::string& path) const;
    // Every text file of the source folder as a property list for each of its headings, which is added to the name:
    // NAME-Fr.plist.
    void addLists() const;

private:
    void write(const std::string& name, const std::string& content) const;

    std::string folder;
    std::string sourceFolder;
};
