/*
 * Collects named pictures and writes them, for each screen class, as one page with a list of where
 * every frame lies on it. Frames come singly, as sets of digits or as words in each language, and
 * all of them pass through addFrame, which keeps the first of a name. Writing relies on the order
 * of the frame map: a picture's number on the page is its frame's position there.
 */
#include "sample/generator/Sheet.h"

#include "sample/families/Panels.h"
#include "sample/generator/Content.h"
#include "sample/generator/ListText.h"
#include "sample/generator/Package.h"
#include "sample/generator/Screens.h"
#include "sample/kit/Page.h"

#include <cctype>
#include <set>

namespace {

// The game asks for these as packed textures, and for all others as WebP.
const std::set<std::string> kPackedSheets = {"GameLayer/TileBorder/TileBorder", "GameLayer/Elements",
                                             "GameLayer/TileBG", "GameLayer/Splice", "GameLayer/Goals"};

constexpr std::string_view kDigitSet = "0123456789+-xsPCmuLvd%!U.,";
const Sheet::Meanings kMeanings = {{'s', "/"}, {'P', "%"}, {'C', ":"}, {'u', "∞"}, {'U', "∞"}, {'x', "×"}};

// Of the font's size.
constexpr float kDigitWidth = 0.56f;
// A wider one, such as the 4, is squeezed to this, so that its rim has room.
constexpr float kWidestDigit = 0.54f;
// From the middle: a comma that hangs lower is raised for the same reason.
constexpr float kLowestPoint = -0.42f;
constexpr float kDigitHeight = 0.94f;
constexpr float kRimRoom = 0.13f;
constexpr float kSideRoom = 0.07f;

std::string pairText(float first, float second) { return listText('{' + textOf(first) + ',' + textOf(second) + '}'); }

}

void Sheet::addFrame(const std::string& frame, std::shared_ptr<const Picture> picture) {
    if (!frames.emplace(frame, std::move(picture)).second) content.warn("the frame " + frame + " is drawn twice");
}

void Sheet::add(const std::string& frame, const Size& size, const Drawing& drawing) {
    addFrame(frame, content.record(frame, size, drawing));
}

void Sheet::digits(const std::string& prefix, float fontSize, const Ink& ink, Meanings meanings) {
    // Insertion leaves the keys that are already there, so the caller's meanings win: in a clock's
    // set "s" stays a colon.
    meanings.insert(kMeanings.begin(), kMeanings.end());
    const float rim = ink.rim.a > 0 ? kRimRoom * fontSize : 0;
    for (char character : kDigitSet) {
        // A character without a meaning is entered as itself, so the lookups below find one for
        // each.
        const Shape letter = lettering(meanings.try_emplace(character, 1, character).first->second, fontSize);
        const Rect& bounds = letter.getBounds();
        // All digits are equally wide, so that a count does not shake; a colon hangs in the middle of them.
        const bool isDigit = std::isdigit(character);
        const float width = isDigit ? kDigitWidth * fontSize : bounds.size.width + kSideRoom * fontSize;
        // At a font size of 100, a digit 60 wide is squeezed by 54 / 60 = 0.9 to fit a width of
        // 56. One that is narrower than 54 is never stretched.
        const float fit = isDigit ? std::min(kWidestDigit * fontSize / bounds.size.width, 1.0f) : 1;
        const bool isCentred = meanings[character] == ":" || meanings[character] == "/" || meanings[character] == "∞";
        // At a font size of 100, a comma that reaches down to -50 is raised by 8, while a
        // character that ends at -30 stays where it is.
        const float lift = isCentred ? -bounds.center().y : std::max(kLowestPoint * fontSize - bounds.minY(), 0.0f);
        const Shape centred = at({-bounds.center().x, lift}, letter);
        const Drawing drawing = [&](Canvas& canvas) { canvas.write(squeezed(fit, centred), ink, fontSize); };
        // The rim's room is shared by both sides. At a font size of 100, a digit with a rim takes
        // 69 by 107, and one without takes 56 by 94.
        const Size size(width + rim, kDigitHeight * fontSize + rim);
        addFrame(prefix + character + ".png", std::make_shared<Picture>(Canvas::record(size, drawing)));
    }
    content.example(prefix, {4 * fontSize, 1.2f * fontSize}, word("12" + meanings['s'] + "345", ink));
}

void Sheet::clockDigits(const std::string& prefix, float fontSize, const Ink& ink) {
    digits(prefix, fontSize, ink, {{'s', ":"}});
}

void Sheet::words(const std::string& name, const Size& size, const std::string& key, const Ink& ink) {
    for (const char* language : kLanguages)
        add(name + '-' + language + ".png", size, word(content.text(key, language), ink));
}

void Sheet::write(const std::string& name, Package& package) const {
    // The file keeps the folders of the name, but the list below mentions only the last part: for
    // "GameLayer/Goals" that is "Goals.pvr.ccz".
    const std::string file = name + (kPackedSheets.contains(name) ? ".pvr.ccz" : ".webp");
    Page::Pictures pictures;
    for (const auto& [frame, picture] : frames) pictures.push_back(picture);
    for (const ScreenClass& screen : screens) {
        const Page page(pictures, screen.pixelsPerUnit);
        ListEntries list;
        for (const auto& [frame, picture] : frames) {
            // The list has as many entries as there were frames before this one, which is the
            // number of its picture. So the place must be asked for before the entry is added.
            const Rect& place = page.getPlace(list.size());
            list[frame] = listDictionary({{"place", pairText(place.minX(), place.minY())},
                                          {"size", pairText(place.size.width, place.size.height)}});
        }
        package.add(screen.folder + file, page);
        package.add(screen.folder + name + ".plist", listFile({{"picture", listText(file.substr(file.rfind('/') + 1))},
                                                               {"frames", listDictionary(list)}}));
    }
}
