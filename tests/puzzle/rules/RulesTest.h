/*
 * Builds a tile page from a text board, runs bomb rules on it and turns their results back into
 * text that can be compared with a picture. Everything works on the page in the shared layer, so
 * lay has to come first. Each further call of lay replaces that page, and nodes, elements and
 * match info must then be fetched anew.
 */
#pragma once

#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/rules/MatchMatrixBomb.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "tests/support/Game.h"
#include "tests/support/board/TextBoard.h"

// A page that nobody plays, so that a board stays as it was written until a rule is asked about it.
class RulesTest : public GameTest {
protected:
    static constexpr float kExactly = 1e-4f;

    void SetUp() override { start(); }
    // The page is let go before the resources that were loaded for its level.
    void TearDown() override {
        layer = nullptr;
        GameResLoader::sharedInstance()->unloadResources();
    }

    void lay(std::string_view board, const LevelRules& rules = {}) {
        GameData* play = GameData::create(textLevel(board, rules).get(), nullptr);
        // Resources depend on the level and have to be loaded before the layer is created from it.
        GameResLoader::sharedInstance()->loadResources(play->getLevel());
        layer = TilePageLayer::create(play, play->currentTilePage(), AnimationLayer::create());
    }

    TilePage& page() const { return *layer->getTilePage(); }
    ElementNode* view(TilePos pos) const { return layer->getElementLayer()->getElementAt(pos); }
    Element* element(TilePos pos) const { return page().getElementAt(pos); }
    // The cell must hold an element, as nothing here checks for null. What a rule has decided can
    // be read after its checkMatching has run.
    MatchInfo& info(TilePos pos) const { return *element(pos)->getMatchInfo(); }

    MatchingGroup* tapBomb(TilePos pos) const { return MatchMatrixBomb(view(pos), nullptr).checkMatching(layer); }
    // The order matters: the blast is centred on the moved bomb. Two plain gems give null.
    MatchingGroup* pair(TilePos moved, TilePos other) const {
        return MatchMatrixBomb(view(moved), view(other)).checkMatching(layer);
    }

    // x cleared, ! goes off next, ~ pushed, g grass, h bush, c the first cell of a curtain; a gem that becomes a bomb
    // has that bomb's sign.
    std::string hitsOf(const MatchingGroup* group) const {
        // Later loops overwrite earlier ones, so their order is the order of importance: a push
        // gives way to any hit, and a matched element covers all else in its cell.
        std::map<int, char> signs;
        if (group) {
            for (ElementNode* node : group->getBlastedElements()) signs[node->getTilePos().getKey()] = '~';
            for (auto& hit : group->getNoElementGrass()) signs[hit.pos.getKey()] = 'g';
            for (auto& hit : group->getNoElementBush()) signs[hit.pos.getKey()] = 'h';
            for (auto& hit : group->getMatchedCurtains()) signs[hit.tileCurtain->getStartPos().getKey()] = 'c';
            for (ElementNode* node : group->getExplodingElements()) signs[node->getTilePos().getKey()] = '!';
            for (ElementNode* node : group->getMatchedElements()) {
                int bomb = static_cast<int>(node->getElement()->getMatchInfo()->getCombineBomb());
                // The value -1 stands for no bomb and gives `x`, and 5 gives `%`; the string has
                // no sign for anything beyond that.
                signs[node->getTilePos().getKey()] = "x?>-|*%"[bomb + 1];
            }
        }
        std::string text;
        for (TilePos pos : page().getBounds()) {
            // A row starts with its line break, so the text starts with one too. Cells without a
            // sign get a dot.
            text += {pos.col == 0 ? '\n' : ' ', signs.try_emplace(pos.getKey(), '.').first->second};
        }
        return text;
    }

    // Each as its cell and side.
    static std::multiset<std::string> wallsOf(const MatchingGroup* group) {
        const std::map<TileDirection, std::string> sides = {{TileDirection::Up, " up"},
                                                            {TileDirection::Down, " down"},
                                                            {TileDirection::Left, " left"},
                                                            {TileDirection::Right, " right"}};
        // A multiset keeps a wall that was hit twice as two entries, so a double hit shows in a
        // comparison.
        std::multiset<std::string> walls;
        for (auto& hit : group->getMatchedTileWall()) walls.insert(hit.pos.getPosString() + sides.at(hit.direction));
        return walls;
    }

    // A board of red gems with a few other words.
    static std::string gems(int rows, int cols, const std::map<std::pair<int, int>, std::string>& others = {}) {
        std::string board;
        // The area takes its width first, while this method takes rows first.
        for (TilePos pos : TileArea::sized({}, cols, rows)) {
            board += pos.col == 0 ? '\n' : ' ';
            board += others.contains({pos.row, pos.col}) ? others.at({pos.row, pos.col}) : "r";
        }
        return board;
    }

    RefPtr<TilePageLayer> layer;
};
