#pragma once

#include "data/player/Prop.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/elements/ElementNodeFactory.h"
#include "tests/support/board/BoardAtRest.h"
#include "tests/support/board/LevelTest.h"

// Clears on small boards that nothing refills.
class ClearTest : public LevelTest {
protected:
    // A bomb in a corner of its own keeps the board from being reshuffled, and a goal out of reach the play from
    // ending.
    void open(std::string board, LevelRules rules = {}) {
        rules.goals.push_back("6,999");
        bot.open(closedBoard(board + "\n#\n# # # # # # # # # # *", rules));
        spareCell = tiles()->getBounds().last;
    }

    void putGem(TilePos cell, ElementColor color) {
        Element* gem = ElementFactory::createElement(ElementType::Normal, cell);
        gem->setColor(color);
        put(gem);
    }

    void put(Element* element) {
        ElementLayer* views = page()->getElementLayer();
        ElementNode* view = ElementNodeFactory::createElement(element);
        view->setAnchorPoint({0.5f, 0.5f});
        view->setPosition(element->getTilePos().getTilePosition(views->getContentSize().height));
        views->addChild(view);
        views->setElementNode(view);
        tiles()->setElement(element);
    }

    // Three gems appear on free cells, from this one to the right, and match.
    void startMatch(TilePos first, ElementColor color = ElementColor::Red) {
        for (TilePos cell : TileArea::sized(first, 3, 1)) putGem(cell, color);
        page()->checkMatchingByRepaired(viewAt(first));
    }

    void match(TilePos first, ElementColor color = ElementColor::Red) {
        startMatch(first, color);
        rest();
    }

    // The hit of a blast, which lands after so many seconds.
    void blast(TilePos cell, float wait = 0) {
        MatchingGroup* group = MatchingGroup::create();
        at(cell)->isBomb() ? group->addExplodingElement(viewAt(cell), MatchType::Explosion)
                           : group->addMatchingElement(viewAt(cell), MatchType::Explosion);
        at(cell)->getMatchInfo()->setMatchDelayTime(wait);
        page()->getClearController()->clear(group);
    }

    void hammer(TilePos cell) {
        ASSERT_TRUE(bot.useHammer(PropID::Hammer, cell));
        rest();
    }

    void rest() {
        until([this] {
            if (spareCell && !at(*spareCell))
                put(ElementFactory::createElement(makeValue<ElementCfg>("1_4", *spareCell)));
            return bot.isStill();
        });
        awaitRest(*this, bot);
        EXPECT_EQ(faultsAtRest(page()), std::vector<std::string>());
    }

    Element* at(TilePos cell) const { return tiles()->getElementAt(cell); }
    int count(ElementType type) const { return static_cast<int>(tiles()->getAllElement(type).size()); }

private:
    // A blast may take the bomb there, and it is put back.
    std::optional<TilePos> spareCell;
};
