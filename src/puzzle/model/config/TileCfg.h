/*
 * Holds one tile's position, type and gravity together with up to nine layers in counted pointers.
 * The public constructors fill it, either bare or from text, and with no setters only a derived
 * class can replace the members later. The getters hand out plain pointers that are not const, so
 * a layer can be changed even through a const tile, and a caller that keeps one longer than the
 * tile must hold its own reference.
 */
#pragma once

#include "engine/base/RefPtr.h"
#include "puzzle/model/kinds/TileType.h"
#include "puzzle/model/layers/TileAbove.h"
#include "puzzle/model/layers/TileCover.h"
#include "puzzle/model/layers/TileCurtain.h"
#include "puzzle/model/layers/TileGenerator.h"
#include "puzzle/model/layers/TileLink.h"
#include "puzzle/model/layers/TilePortal.h"
#include "puzzle/model/layers/TileUnder.h"
#include "puzzle/model/layers/TileUnion.h"
#include "puzzle/model/layers/TileWall.h"

// A tile as the level describes it: "type_gravity|link|cover|under|enter rule|portal|above|wall|curtain|union". A layer
// that it does not have is null.
class TileCfg : public Ref {
public:
    // Makes no layers, except that an Entry tile gets a generator with enter rule 0.
    TileCfg(TileType type, TilePos pos);
    // The text does not hold the position, so the caller has to supply it.
    TileCfg(std::string_view text, TilePos pos);
    std::string createCfgString() const;

    TilePos getTilePos() const { return tilePos; }
    int getPosRow() const { return tilePos.row; }
    int getPosCol() const { return tilePos.col; }
    int getPosKey() const { return tilePos.getKey(); }
    TileType getTileType() const { return tileType; }
    TileGravity getTileGravity() const { return tileGravity; }
    // Looks at the type alone, whatever layers there are. A page drops such tiles while reading.
    bool isEmpty() const { return tileType == TileType::None; }
    // Gives 0 both without a generator and for rule 0; getTileGenerator tells the two apart.
    int getEnterRuleID() const { return generator ? generator->getEnterRuleID() : 0; }

    TileGenerator* getTileGenerator() const { return generator; }
    TileCover* getTileCover() const { return cover; }
    TileWall* getTileWall() const { return wall; }
    TilePortal* getTilePortal() const { return portal; }
    TileUnder* getTileUnder() const { return under; }
    TileLink* getTileLink() const { return link; }
    TileUnion* getTileUnion() const { return tileUnion; }
    TileAbove* getTileAbove() const { return above; }
    TileCurtain* getTileCurtain() const { return curtain; }

protected:
    // Without any layer.
    TileCfg(TileType type, TileGravity gravity, TilePos pos) : tilePos(pos), tileType(type), tileGravity(gravity) {}

    TilePos tilePos;
    TileType tileType = TileType::None;
    TileGravity tileGravity = TileGravity::Down;
    RefPtr<TileGenerator> generator;
    RefPtr<TileCover> cover;
    RefPtr<TileWall> wall;
    RefPtr<TilePortal> portal;
    RefPtr<TileUnder> under;
    RefPtr<TileLink> link;
    RefPtr<TileUnion> tileUnion;
    RefPtr<TileAbove> above;
    RefPtr<TileCurtain> curtain;
};
