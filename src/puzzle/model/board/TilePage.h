#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "puzzle/model/board/TileArea.h"
#include "puzzle/model/board/TileData.h"
#include "puzzle/model/elements/Element.h"

#include <optional>
#include <vector>

class ElementWeeder;
class LevelCfg;
class MatchHintGroup;
class Minecart;
class TilePageCfg;

// One page of a level in play: its tiles, the elements that stand on them and the minecarts above. Only the current
// window, at most one screen of cells, takes part in the game. Whatever is asked about a cell without a tile, or
// without the layer in question, answers null or false and changes nothing.
//
// The operations stand in one source file for each of the paragraphs below.
class TilePage : public Ref {
public:
    // The key that stands for no collector.
    static constexpr int kNoKey = -1;
    // How often a new board without a move is laid out again.
    static constexpr int kInitElementTryChangeNum = 200;
    // A reshuffle tries so many arrangements with each of so many colourings.
    static constexpr int kRefreshTryChangeNum = 180;
    static constexpr int kRefreshTryChangeColorNum = 12;

    // Lays out the elements so that no match stands and a move exists, as far as the level leaves that to chance.
    TilePage(const TilePageCfg* cfg, const LevelCfg* levelCfg);
    ~TilePage() override;

    const TilePageCfg* getTilePageCfg() const { return tilePageCfg; }
    // The smallest area that holds all tiles.
    TileArea getBounds() const { return bounds; }
    int getRowBegin() const { return bounds.first.row; }
    int getRowEnd() const { return bounds.last.row; }
    int getColBegin() const { return bounds.first.col; }
    int getColEnd() const { return bounds.last.col; }
    int totalRowNum() const { return bounds.height(); }
    int totalColNum() const { return bounds.width(); }
    bool isTileInPageRange(TilePos pos) const { return bounds.contains(pos); }
    // Where the page lies among those of its level.
    int getPosRow() const;
    int getPosCol() const;
    bool isEmpty() const { return tiles.empty(); }
    bool isShowGravityWind() const;

    // By TilePos::getKey. Elements and minecarts stand under the key of every cell that they cover.
    const RefMap<int, TileData>& getTiles() const { return tiles; }
    const RefMap<int, Element>& getElements() const { return elements; }
    const RefMap<int, Minecart>& getMinecarts() const { return minecarts; }
    TileData* getTileAt(TilePos pos) const { return bounds.contains(pos) ? tiles.get(pos.getKey()) : nullptr; }
    Element* getElementAt(TilePos pos) const { return bounds.contains(pos) ? elements.get(pos.getKey()) : nullptr; }
    TileWall* getTileWallAt(TilePos pos) const;
    TileLink* getTileLinkAt(TilePos pos) const;
    TileCover* getTileCoverAt(TilePos pos) const;
    TileAbove* getTileAboveAt(TilePos pos) const;
    TileUnder* getTileUnderAt(TilePos pos) const;
    TileUnion* getTileUnion(TilePos pos) const;
    TileCurtain* getTileCurtain(TilePos pos) const;
    std::optional<TilePos> getStartPosByTileUnderAt(TilePos pos) const;
    // A tile that no bush, curtain or minecart hides.
    bool isTileMatchable(TilePos pos) const;
    bool isTileMatchableDisplay(TilePos pos) const;
    // Under one that is not yet shown full.
    bool isUnderMinecart(TilePos pos) const;
    bool isUnderCurtain(TilePos pos) const;
    bool isUnderCurtainDisplay(TilePos pos) const;
    bool isUnderBush(TilePos pos) const;
    bool isUnderBushDisplay(TilePos pos) const;
    // These two hold for a cell without a tile as well.
    bool isTileFallable(TilePos pos) const { return !isUnderMinecart(pos) && !isUnderCurtain(pos); }
    bool canClearWallUnder(TilePos pos) const { return !isUnderBushDisplay(pos) && isTileFallable(pos); }
    bool isExitTile(TilePos pos) const;
    bool isNormalElement(TilePos pos) const;
    bool isUnlockElement(TilePos pos) const;

    // TilePageElements.cpp. An element is put at its own position, in the place of whatever stood there.
    void setElement(Element* element);
    // Frees the element's cells, unless it is out of its tile.
    void removeElement(Element* element);
    void exchangeElement(Element* first, Element* second);
    void moveElement(Element* element, const TileData* tile);
    // Here and in the window's lists, an element comes once for each cell that it covers.
    RefVector<Element> getAllElement(ElementType type) const;
    std::vector<TilePos> getAllElementPos(ElementType type) const;
    std::vector<TilePos> getAllPinataCandyPos() const;
    int getBombCount(BombType type) const;
    RefVector<Element> getAllUnlockBomb(BombType type) const;
    // The bombs in the current window that a tap sets off.
    std::vector<TilePos> getTappableBombs() const;
    // Whether a rainbow would find something to clear.
    bool hasNormalElement() const;

    // TilePageSupply.cpp. New elements are autoreleased and not yet on the page; only entry tiles bring any.
    void initAllEnterRule(const RefVector<EnterRuleCfg>& rules);
    Element* createElementAt(const TileData* tile);
    // Once the goal is met, only plain gems come.
    Element* createElementAtWhenSuccess(const TileData* tile) const;
    int getSpecialElementNumInPage(EnterSpecialElementType type) const;
    // Whether an element of the type may come there next. Those on the page may leave no room for it.
    bool canBring(const TileData* tile, ElementType type) const;
    // What a treasure holds; null when it holds nothing.
    Element* getTreasureElement(const Element* treasure) const;
    // ElementColor::None stands for any colour of the level.
    void coloringJamJar(Element* jar, ElementColor color) const;
    void randomDrinkMachineColor(Element* machine) const;
    ElementColor randomDefaultEnterRuleElementColor() const;

    // TilePageShuffle.cpp. Searches for moves in the window, or between other corners, and keeps the result.
    void checkMovable(std::optional<TilePos> first = {}, std::optional<TilePos> last = {});
    // Null until a search, and after clearHints; empty when the search found no move.
    MatchHintGroup* getMatchHints() const { return matchHints; }
    bool hasMatchHints() const;
    void clearHints();
    // The elements of all lines of three and squares that stand in the area, by key. `hasFixedMatch` is set when the
    // level itself gave one of them all its colours.
    RefMap<int, Element> getMatchingElements(TileArea area, bool onlyRandomColors, bool& hasFixedMatch) const;
    // Whether the refill has still something to bring into the window.
    bool checkInitRepair() const;
    // Shuffles the window's loose gems, and tells whether there is a move afterwards.
    bool refreshElements();

    // TilePageLayers.cpp. These lower what is shown, and the real level with it where the rules have not done so yet;
    // the special ones take a layer away at once.
    void clearTileCoverAt(TilePos pos);
    void clearTileCoverSpecialAt(TilePos pos);
    void clearTileAboveAt(TilePos pos);
    void clearTileAboveSpecialAt(TilePos pos);
    void clearTileLinkAt(TilePos pos);
    bool canTileSpreadCover(TilePos pos) const;
    // True when the cover has changed.
    bool spreadWaterTo(TilePos pos);
    bool spreadCarpetTo(TilePos pos);
    bool spreadFlowerTo(TilePos pos);
    bool hasWaterAt(TilePos pos) const;
    bool hasCarpetAt(TilePos pos) const;
    bool hasFlowerAt(TilePos pos) const;
    // Moves all belts one step; true when they carried something.
    bool conveyorElements();
    // Every tile of a curtain has a record of its own; these change all of them. The curtain loses its far tile.
    bool clearCurtain(const TileCurtain* curtain);
    void clearCurtainDisplay(const TileCurtain* curtain);
    // Takes all of it away, and tells how many tiles that were.
    int clearCurtainSpecial(const TileCurtain* curtain);
    // Whether nothing that hits take away is shown any more on the statue under this cell.
    bool isTileUnderCanCollected(TilePos pos) const;
    void clearAllTileUnderAt(TilePos pos);

    // TilePageNeighbours.cpp. The turn that makes "up" point the way of a swap.
    static RotateAngle getRotateAngle(ExchangeDirection direction);
    // Diagonal neighbours are apart when both ways round the corner are walled.
    bool hasWallBetween(TilePos a, TilePos b) const;
    bool hasCanClearWallBetween(TilePos a, TilePos b) const;
    // Only the tile's own walls, not those that its neighbours turn towards it.
    bool hasWall(TilePos pos, TileDirection side) const;
    bool hasWallUp(TilePos pos) const { return hasWall(pos, TileDirection::Up); }
    bool hasWallDown(TilePos pos) const { return hasWall(pos, TileDirection::Down); }
    bool hasWallLeft(TilePos pos) const { return hasWall(pos, TileDirection::Left); }
    bool hasWallRight(TilePos pos) const { return hasWall(pos, TileDirection::Right); }
    // The neighbours whose lines lead to this cell.
    std::vector<TilePos> getPreBowKnotLinePos(TilePos pos) const;
    bool hasBowKnotLineBetween(TilePos a, TilePos b) const;
    // Sets the bow knot and all that are tied to it clearing.
    void lockAllBowKnot(TilePos pos);
    // The edges at which falling elements reach a minecart and would leave it.
    bool isMinecartUpEdge(TilePos pos) const;
    bool isMinecartDownEdge(TilePos pos) const;
    // The way a belt runs through the cell, in tiles and with y upwards.
    Vec2 getTileCoverDisplacementAt(TilePos pos) const;

    // TilePageWindow.cpp. A check point is the top left corner of a window.
    TileArea getCurrentWindow() const { return window; }
    int getCurrentRowBegin() const { return window.first.row; }
    int getCurrentRowEnd() const { return window.last.row; }
    int getCurrentColBegin() const { return window.first.col; }
    int getCurrentColEnd() const { return window.last.col; }
    bool isTileActive(TilePos pos) const { return window.contains(pos); }
    // Outside the window, or hidden by a minecart or a curtain.
    bool isTilePosNotDisplay(TilePos pos) const;
    const std::vector<TilePos>& getCheckPoints() const;
    int getTotalCheckPointCount() const { return static_cast<int>(getCheckPoints().size()); }
    std::optional<TilePos> getCheckPointByIndex(int index) const;
    int getCurrentCheckPointIndex() const { return currentCheckPointIndex; }
    void nextCheckPoint();
    bool isLastCheckPoint() const { return currentCheckPointIndex >= getTotalCheckPointCount() - 1; }
    // Whether the page is played without scrolling.
    bool isOnlyOneCheckPoint() const;
    // These two reach one row and one column further than the windows do.
    bool isInNextCheckPoint(TilePos pos) const;
    bool isInRemainCheckPoint(TilePos pos) const;
    // These two tell exactly what can be played there.
    bool isInNextWindow(TilePos pos) const;
    bool isInRemainWindow(TilePos pos) const;
    bool hasElementInFromCheckPoint(int firstIndex, ElementType type) const;
    bool hasElementInRemainCheckPoint(ElementType type) const;
    bool hasElementInAllCheckPoint(ElementType type) const { return hasElementInFromCheckPoint(0, type); }
    // Those that count for the check point's goal; the second leaves out what later windows will show too.
    RefVector<Element> getAllElementInCurrentCheckPoint(ElementType type) const;
    RefVector<Element> getAllElementOnlyInCurrentCheckPoint(ElementType type) const;
    // The sides on which elements stand within two cells of the window.
    enum Surrounding { kElementsRight = 1, kElementsLeft = 2, kElementsBelow = 4, kElementsAbove = 8 };
    int getSurroundingCoef() const;
    RefVector<TileData> getWindStartTiles() const;

    // TilePageCollectors.cpp. Among those on the page that want an element, the highest priority wins, then the lowest
    // key. Minecarts and treasure boxes in the window come first for gems, and when it has too little for them.
    Minecart* getMinecart(TilePos pos) const { return minecarts.get(pos.getKey()); }
    bool isMinecartCanCollect(const Element* element) const;
    // Whether one elsewhere wants the element, and will not find enough of its kind when its window comes.
    bool isMinecartShortOf(const Element* element) const;
    int getCanCollectMinecartKey(const Element* element) const;
    Minecart* getCanCollectMinecart(const Element* element) const;
    // Counts the element into the chosen minecart, and gives that one's key.
    int minecartCollect(const Element* element);
    void completeMinecart(const Minecart* minecart);
    bool isWeederCanCollect(const Element* element) const;
    int getCanCollectWeederKey(const Element* element) const;
    ElementWeeder* getCanCollectWeeder(const Element* element) const;
    bool isTreasureCanCollect(const Element* element) const;
    bool isTreasureShortOf(const Element* element) const;
    // Whether those in the window want more than there is in it.
    bool isTreasureScarce(const Element* element) const;
    int getCanCollectTreasureKey(const Element* element) const;
    ElementWeeder* getCanCollectTreasure(const Element* element) const;
    bool isAllLanternCleared(ElementColor color) const;

private:
    void initTiles();
    void initElements();
    void initMinecarts();
    void checkInitElements();
    // Gives new colours to the gems of standing matches, where the level lets it; false when a match stays.
    bool recolorStandingMatches();
    bool checkRefreshElements(RefVector<Element>& gems, const std::vector<TilePos>& cells);
    void completeGemOrBomb(Element* element) const;
    void completeRandomParts(Element* element) const;
    ElementColor randomEnterColor(const TileGenerator* generator) const;
    void registerElement(int key, Element* element);
    void unregisterElement(int key);
    void moveWindowTo(TilePos corner);
    bool spreadCoverTo(TilePos pos, TileCoverType type, bool (TileCover::*spread)());

    RefPtr<const TilePageCfg> tilePageCfg;
    RefPtr<const LevelCfg> levelCfg;
    TileArea bounds;
    TileArea window;
    int currentCheckPointIndex = 0;
    RefMap<int, TileData> tiles;
    RefMap<int, Element> elements;
    RefMap<int, Minecart> minecarts;
    RefMap<int, ElementWeeder> weeders;
    RefMap<int, ElementWeeder> treasures;
    RefPtr<MatchHintGroup> matchHints;
    // Every bomb that was ever set. The match records of bombs hold each other, so the page parts them when it goes.
    RefVector<Element> bombs;
};
