/*
 * Converts a collect count and a priority to and from text. A count of 10 is not written, because
 * a missing first part reads as 10.
 */
#include "puzzle/model/config/element/ElementCollectCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

ElementCollectCfg::ElementCollectCfg(std::string_view text) {
    TextParts parts(text, "_");
    collectCount = parts.intAt(0, kWeederDefaultCollectCount);
    priority = parts.intAt(1);
}

std::string ElementCollectCfg::createCfgString() const {
    return piecesOrFirst(writeUnless(collectCount, kWeederDefaultCollectCount), writeUnless(priority));
}
