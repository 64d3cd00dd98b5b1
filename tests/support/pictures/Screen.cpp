/*
 * Keeps a GL surface, the graphics state and the director's view in step. The surface must exist
 * before `contextCreated`, and `contextLost` comes while it still does.
 */
#include "tests/support/pictures/Screen.h"

#include "engine/render/Graphics.h"
#include "engine/scene/Director.h"

#include <filesystem>

namespace fs = std::filesystem;

Screen::Screen(const Size& size) : size(size) {
    surface = std::make_unique<OffscreenSurface>(static_cast<int>(size.width), static_cast<int>(size.height));
    Graphics::contextCreated();
    Director::sharedInstance()->setView(View::create("Test", size));
}

Screen::~Screen() {
    Graphics::contextLost();
    Director::sharedInstance()->setView(nullptr);
}

Picture capturePicture(const Size& size, const std::string& name) {
    Picture picture = Picture::capture(static_cast<int>(size.width), static_cast<int>(size.height));
    // Two levels above the running program: for build/tests/run the pictures land in
    // build/pictures.
    fs::path folder = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "pictures";
    fs::create_directories(folder);
    picture.save(folder / (name + ".png"));
    return picture;
}

void Screen::loseContext() {
    Graphics::contextLost();
    // The old surface goes before the new one is made, so the two never exist together.
    surface = nullptr;
    surface = std::make_unique<OffscreenSurface>(static_cast<int>(size.width), static_cast<int>(size.height));
    Graphics::contextCreated();
    // Comes last, when the graphics have their new context and the view can be told of it.
    Director::sharedInstance()->getView()->contextRecreated();
}
