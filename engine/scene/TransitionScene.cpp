/*
 * Visits both scenes from back to front, so that the later visit covers the earlier, and skips a
 * missing one.
 */
#include "engine/scene/TransitionScene.h"

void TransitionScene::draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) {
    Scene* lower = incomingOnTop ? outgoingScene : incomingScene;
    Scene* upper = incomingOnTop ? incomingScene : outgoingScene;
    if (lower) lower->visit(renderer, transform, flags);
    if (upper) upper->visit(renderer, transform, flags);
}
