/*
 * Lays pictures out from left to right with a transparent gap after each, and writes an image and
 * a frame list under one name. One pass over the pictures builds the list together with a table of
 * pixel columns, in which the painting then looks up its pixels. The table points into the
 * caller's vector, so that must not change before the sheet is encoded.
 */
#include "tests/support/pictures/SpriteSheet.h"

#include "tests/support/pictures/Painting.h"

#include <algorithm>

namespace {

// A scaled picture blends with what lies at its edge.
constexpr int kGap = 2;

std::string pair(int a, int b) { return "{" + std::to_string(a) + "," + std::to_string(b) + "}"; }

}

std::string addSheet(const Sandbox& sandbox, const std::string& name, const std::vector<SheetPicture>& pictures) {
    std::string file = name.substr(name.rfind('/') + 1) + ".webp";
    std::string list = "<plist><dict><key>picture</key><string>" + file + "</string><key>frames</key><dict>";
    std::vector<const SheetPicture*> columns;
    std::vector<int> lefts;
    int height = 1;
    for (const SheetPicture& picture : pictures) {
        int left = static_cast<int>(columns.size());
        list += "<key>" + picture.name + "</key><dict><key>place</key><string>" + pair(left, 0) +
                "</string><key>size</key><string>" + pair(picture.width, picture.height) + "</string></dict>";
        // With widths 4 and 3, the first picture takes columns 0 to 3, the gap 4 and 5, and the
        // second picture starts at 6.
        columns.insert(columns.end(), picture.width, &picture);
        columns.insert(columns.end(), kGap, nullptr);
        lefts.resize(columns.size(), left);
        height = std::max(height, picture.height);
    }
    list += "</dict></dict></plist>";

    Painting sheet(static_cast<int>(columns.size()), height, [&](int x, int y) {
        const SheetPicture* picture = columns[x];
        // Gap columns and the space below a shorter picture stay transparent. Each picture is
        // painted in its own coordinates.
        return picture && y < picture->height ? picture->paint(x - lefts[x], y) : Color4(0, 0, 0, 0);
    });
    sandbox.addResource(name + ".webp", sheet.webp());
    std::string path = sandbox.addResource(name + ".plist", list);
    return path.substr(0, path.rfind('.'));
}
