#pragma once

#include "tests/support/Game.h"

// For what must be there: `existing(find<GiftAlert>())->dismiss()`. Without it the test ends and says so, where a null
// pointer would end the whole program.
template <class T> T* existing(T* thing, Game::Where where = Game::Where::current()) {
    if (!thing) Game::fail("There is no " + onScreen::nameOf(typeid(T)) + '.', where);
    return thing;
}
