#pragma once

#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementNodeFactory.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "puzzle/view/tiles/TileBGLayer.h"
#include "tests/support/board/LevelTest.h"
#include "ui/util/Fitted.h"

#include <algorithm>

// The three layers of a board in the running game, without a page that would play on them.
class BoardViewTest : public LevelTest {
protected:
    void SetUp() override;
    void TearDown() override;

    void lay(std::string_view board, const LevelRules& rules = {});
    template <class View = ElementNode> View* at(TilePos cell) const {
        return dynamic_cast<View*>(elements->getElementAt(cell));
    }

    // The visible frames, by their names without folder and ending, and the animations that play below a node, in the
    // order of drawing and with blanks between.
    static std::string looks(Node* node);

    // From now on its files are damaged.
    void loseSkeleton(UISpineFileID file);

    RefPtr<TilePage> model;
    RefPtr<TileBGLayer> ground;
    RefPtr<ElementLayer> elements;
    RefPtr<TileAboveLayer> overlays;

private:
    RefPtr<LevelCfg> level;
    RefPtr<Node> stage;
};
