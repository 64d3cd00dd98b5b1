#pragma once

#include "ui/dialogs/AlertTouchBase.h"

// The standard dialog: a background, a title on its plate and a close button.
class AlertBase : public AlertTouchBase {
public:
    // Builds the standard frame. A dialog with a Frame of its own calls `initFrame` instead.
    bool init() override;

    virtual void closeAction();

    virtual std::string getTitle() const;
    std::string getBGFrameName() const override;
    virtual std::string getTitleBGFrameName() const { return look.title.plate; }
    // In the lengths of the layout.
    virtual float getTitleFontSize() const { return look.title.size.get(); }
    virtual Color4 getTitleOutlineColor() const { return look.title.edge; }

    void loadResources() override;
    float alertContainerScale() override;
    Vec2 alertOffset() override;

protected:
    // Also puts title and close button in their places.
    bool initFrame(const Frame& shell);

    Sprite* titleBG = nullptr;
    LabelExt* titleLabel = nullptr;
    MainSpriteItem* closeItem = nullptr;

private:
    void addTitle();
    void addCloseItem();
};
