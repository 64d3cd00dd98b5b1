#pragma once

#include "home/scene/bar/MainButtonPart.h"

// What the two sides of the home bar share: buttons one below the other, which move closer when there are many.
class MainButtonColumn : public MainButtonPart {
public:
    static constexpr int kMaxDisplayNum = 5;

    LeftRightLayout getLeftRightLayout() const { return layout; }
    void setLeftRightLayout(LeftRightLayout value);

protected:
    // Where the next button goes.
    struct Place {
        float y;
        float scale;
        float step;
        int row = 0;

        void advance() {
            y -= step;
            ++row;
        }
    };

    using MainButtonPart::MainButtonPart;

    // The first is so far below the window's safe top. In a compact column it is raised, in design units.
    Place getFirstPlace(float depth, float compactRaise) const;
    // Adds the button there, or moves it there if the column has it already.
    void placeItem(MainMenuItem* item, const Place& place, const Vec2& offset = {});
    virtual void layoutChanged() { updateItems(); }

    LeftRightLayout layout = LeftRightLayout::Regular;
};
