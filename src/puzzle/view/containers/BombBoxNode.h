#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/view/elements/ElementNode.h"

// A round box of four, six or eight coloured pieces, numbered clockwise from the top. Its pointer turns to the first
// piece that still stands.
class BombBoxNode : public ElementNode {
public:
    static BombBoxNode* create(Element* element) { return make<BombBoxNode>(element); }
    using ElementNode::init;
    bool init(Element* box) override;

    void updateElementSprite() override;
    std::string getElementSpriteFrameName() const override { return "Elements/BombBox.png"; }

    int getPieceCount() const { return pieceCount; }
    // ElementColor::None stands for any colour.
    bool canClearColor(ElementColor color) const { return color == ElementColor::None || findPieceOf(color) >= 0; }
    int remainColorCount() const;
    // The cell of the box that holds the first piece.
    std::optional<TilePos> getSingleFlyInsidePos() const;

    // Takes a piece out of the element and answers its index, or −1. For any colour it takes the first piece, and tells
    // that one's colour.
    int runMatchBombBoxAction(ElementColor& color);
    void runClearBombBoxAction(int index);
    void playBombBoxPieceClearAnim(int index, ElementColor color);

    bool isCleared() const { return pieces.empty(); }
    bool isClearedDisplay() const { return pieces.empty() && clearingPieces.empty(); }

private:
    InsideElement* getPiece(int index) const;
    ElementColor getPieceColor(int index) const;
    int findPieceOf(ElementColor color) const;
    // A piece that was hit counts until it begins to fade. −1 without any.
    int getRemainColorMinIndex() const;
    float angleOf(int index) const { return 360.0f / static_cast<float>(pieceCount) * static_cast<float>(index); }
    Vec2 getHub() const;

    void updatePieces();
    float getPointRealRotation() const;
    void rotatePoint();
    void didRotatePoint(float angle);

    int pieceCount = 0;
    RefMap<int, Sprite> pieces;
    RefMap<int, Sprite> clearingPieces;
    RefPtr<Sprite> pointSprite;
    bool isPointRotating = false;
    bool pointRotatePending = false;
    float pointRotation = 0;
};
