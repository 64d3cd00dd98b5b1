#pragma once

#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/Texts.h"

#include <functional>

// How a button looks and where it stands.
//
//     constexpr Button kPlay{.picture = "Alert/AlertBG/Button1.webp", .at = {7, -582}, .key = "Common.Button.Play",
//                            .style = edged(115, {0, 145, 0}, 5, {4, -4}), .captionAt = {0, 11}};
struct Button {
    // The scales under the finger, and at the height of the bounce after it.
    struct Press {
        float down = 0.88f;
        float up = 1.1f;
    };

    // The face is a file or a frame of a sheet.
    const char* picture = nullptr;
    const char* frame = nullptr;
    // The side of the square that takes the touch; with 0 the face does.
    float box = 0;
    Spot at = {};
    // The caption, where there is one.
    const char* key = nullptr;
    TextStyle style = {};
    Spot captionAt = {};
    Press press = {};

    // The same button, but for one thing.
    constexpr Button movedTo(const Spot& spot) const {
        Button other = *this;
        other.at = spot;
        return other;
    }
    constexpr Button saying(const char* otherKey, const Fit& size) const {
        Button other = *this;
        other.key = otherKey;
        other.style.size = size;
        return other;
    }
};

// Of most close and help buttons.
inline constexpr float kCloseBox = 140;
// Large things give way less.
inline constexpr Button::Press kCardPress{0.95f, 1.03f};

using ButtonAction = std::function<void()>;

// Puts a button into a menu. More goes onto its `getSpriteNode()`. It makes no sound by itself.
MainSpriteItem* putButton(Node* menu, const Button& button, ButtonAction action);
// The same with a face that is made by hand.
MainSpriteItem* putButton(Node* menu, Node* face, const Spot& at, ButtonAction action);

// Picture and caption alone: for `setDisableNode`, or as the start of a face made by hand.
Node* buttonFace(const Button& button);
// A node in the middle of a square.
Node* boxed(Node* node, float side = kCloseBox);
// Null where there is none.
LabelExt* captionOf(const MainSpriteItem* item);

// An empty menu over a node, such as a card.
class Menu;
Menu* putMenu(Node* parent, int z = 0);

void playButtonSound();
