#pragma once

#include "puzzle/view/elements/ElementLook.h"
#include "puzzle/view/elements/ElementNode.h"

// The obstacles that lose a layer with each hit and have a picture for each: boxes, vases, artworks, pocket watches,
// flowers, carpet rolls and single boxes.
class BoxNode : public ElementNode {
public:
    static constexpr int kClearBoxActionTag = 200;
    static constexpr int kSubSpriteTag = 201;

    static BoxNode* create(Element* element) { return make<BoxNode>(element); }

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override;

    void runMatchBoxAction() { clearLevel(); }
    virtual void runClearBoxAction();
    // The level before the clear under way, which may take several at once.
    int getFromLevel() const { return fromLevel; }
    void setFromLevel(int level) { fromLevel = level; }

    // A match beside an artwork only rocks it.
    void runArtworkShakeAction();
    void runArtworkDisappearAction();

    int getShootCount() const { return shootCount(); }
    // How a single box jolts with its shots. The first one opens it.
    std::vector<KeyFrame> getRecoil() const;
    bool isShooting() const { return shooting; }
    void runSingleBoxDisappearAction();

protected:
    bool isPictureLifted() const override { return elementSprite->getActionByTag(kClearBoxActionTag); }

private:
    const ElementLook& getLook() const { return ElementLook::of(element->getType()); }
    void updateTape();
    void jolt(std::span<const KeyFrame> frames);
    FiniteAction* changing(std::span<const KeyFrame> frames);
    void rockArtwork();
    void unrollCarpet();
    void openAndShoot();
    bool disappear(std::span<const KeyFrame> frames);

    bool artworkShaking = false;
    bool disappeared = false;
    int fromLevel = 0;
    bool shooting = false;
};
