/*
 * Renders drawings to bitmaps and writes them, with the text that tells where each piece lies,
 * below one package folder. The picture methods loop over the screen classes, so their images land
 * once under 1080P/ and once under 720P/, while sounds, copies, lists and the plain skeleton go
 * straight under the folder. Drawings pass through draw, and where several share an image through
 * sheetOf; the finished sheet's pieces then feed a plist, atlas, ExportJson or fnt. Only the two
 * folder names are kept between calls, and a repeated name overwrites the earlier file.
 */
#include "sample/Package.h"

#include "sample/SkeletonSource.h"
#include "sample/kit/Entries.h"
#include "sample/kit/Letters.h"
#include "sample/kit/PictureFile.h"

#include "engine/files/PropertyList.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

namespace {

namespace files = std::filesystem;

// The folder ends in a slash because names are appended to it directly. A drawing 100 units wide
// comes out 225 pixels wide for 1080P/ and 150 for 720P/.
struct ScreenClass {
    const char* folder;
    float pixelsPerUnit;
};
constexpr ScreenClass kScreenClasses[] = {{"1080P/", 2.25f}, {"720P/", 1.5f}};

// Of a painted font, as fractions of its size.
constexpr float kLineHeight = 1.2f;
constexpr float kBaseline = 0.95f;

// Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole name comes back.
std::string fileNameOf(const std::string& name) { return name.substr(name.rfind('/') + 1); }

// The search for the dot starts behind the last slash, so a dot in a folder's name does no harm:
// "a.b/c.d.png" gives "a.b/c". A name without a dot stays whole.
std::string stemOf(const std::string& name) { return name.substr(0, name.find('.', name.rfind('/') + 1)); }

Bitmap draw(const Drawing& drawing, float pixelsPerUnit) {
    Canvas canvas(drawing.size, pixelsPerUnit);
    drawing.draw(canvas);
    return canvas.getBitmap();
}

// Pieces go in without their place and kept rectangle, which callers read from the finished sheet.
// Only addSheet trims, since its plist records the offset and full size that undo the trimming;
// the other formats state just place and size.
Sheet sheetOf(const std::vector<Drawing>& drawings, float pixelsPerUnit, bool trimming) {
    std::vector<SheetPiece> pieces;
    for (const Drawing& drawing : drawings) pieces.push_back({drawing.name, draw(drawing, pixelsPerUnit), {}, {}});
    return Sheet(std::move(pieces), trimming);
}

Value pairOf(float first, float second) {
    std::ostringstream text;
    text << '{' << first << ',' << second << '}';
    return Value(text.str());
}

std::string rectText(const Rect& rect) {
    std::ostringstream text;
    text << rect.origin.x << ' ' << rect.origin.y << ' ' << rect.size.width << ' ' << rect.size.height;
    return text.str();
}

// The offset leads from the middle of the whole bitmap to the middle of the kept part, with y
// turned to point up. For a 100 by 80 bitmap whose kept part centres on (40, 30) it is {-10,10};
// an untrimmed piece has {0,0}.
Value describe(const SheetPiece& piece) {
    const auto width = static_cast<float>(piece.bitmap.width);
    const auto height = static_cast<float>(piece.bitmap.height);
    const Vec2 middle = piece.kept.center();
    return Value(ValueMap{{"place", pairOf(piece.place.x, piece.place.y)},
                          {"size", pairOf(piece.kept.size.width, piece.kept.size.height)},
                          {"offset", pairOf(middle.x - width / 2, height / 2 - middle.y)},
                          {"fullSize", pairOf(width, height)}});
}

// When two drawings share a name, the later size wins.
std::map<std::string, Size> sizesOf(const std::vector<Drawing>& drawings, float unitSize = 1) {
    std::map<std::string, Size> sizes;
    for (const Drawing& drawing : drawings) sizes[drawing.name] = drawing.size * unitSize;
    return sizes;
}

}

// The added slash lets names be appended as they are, and addLists counts on it when it cuts the
// source folder off a path.
Package::Package(std::string folder, std::string sourceFolder)
    : folder(std::move(folder) + '/'), sourceFolder(std::move(sourceFolder) + '/') {}

void Package::write(const std::string& name, const std::string& content) const {
    const files::path path = folder + name;
    files::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    file << content;
    // Closing flushes what is still buffered, so the check below catches a failed last write as
    // well as a failed open.
    file.close();
    if (!file) throw std::runtime_error("cannot write " + path.string());
}

void Package::addPicture(const Drawing& drawing) const {
    for (const ScreenClass& screen : kScreenClasses)
        write(screen.folder + drawing.name, encodePicture(draw(drawing, screen.pixelsPerUnit), drawing.name));
}

void Package::addSheet(const std::string& name, const std::vector<Drawing>& drawings) const {
    for (const ScreenClass& screen : kScreenClasses) {
        const Sheet sheet = sheetOf(drawings, screen.pixelsPerUnit, true);
        write(screen.folder + name, encodePicture(sheet.getBitmap(), name));
        // Frames are keyed by piece name, so names have to be unique within a sheet.
        ValueMap frames;
        for (const SheetPiece& piece : sheet.getPieces()) frames[piece.name] = describe(piece);
        // The picture written above has already created this folder. "Alert/Shop.png" gets its
        // list at 1080P/Alert/Shop.plist.
        const std::string list = folder + screen.folder + stemOf(name) + ".plist";
        if (!PropertyList::write({{"picture", Value(fileNameOf(name))}, {"frames", Value(frames)}}, list))
            throw std::runtime_error("cannot write " + list);
    }
}

void Package::addSkeleton(const std::string& name, const std::vector<Drawing>& drawings, float unitSize) const {
    for (const ScreenClass& screen : kScreenClasses) {
        const Sheet sheet = sheetOf(drawings, screen.pixelsPerUnit, false);
        write(screen.folder + name + ".png", encodePicture(sheet.getBitmap(), ".png"));
        std::ostringstream atlas;
        atlas << "page " << fileNameOf(name) << ".png\n";
        for (const SheetPiece& piece : sheet.getPieces()) {
            atlas << "region " << rectText({piece.place, piece.kept.size}) << ' ' << piece.name << '\n';
        }
        write(screen.folder + name + ".atlas", atlas.str() + "end\n");
    }
    // Sizes here are in skeleton units, the same for every screen, so the skeleton is written once
    // outside the loop. A drawing of 96 by 92 with a unitSize of 2 enters it as 192 by 184.
    const SkeletonSource skeleton(sourceFolder + name + ".json", sizesOf(drawings, unitSize));
    write(name + ".json", skeleton.getText());
    write(name + ".skel", skeleton.getPacked());
}

void Package::addArmature(const std::string& name, const std::vector<Drawing>& drawings) const {
    const std::string picture = name + "0.webp";
    for (const ScreenClass& screen : kScreenClasses) {
        const Sheet sheet = sheetOf(drawings, screen.pixelsPerUnit, false);
        write(screen.folder + picture, encodePicture(sheet.getBitmap(), picture));
        // Parsed anew for each screen: addArmature adds members to the tree, and the places it
        // adds differ with the sheet's scale.
        SkeletonSource skeleton(sourceFolder + name + ".json", sizesOf(drawings));
        skeleton.addArmature(fileNameOf(name), fileNameOf(picture), sheet);
        write(screen.folder + name + ".ExportJson", skeleton.getText());
    }
}

void Package::addFont(const PaintedFont& font) const {
    // Keyed by the decimal code, so "A" is "65" and a repeated character is kept once. The same
    // key names the piece and its glyph line. Shapes do not depend on the screen, hence one pass
    // before the loop.
    std::map<std::string, Letter> letters;
    for (char32_t character : font.characters)
        letters[std::to_string(character)] = letterOf(font.fontFile, character, font.size);

    const std::string picture = font.name + ".png";
    const float baseline = font.size * kBaseline;
    for (const ScreenClass& screen : kScreenClasses) {
        std::vector<SheetPiece> pieces;
        for (const auto& [character, letter] : letters) {
            // The margin is added on both sides: ink of 20 by 30 with a margin of 3 needs 26 by
            // 36. The letter is then shifted so that its ink centres on the origin.
            Canvas canvas(Size(Vec2(letter.ink.size) + Vec2(2, 2) * font.margin), screen.pixelsPerUnit);
            font.draw(canvas, at(-letter.ink.center(), letter.shape));
            pieces.push_back({character, canvas.getBitmap(), {}, {}});
        }
        const Sheet sheet(std::move(pieces), false);
        write(screen.folder + picture, encodePicture(sheet.getBitmap(), picture));

        std::ostringstream metrics;
        metrics << "picture " << fileNameOf(picture) << "\nline " << font.size * kLineHeight * screen.pixelsPerUnit
                << ' ' << baseline * screen.pixelsPerUnit << '\n';
        for (const SheetPiece& piece : sheet.getPieces()) {
            const Letter& letter = letters[piece.name];
            // Where the image's upper left corner goes, from the pen and the top of the line.
            // Shapes count y upwards and the metrics downwards, hence the subtraction: baseline
            // 38, ink top 28 and margin 3 give 7.
            const Vec2 corner(letter.ink.minX() - font.margin, baseline - letter.ink.maxY() - font.margin);
            metrics << "glyph " << piece.name << ' ' << rectText({piece.place, piece.kept.size}) << ' '
                    << corner.x * screen.pixelsPerUnit << ' ' << corner.y * screen.pixelsPerUnit << ' '
                    << letter.advance * screen.pixelsPerUnit << '\n';
        }
        write(screen.folder + font.name + ".fnt", metrics.str());
    }
}

void Package::addSound(const std::string& name, const Sound& sound) const { write(name, sound.getFile()); }

void Package::addCopy(const std::string& name, const std::string& path) const {
    files::create_directories(files::path(folder + name).parent_path());
    // Without overwrite_existing a second run into the same folder would throw.
    files::copy_file(path, folder + name, files::copy_options::overwrite_existing);
}

void Package::addLists() const {
    for (const files::directory_entry& entry : files::recursive_directory_iterator(sourceFolder)) {
        // Other sources, such as the skeletons' JSON, are read by the methods that need them.
        if (entry.path().extension() != ".txt") continue;
        const std::string name = stemOf(entry.path().string().substr(sourceFolder.size()));
        files::create_directories(files::path(folder + name).parent_path());
        for (const auto& [heading, entries] : readEntries(entry.path())) {
            std::string list = folder + name;
            // Entries under an empty heading go to plain NAME.plist.
            if (!heading.empty()) list.append("-").append(heading);
            list += ".plist";
            if (!PropertyList::write(entries, list)) throw std::runtime_error("cannot write " + list);
        }
    }
}
