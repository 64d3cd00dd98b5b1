/*
 * Reads a cart's area, optional goal and priority from text and writes them back in that order.
 */
#include "puzzle/model/config/MinecartCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

namespace {

constexpr int kUsualSize = 2;
constexpr std::size_t kFirstGoalPiece = 4;

}

MinecartCfg::MinecartCfg(std::string_view text) {
    TextParts parts(text, "_");
    area = TileArea::sized(posAt(parts, 0), lengthAt(parts, 2, kUsualSize), lengthAt(parts, 3, kUsualSize));
    std::size_t i = kFirstGoalPiece;
    // Goals come in pairs, and the piece left over is the priority. In "0_0_2_2_5_10_1" i goes
    // from 4 to 6: 5 and 10 make a goal, 1 is the priority.
    for (; i + 1 < parts.size(); i += 2) {
        if (!goalCfg) goalCfg = makeRef<CarGoalCfg>();
        goalCfg->add(kindAt<CarGoalID>(parts, i), parts.intAt(i + 1));
    }
    priority = parts.intAt(i);
}

std::string MinecartCfg::createCfgString() const {
    std::string text = pieces(getPos(), getWidth(), getHeight());
    if (goalCfg) {
        for (const auto& item : goalCfg->getItems()) text = pieces(text, item->getID(), item->getNum());
    }
    return piecesOrFirst(text, writeUnless(priority));
}
