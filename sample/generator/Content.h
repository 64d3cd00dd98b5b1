#pragma once

#include "sample/generator/Sheet.h"
#include "sample/generator/Skeleton.h"

class Package;
class Sound;
class Texts;
enum class UISpineFileID : int;

// In the order of the skeletons that exist once for each of them.
inline constexpr const char* kLanguages[] = {"En", "Ru", "Pt", "Es", "Zh", "Zht", "De", "It",
                                             "Fr", "Ja", "Ko", "Vi", "Tr", "Th",  "Id"};

// For a picture file that the game itself scales by the class of the screen: the class on which it is shown as it is.
// The factors for the classes 480, 720, 1080 and 1620 are:
enum class Scaled {
    No,
    // 1, 1.5, 2.25, 3.375
    From480,
    // 1, 1, 1.5, and 2.25 or 1
    From720,
    // The width of the class, divided by 1080
    From1080,
};

// What the features add their rows to. All lengths are those of the layout that is 1620 high.
class Content {
public:
    // What was drawn, for looking at it.
    struct Exhibit {
        std::string feature;
        std::string name;
        Size size;
        Drawing drawing;
    };
    using Settings = std::map<std::string, float>;

    // Asks every feature for its rows.
    Content(const Texts& texts, Package& package);

    // By its name without an ending.
    Sheet& sheet(const std::string& name);
    // A file of its own, in the format that its name asks for.
    void picture(const std::string& name, const Size& size, const Drawing& drawing, Scaled scaled = Scaled::No);

    // The skeletons of the game's table exist whether or not they are asked for; a room's is asked for by its path.
    Skeleton& skeleton(UISpineFileID id);
    Skeleton& skeleton(const std::string& prefix);
    Skeleton& armature(const std::string& name);
    // The settings are those of ParticleSystem. The texture is a picture like any other.
    void particles(const std::string& name, const std::string& texture, const Settings& settings);

    // NAME.fnt with its picture, for letters, digits and the signs of prices.
    void font(const std::string& name, float fontSize, const Ink& ink);
    void sound(const std::string& name, const Sound& sound);
    // What lies in that folder is downloaded as a pack of this name. It is said before the folder's first row.
    void pack(const std::string& name, const std::string& folder);
    void file(const std::string& name, const std::string& text);
    void copy(const std::string& name, const std::string& path);

    // Of the table "UIGameText".
    std::string text(const std::string& key, const std::string& language);
    // Seen on contact sheets only.
    void example(const std::string& name, const Size& size, const Drawing& drawing);

    std::shared_ptr<const Picture> record(const std::string& name, const Size& size, const Drawing& drawing);
    void warn(const std::string& warning);
    const std::vector<Exhibit>& getExhibits() const { return exhibits; }

private:
    void writeGathered();

    const Texts& texts;
    Package& package;
    std::string feature;
    std::map<std::string, Sheet> sheets;
    std::map<std::string, Skeleton> skeletons;
    std::map<std::string, Skeleton> armatures;
    std::vector<Exhibit> exhibits;
};

// A constant of this class makes a file's rows part of the content. The feature is named after the file.
class Feature {
public:
    explicit Feature(void (*addRows)(Content&), const char* file = __builtin_FILE());
};
