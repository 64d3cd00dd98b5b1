/*
 * Turns SDL's events into what a phone would send: touches of finger 0, the back key, typed text
 * and changes of the surface. A call to attend empties the event queue and hands the events on; a
 * quit only sets a flag. The pointer's place and the held button and key are remembered from one
 * event to the next.
 */
#include "desktop/Player.h"

#include "desktop/GameView.h"
#include "desktop/Keyboard.h"
#include "desktop/Wheel.h"

#include <utility>

void Player::attend() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
        case SDL_QUIT:
            left = true;
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEMOTION:
        case SDL_MOUSEBUTTONUP:
            mouse(event);
            break;
        case SDL_MOUSEWHEEL:
            // The wheel is ignored while the mouse button holds a finger down.
            if (!touching) turnWheel({pointer.x, pointer.y}, event.wheel.y);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            key(event.key);
            break;
        case SDL_TEXTINPUT:
            if (Keyboard::isOpen()) Keyboard::type(event.text.text);
            break;
        case SDL_WINDOWEVENT:
            change(event.window);
            break;
        }
    }
}

void Player::mouse(const SDL_Event& event) {
    using Touch = GameView::Touch;
    if (event.type == SDL_MOUSEMOTION) {
        // Followed without a press too, because the wheel turns at this place.
        pointer = window->toPixels(event.motion.x, event.motion.y);
        if (touching) GameView::touch(Touch::Moved, 0, pointer.x, pointer.y);
    } else if (event.button.button == SDL_BUTTON_LEFT) {
        pointer = window->toPixels(event.button.x, event.button.y);
        touching = event.type == SDL_MOUSEBUTTONDOWN;
        // At a desk, a click on "OK" says as much as the return key does on a phone.
        if (touching && Keyboard::isOpen()) Keyboard::close(true);
        GameView::touch(touching ? Touch::Began : Touch::Ended, 0, pointer.x, pointer.y);
    }
}

void Player::key(const SDL_KeyboardEvent& event) {
    // Only presses go to the keyboard. A release passes on, so a back key pressed before the
    // keyboard opened is still let go in the game.
    if (event.type == SDL_KEYDOWN && Keyboard::isOpen()) return type(event);
    // SDL repeats the press of a held key; the game gets just the first.
    if (event.keysym.sym != SDLK_ESCAPE || event.repeat) return;
    // The release of a press that went to the keyboard is none of the game's.
    if (event.type == SDL_KEYDOWN) {
        holdingBack = true;
        GameView::pressBack();
    } else if (std::exchange(holdingBack, false)) {
        GameView::releaseBack();
    }
}

void Player::type(const SDL_KeyboardEvent& event) {
    // Characters are not handled here, since they arrive as SDL_TEXTINPUT.
    switch (event.keysym.sym) {
    case SDLK_BACKSPACE:
        return Keyboard::erase();
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Keyboard::close(true);
    case SDLK_ESCAPE:
        return Keyboard::close(false);
    }
}

void Player::change(const SDL_WindowEvent& event) {
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: {
        // The event gives its size in window units, which can differ from pixels on a dense
        // screen, so the window is asked instead.
        const SDL_Point size = window->getSize();
        return GameView::surfaceChanged(size.x, size.y);
    }
    case SDL_WINDOWEVENT_MINIMIZED:
        return GameView::setInForeground(false);
    case SDL_WINDOWEVENT_RESTORED:
        return GameView::setInForeground(true);
    }
}
