#pragma once

#include "desktop/OffscreenSurface.h"
#include "desktop/Picture.h"
#include "engine/scene/View.h"

#include <memory>

// What the current surface shows. It is also written to the build folder's `pictures/`, to be looked at.
Picture capturePicture(const Size& size, const std::string& name);

// A real GL surface that nobody sees, for the director to draw on; a design unit is a pixel. Beside a Stage it shows
// that one's scene.
class Screen {
public:
    explicit Screen(const Size& size = {1280, 720});
    ~Screen();

    Picture capture(const std::string& name) const { return capturePicture(size, name); }

    // As when a phone drops the game's surface while another application is shown.
    void loseContext();

private:
    Size size;
    std::unique_ptr<OffscreenSurface> surface;
};
