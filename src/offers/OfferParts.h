#pragma once

#include "data/player/rewards/Reward.h"
#include "ui/animation/UISpineAnimationID.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Buttons.h"
#include "ui/words/Pictures.h"

class Sprite;
class UISpineAnimation;
enum class UISpineFileID : int;

// What the cards and dialogs of all offers are made of.

// How a discount is written on its tag. Places count from the tag's middle.
struct DiscountStyle {
    struct Line {
        float size = 0;
        Vec2 at = {};
    };
    // In Chinese the tenths that are left to pay stand beside their word.
    struct Tenths {
        Vec2 at = {};
        float size = 0;
        Fit wordSize = {};
        float gap = 4;
        float y = 0;
        Fit wordY = {};
        // Of the pair, along its slanted line.
        float shift = 0;
    };

    // All but font and size.
    TextStyle ink = {};
    float rotation = 0;
    Line percent = {};
    Line word = {};
    Tenths chinese = {};
};
void putDiscount(Node* tag, int percent, const DiscountStyle& style);

// A frame of the sheet "Common/RewardIcon", and the id whose picture that is.
Sprite* rewardIcon(const Reward* reward);
RewardID rewardPictureID(const Reward* reward);
// Those of a pack that stand apart from its coins.
RefVector<Reward> withoutCoins(const RefVector<Reward>& rewards);

// Where something lies in a grid that is filled row by row, from its first cell.
Vec2 cellOf(int index, int columns, const Vec2& step);
// A whole card as a button.
MainSpriteItem* putCardButton(Node* menu, Node* card, const Spot& at, ButtonAction action, const Placing& placing = {});

// Lays a title on an arc; with 0 it stays straight.
void bend(LabelExt* title, const Fit& amount);
// Lays a picture's dark copy over it, for what has been bought.
Sprite* darkened(Sprite* copy);

// Of the animated avatars and their frames.
inline constexpr UISpineAnimationID kAvatarIdle{197};
