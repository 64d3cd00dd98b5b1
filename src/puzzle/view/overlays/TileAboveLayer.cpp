/*
 * Builds the views that lie over a page's elements and passes later changes on to them. The set-up
 * walks the tiles and then the minecarts once, and nearly every view is filed in a map under the
 * key of its tile, so that later calls find it by position. Those calls work on views that already
 * exist: a tile that had no portal, bush or wall at set-up gets no view for one afterwards.
 * Minecarts also stand in a list from back to front, which decides their z order.
 */
#include "puzzle/view/overlays/TileAboveLayer.h"

#include "puzzle/model/board/TilePage.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/overlays/TileAboveExit.h"

namespace {
// Minecarts count upwards from 6, one step each, so 500 of them fit below the generators at 506. A
// covered portal at 3 lies under all of them.
constexpr int kWallZOrder = 1;
constexpr int kBushZOrder = 2;
constexpr int kCoveredPortalZOrder = 3;
constexpr int kExitZOrder = 4;
constexpr int kCurtainZOrder = 5;
constexpr int kFirstMinecartZOrder = 6;
constexpr int kGeneratorZOrder = 506;
constexpr int kPortalZOrder = 507;
constexpr int kWindZOrder = 508;

// Clockwise from the top left corner: the sides of a tile that come before and after each corner.
constexpr TileDirection kSides[] = {TileDirection::Left, TileDirection::Up, TileDirection::Right, TileDirection::Down};

// A curtain can span several tiles. Taking it up on its start tile alone gives it one view, filed
// under that tile.
bool startsCurtain(const TileData* tile) {
    const TileCurtain* curtain = tile->getTileCurtain();
    return curtain && curtain->isLegalSize() && curtain->getStartPos() == tile->getTilePos();
}
}

TileAboveLayer::TileAboveLayer() = default;
TileAboveLayer::~TileAboveLayer() = default;

bool TileAboveLayer::init(TilePage* page) {
    if (!page || !Node::init()) return false;
    tilePage = page;
    setContentSize(getPageContentSize(page));
    setOpacityCascading(true);

    for (TilePos pos : page->getBounds()) {
        if (TileData* tile = page->getTileAt(pos)) addOverlays(tile);
    }
    // An entry counts only under the minecart's own key, so a minecart filed under further keys
    // still gets a single view.
    for (const auto& [key, minecart] : page->getMinecarts()) {
        if (key == minecart->getKey()) addMinecart(minecart);
    }
    return true;
}

void TileAboveLayer::addOverlays(TileData* tile) {
    TilePos pos = tile->getTilePos();
    auto add = [&](auto& views, auto* view, int zOrder) {
        views.set(pos.getKey(), addAtCell(this, view, pos, zOrder));
    };

    if (tile->getTileType() == TileType::Exit) addAtCell(this, TileAboveExit::create(tile), pos, kExitZOrder);
    if (tile->getTileType() == TileType::Entry && tile->getTileGenerator() &&
        tile->getTileGenerator()->isShowSpecialMark()) {
        add(generatorNodes, TileAboveGenerator::create(tile), kGeneratorZOrder);
    }
    if (tile->getTilePortal() && !tile->getTilePortal()->isEmpty())
        add(portalNodes, TileAbovePortal::create(tile), getPortalZOrder(tile));
    if (tilePage->isShowGravityWind()) add(windNodes, TileAboveWind::create(tile), kWindZOrder);
    if (tile->getTileAbove() && tile->getTileAbove()->isBush())
        add(bushNodes, TileAboveBush::create(tile), kBushZOrder);
    if (tile->getTileWall() && !tile->getTileWall()->isEmpty()) {
        add(wallNodes, TileAboveWall::create(tile), kWallZOrder);
        // The wall has to be filed before it can be looked up here. Its joints depend on the
        // neighbours' walls, which are read from the page's model, so it does not matter that some
        // neighbours have no view yet.
        getTileAboveWall(pos)->reloadWalls(getWallSurrounding(pos));
    }
    if (startsCurtain(tile)) add(curtainNodes, TileAboveCurtain::create(tile), kCurtainZOrder);
}

// A minecart hides the portals below it, but for those on its rim.
int TileAboveLayer::getPortalZOrder(const TileData* tile) const {
    // The result is used once, when the portal's view is added; updateTile reloads the view but
    // leaves its z order alone.
    TilePos pos = tile->getTilePos();
    const TilePortal* portal = tile->getTilePortal();
    bool isSeen = !tilePage->isUnderMinecart(pos) || (portal->isInPortal() && tilePage->isMinecartDownEdge(pos)) ||
                  (portal->isOutPortal() && tilePage->isMinecartUpEdge(pos));
    return isSeen ? kPortalZOrder : kCoveredPortalZOrder;
}

WallSurrounding TileAboveLayer::getWallSurrounding(TilePos pos) const {
    // Each corner fills three bits. For the tile at row 5, column 5, corner 0 has Left before and
    // Up after it, so the diagonal is (4, 4). Bit 0 is the wall between (4, 4) and (5, 4), bit 1
    // the one between (4, 4) and (4, 5), and bit 2 the Down wall of (4, 5), which faces the tile.
    // An index of +3 is one step back round the four sides, which is always the side opposite to
    // `after`.
    WallSurrounding walls;
    for (std::size_t corner = 0; corner < std::size(kSides); ++corner) {
        TileDirection before = kSides[corner];
        TileDirection after = kSides[(corner + 1) % std::size(kSides)];
        TileDirection towardsTile = kSides[(corner + 3) % std::size(kSides)];
        TilePos diagonal = pos.step(before).step(after);
        walls[3 * corner] = tilePage->hasWallBetween(diagonal, pos.step(before));
        walls[3 * corner + 1] = tilePage->hasWallBetween(diagonal, pos.step(after));
        walls[3 * corner + 2] = tilePage->hasWall(pos.step(after), towardsTile);
    }
    return walls;
}

void TileAboveLayer::updateTile(TilePos pos) {
    const TileData* tile = tilePage->getTileAt(pos);
    // The views of a missing or empty tile stay as they are.
    if (!tile || tile->isEmpty()) return;
    if (auto* generator = generatorNodes.get(pos.getKey())) generator->reload();
    if (auto* portal = getTileAbovePortalAt(pos)) portal->reload();
    if (auto* bush = getTileAboveBush(pos)) bush->reload();
    if (auto* wall = getTileAboveWall(pos)) wall->reloadWalls(getWallSurrounding(pos));
    if (auto* curtain = getTileAboveCurtain(pos)) curtain->reload();
}

void TileAboveLayer::addMinecart(Minecart* minecart) {
    TileAboveMinecart* node = TileAboveMinecart::create(minecart);
    node->setAnchorPoint({0.5f, 0.5f});
    node->setPosition(
        minecart->getPos().getTilePosition(minecart->getWidth(), minecart->getHeight(), getContentSize().height));
    addChild(node);
    insertMinecart(node);
}

// A minecart lies behind the first one that reaches its top left tile or beyond, downwards and to the right.
void TileAboveLayer::insertMinecart(TileAboveMinecart* node) {
    TilePos start = node->getMinecart()->getPos();
    minecartNodes.set(start.getKey(), node);
    // With a minecart in the list that ends at (4, 4), a new one starting at (3, 3) goes right
    // before it. One starting at (5, 0) does not, as row 4 lies above row 5; if no other matches
    // either, it goes to the very front.
    auto inFront = std::ranges::find_if(minecartOrder, [start](const TileAboveMinecart* other) {
        TilePos end = other->getMinecart()->getEndPos();
        return end.row >= start.row && end.col >= start.col;
    });
    minecartOrder.insert(inFront, node);

    // An insertion shifts all that come after it, so the whole list is numbered afresh: 6, 7, 8
    // and so on.
    int zOrder = kFirstMinecartZOrder;
    for (TileAboveMinecart* each : minecartOrder) each->setZOrder(zOrder++);
}

TileAboveMinecart* TileAboveLayer::getCanCollectGoalMinecart(const Element* element) const {
    return element ? minecartNodes.get(tilePage->getCanCollectMinecartKey(element)) : nullptr;
}

void TileAboveLayer::completeMinecart(const Minecart* minecart) {
    // insertMinecart files the node under the key of its top left tile, so the minecart's own key
    // must be the same one.
    TileAboveMinecart* node = minecart ? minecartNodes.get(minecart->getKey()) : nullptr;
    if (!node) return;
    node->removeFromParent();
    // The list holds bare pointers. The node leaves it before the map gives up its reference, so
    // that no later renumbering meets a dead node.
    std::erase(minecartOrder, node);
    minecartNodes.erase(minecart->getKey());
}

bool TileAboveLayer::isUncovering() const {
    return std::ranges::any_of(minecartNodes, [](const auto& entry) { return entry.second->isLeaving(); }) ||
           std::ranges::any_of(curtainNodes, [](const auto& entry) { return entry.second->isOpening(); });
}

void TileAboveLayer::showWindAt(TilePos pos) {
    if (auto* wind = windNodes.get(pos.getKey())) wind->runWindAction();
}

void TileAboveLayer::runEnterRotateAction(TilePos pos) {
    if (auto* generator = generatorNodes.get(pos.getKey())) generator->runEnterRotateAction();
}
