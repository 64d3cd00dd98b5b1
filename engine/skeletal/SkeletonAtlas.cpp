/*
 * Reads an atlas line by line into pages and named regions, each region cut from the page line
 * last read before it. The first bad line ends the reading with a failure, so the order of lines
 * matters.
 */
#include "engine/skeletal/SkeletonAtlas.h"

#include "engine/files/Files.h"
#include "engine/render/TextureCache.h"

#include <sstream>

bool SkeletonAtlas::init(const std::string& file) {
    // Keeps the slash; without one, npos + 1 is 0 and the folder is empty.
    std::string folder = file.substr(0, file.rfind('/') + 1);
    std::istringstream lines(Files::readText(file));
    std::string kind;
    std::string name;
    while (lines >> kind && kind != "end") {
        Rect pixels;
        if (kind == "region") lines >> pixels.origin.x >> pixels.origin.y >> pixels.size.width >> pixels.size.height;
        // The name is the rest of the line and may hold spaces. Numbers that cannot be read leave
        // the stream failed, so this fails as well.
        if (!std::getline(lines >> std::ws, name)) return false;
        if (kind == "region" ? !addRegion(name, pixels) : kind != "page" || !addPage(folder, name)) return false;
    }
    // A file that stops before its "end" line is refused.
    return kind == "end" && !pages.empty();
}

bool SkeletonAtlas::addPage(const std::string& folder, const std::string& name) {
    Texture* page = TextureCache::add(folder + name);
    if (page) pages.append(page);
    return page;
}

bool SkeletonAtlas::addRegion(const std::string& name, const Rect& pixels) {
    if (pages.empty()) return false;
    Texture* page = pages.back();
    Rect area(0, 0, static_cast<float>(page->getPixelWidth()), static_cast<float>(page->getPixelHeight()));
    if (!area.contains(pixels.origin) || !area.contains({pixels.maxX(), pixels.maxY()})) return false;
    SpriteFrame* region = SpriteFrame::create(page, {pixels, false, Vec2(), pixels.size});
    regions.set(name, region);
    return region;
}
