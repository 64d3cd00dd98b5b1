#pragma once

#include "desktop/OffscreenSurface.h"
#include "desktop/Picture.h"
#include "engine/scene/View.h"

#include <memory>

// A real GL surface that nobody sees, for the director to draw on; a design unit is a pixel. Beside a Stage it shows
// that one's scene.
class Screen {
public:
    explicit Screen(const Size& size = {1280, 720});
    ~Screen();

    // What the last frame shows. It is also written to the build folder's `pictures/`, to be looked at.
    Picture capture(const std::string& name) const;

    // As when a phone drops the game's surface while another application is shown.
    void loseContext();

private:
    Size size;
    std::unique_ptr<OffscreenSurface> surface;
};
