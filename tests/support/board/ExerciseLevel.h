/*
 * Builds each tile page of a level config without a scene and calls the page's methods in turn,
 * first tile by tile and then for the page as a whole. The results are thrown away, so only a
 * crash, an exception or an endless loop can fail the test. All pages share one goal.
 */
#pragma once

#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/config/TilePageCfg.h"
#include "puzzle/model/play/Goal.h"

// Asks and does with a level's pages what a play would, for tests that only want to see nothing crash or hang.
inline void exerciseLevel(const LevelCfg& level) {
    Goal goal(level.getGoalCfg());
    for (const TilePageCfg* cfg : level.getTilePages()) {
        TilePage page(cfg, &level);
        RefVector<EnterRuleCfg> rules;
        // Each page gets copies of the enter rules, so no page works on the config's own rule
        // objects.
        for (const EnterRuleCfg* rule : level.getEnterRules()) rules.append(makeRef<EnterRuleCfg>(*rule));
        page.initAllEnterRule(rules);
        for (const auto& [key, tile] : page.getTiles()) {
            TilePos pos = tile->getTilePos();
            if (Element* element = page.getElementAt(pos)) {
                // The goal is handed a copy because the calls below still work on the element
                // itself.
                goal.collectItem(element->createCopy());
                page.minecartCollect(element);
                page.getCanCollectWeeder(element);
                page.getTreasureElement(element);
                element->clearLevel();
            }
            page.setElement(page.createElementAt(tile));
            page.lockAllBowKnot(pos);
            page.getTileCoverDisplacementAt(pos);
            page.isMinecartUpEdge(pos);
            page.hasWallBetween(pos, pos.step(TileDirection::DownLeft));
            if (page.isTileUnderCanCollected(pos)) page.clearAllTileUnderAt(pos);
            page.clearCurtain(tile->getTileCurtain());
            page.clearCurtainSpecial(tile->getTileCurtain());
        }
        page.conveyorElements();
        page.checkInitRepair();
        while (!page.isLastCheckPoint()) page.nextCheckPoint();
        page.getSurroundingCoef();
        page.checkMovable();
    }
}
