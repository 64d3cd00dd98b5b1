/*
 * Runs the registered features and passes what they add on to the package. Pictures, fonts,
 * particles, sounds and plain files go there at once, while sheets, skeletons and armatures gather
 * in maps, so that several features can add to the same one, and are written after the last
 * feature. Whatever is recorded on the way also becomes an exhibit, labelled with the feature that
 * is running.
 */
#include "sample/generator/Content.h"

#include "sample/generator/ListText.h"
#include "sample/generator/Package.h"
#include "sample/generator/Screens.h"
#include "sample/generator/SkeletonWriter.h"
#include "sample/generator/Texts.h"
#include "sample/generator/WholeFiles.h"
#include "sample/kit/Letters.h"
#include "sample/kit/Sound.h"

#include "ui/animation/UISpineFile.h"

#include <set>

namespace {

namespace fs = std::filesystem;

// Every class of screens looks into these folders after its own.
const std::map<Scaled, ScreenClass> kSharedFolders = {
    {Scaled::From480, kShared480},
    {Scaled::From720, {"720P-R/", kScreen720.pixelsPerUnit}},
    {Scaled::From1080, {"", kScreen1080.pixelsPerUnit}},
};

constexpr std::u32string_view kFontCharacters =
    U"0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz \u00a0.,:'+-×/%!?$€£¥₩₽₺₫฿₹";
// Of a painted font's size.
constexpr float kLineHeight = 1.2f;
constexpr float kBaseline = 0.95f;
constexpr float kLetterMargin = 0.14f;
// The game spaces its prices 10 units apart.
constexpr float kPriceSpacing = 10;

// As much as a picture of so many pixels.
constexpr float kSoundEffort = 100000;

// The map lives inside a function because Feature constants are built during static
// initialization, whose order between files is not fixed; the first one to register creates it.
// Being sorted, it runs features by name, and files that share a stem all keep their entries.
std::multimap<std::string, void (*)(Content&)>& features() {
    static std::multimap<std::string, void (*)(Content&)> all;
    return all;
}

}

Feature::Feature(void (*addRows)(Content&), const char* file) { features().emplace(fs::path(file).stem(), addRows); }

Content::Content(const Texts& texts, Package& package) : texts(texts), package(package) {
    for (const auto& [name, addRows] : features()) {
        // Set before the call, because example and warn label what they get with it.
        feature = name;
        addRows(*this);
    }
    writeGathered();
}

void Content::writeGathered() {
    std::set<std::string> jsonFiles;
    // The ids are taken to run from 1 without a gap: the first one not found ends the walk. Asking
    // for each skeleton creates it even if no feature has added a row.
    for (int id = 1; const UISpineFile* file = UISpineFile::find(UISpineFileID{id}); ++id) {
        skeleton(file->prefix);
        if (file->format == UISpineFile::Json) jsonFiles.insert(file->prefix);
    }
    for (const auto& [name, rows] : sheets) rows.write(name, package);
    for (const auto& [name, rows] : skeletons) SkeletonWriter::writeSkeleton(rows, jsonFiles.contains(name), package);
    for (const auto& [name, rows] : armatures) SkeletonWriter::writeArmature(rows, package);
}

// try_emplace builds a sheet only for a new name. The reference stays good while others are added,
// since a map does not move its elements.
Sheet& Content::sheet(const std::string& name) { return sheets.try_emplace(name, *this).first->second; }

void Content::picture(const std::string& name, const Size& size, const Drawing& drawing, Scaled scaled) {
    // Recorded once, then laid on a page for each class of screens at that class's own pixels per
    // unit.
    const Page::Pictures pictures = {record(name, size, drawing)};
    const auto addFor = [&](const ScreenClass& screen) {
        package.add(screen.folder + name, Page(pictures, screen.pixelsPerUnit));
    };
    if (scaled != Scaled::No) return addFor(kSharedFolders.at(scaled));
    for (const ScreenClass& screen : kScreenClasses) addFor(screen);
}

Skeleton& Content::skeleton(UISpineFileID id) { return skeleton(UISpineFile::find(id)->prefix); }

Skeleton& Content::skeleton(const std::string& prefix) {
    return skeletons.try_emplace(prefix, *this, prefix).first->second;
}

// The map keeps the bare name, while the skeleton gets a path: Foo becomes Animations/Foo/Foo.
Skeleton& Content::armature(const std::string& name) {
    return armatures.try_emplace(name, *this, "Animations/" + name + '/' + name).first->second;
}

void Content::particles(const std::string& name, const std::string& texture, const Settings& settings) {
    ListEntries entries = {{"texture", listText(texture)}};
    // Numbers too are written as string elements.
    for (const auto& [key, number] : settings) entries[key] = listText(textOf(number));
    package.add(name, listFile(entries));
}

void Content::font(const std::string& name, float fontSize, const Ink& ink) {
    std::vector<Letter> letters;
    Page::Pictures pictures;
    // letters, pictures, the places on a page and kFontCharacters share one index, so each
    // character must add exactly one letter and one picture, in this order.
    for (char32_t character : kFontCharacters) {
        const Letter& letter = letters.emplace_back(letterOf(character, fontSize));
        const Rect& bounds = letter.shape.getBounds();
        const Drawing drawing = [&](Canvas& canvas) {
            canvas.write(at(-bounds.center(), letter.shape), ink, fontSize);
        };
        // The margin goes on both sides: at a font size of 50 it is 7 units, which adds 14 to the
        // width and to the height.
        const Size size(Vec2(bounds.size) + Vec2(2, 2) * kLetterMargin * fontSize);
        pictures.push_back(std::make_shared<Picture>(Canvas::record(size, drawing)));
    }
    for (const auto& [folder, scale] : kScreenClasses) {
        const Page page(pictures, scale);
        std::string metrics = "picture " + fs::path(name).filename().string() + ".png\nline " +
                              textOf(kLineHeight * fontSize * scale) + ' ' + textOf(kBaseline * fontSize * scale) +
                              '\n';
        for (std::size_t i = 0; i < letters.size(); ++i) {
            const Rect& place = page.getPlace(i);
            const Vec2 middle = letters[i].shape.getBounds().center();
            // The picture's top left corner, measured from the start and top of the line with y
            // going down. At font size 100 and scale 1, a letter from 0 to 70 above the baseline
            // has its middle 95 - 35 = 60 below the top; its picture is 98 high, so the corner
            // lies at about 11.
            const Vec2 corner = Vec2(middle.x, kBaseline * fontSize - middle.y) * scale - Vec2(place.size) / 2;
            // Takes off the spacing that the game adds itself. At font size 100 and scale 1, an
            // advance of 60 is written as 55 and comes out as 65.
            const float advance = (letters[i].advance + 0.05f * fontSize - kPriceSpacing) * scale;
            // The character is written as its decimal code, 65 for A.
            metrics += "glyph " + std::to_string(kFontCharacters[i]);
            for (float number :
                 {place.minX(), place.minY(), place.size.width, place.size.height, corner.x, corner.y, advance})
                metrics += ' ' + textOf(number);
            metrics += '\n';
        }
        package.add(folder + name + ".png", page);
        package.add(folder + name + ".fnt", metrics);
    }
    // The lambda copies the ink and the size, because the exhibit outlives this call.
    example(name, {3 * fontSize, 1.2f * fontSize},
            [=](Canvas& canvas) { canvas.write(lettering("$4.99", fontSize), ink, fontSize); });
}

void Content::sound(const std::string& name, const Sound& sound) {
    package.add(name, sound.getKey(), kSoundEffort, [sound] { return sound.getFile(); });
}

void Content::pack(const std::string& name, const std::string& folder) { package.addPack(name, folder); }

void Content::file(const std::string& name, const std::string& text) { package.add(name, text); }

// The key comes from path and size, without reading the content, which is left to the lambda. A
// missing file throws here already, from file_size.
void Content::copy(const std::string& name, const std::string& path) {
    package.add(name, Key(path, std::uint64_t{fs::file_size(path)}), 0, [path] { return readFile(path); });
}

std::string Content::text(const std::string& key, const std::string& language) {
    const std::string* found = texts.find(key, language);
    if (!found) warn("there is no text " + key);
    // The question mark keeps the run going, while the warning makes the check command fail.
    return found ? *found : "?";
}

void Content::example(const std::string& name, const Size& size, const Drawing& drawing) {
    exhibits.push_back({feature, name, size, drawing});
}

std::shared_ptr<const Picture> Content::record(const std::string& name, const Size& size, const Drawing& drawing) {
    example(name, size, drawing);
    return std::make_shared<Picture>(Canvas::record(size, drawing));
}

void Content::warn(const std::string& warning) { package.warn(feature + ": " + warning); }
