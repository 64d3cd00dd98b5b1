/*
 * Builds the skeleton of a box that opens, for callers that supply the pictures. prizeBox has to
 * come first, since it makes the skeleton with its timing and rays; addChest or addGift then adds
 * one skin at a time to the result. kOpens ties the parts together, so the rays, the swap of
 * chests and the flight of the lid shift with it.
 */
#include "sample/art/PrizeBox.h"

namespace {

using enum Motion::Ease;

// Until the dialogs go on to "Idle".
constexpr float kOpeningTime = 1.7f;
// As a share of that, just before the prizes come out.
constexpr float kOpens = 0.56f;

// It swells twice, ducks, and springs open.
const Motion kOpening{.seconds = kOpeningTime,
                      .scale = {{0, {1, 1}},
                                {0.14f, {1.08f, 1.08f}},
                                {0.24f, {1.02f, 1.02f}},
                                {0.38f, {1.1f, 1.1f}},
                                {kOpens - 0.05f, {1.12f, 0.86f}, Out},
                                {kOpens + 0.04f, {0.94f, 1.1f}},
                                {kOpens + 0.13f, {1.03f, 0.98f}},
                                {kOpens + 0.22f, {1, 1}}},
                      .sparkle = Motion::Sparkle::Glow};

}

Skeleton& prizeBox(Content& content, UISpineFileID file, float raysWidth) {
    Skeleton& box = content.skeleton(file).moves("Fly", motion::still()).moves("Open", kOpening);
    // A twelfth of a turn brings each ray to the place of the next.
    box.part("rays")
        .moves("Open", {.scale = {{kOpens, {0.3f, 0.3f}, Out}, {1, {1, 1}}}, .opacity = {{kOpens, 0}, {0.85f, 1}}})
        .moves("Idle", {.rotation = {{0, 0, Linear}, {1, 30}}})
        .add({raysWidth, raysWidth}, rays())
        .in("Open Idle Disappear");
    return box;
}

void addChest(Skeleton& box, const Size& size, const Drawing& closed, const Drawing& open, const std::string& skin) {
    // Step holds a value until the next key, so the closed chest vanishes and the open one appears
    // at the same instant, 0.56 * 1.7 = 0.95 seconds in, with no blend between them.
    box.part("closed")
        .moves("Open", {.opacity = {{0, 1, Step}, {kOpens, 0}}})
        .add(size, closed)
        .skin(skin)
        .in("Fly CloseIdle Open");
    box.part("open")
        .moves("Open", {.opacity = {{0, 0, Step}, {kOpens, 1}}})
        .add(size, open)
        .skin(skin)
        .in("Open Idle Disappear");
}

void addGift(Skeleton& box, const Size& size, const Tone& paper, const std::string& skin) {
    box.part("gift").add(size, thing::gift(paper)).skin(skin);
    box.part("gift").add(size, thing::openGift(paper)).skin(skin).in("Open Idle Disappear");
    // The open gift is listed for the whole of Open, so the lid lying on it completes the closed
    // look until key 0.52. The lid then rises 330 units and has faded out by key 0.72, about 1.22
    // seconds in.
    box.part("lid")
        .moves("Open", {.position = {{kOpens - 0.04f, {0, 0}, Out}, {kOpens + 0.16f, {0, 330}}},
                        .rotation = {{kOpens - 0.04f, 0}, {kOpens + 0.16f, 16}},
                        .opacity = {{kOpens + 0.05f, 1}, {kOpens + 0.16f, 0}}})
        .add(size, thing::giftLid(paper))
        .skin(skin)
        .in("Open");
}
