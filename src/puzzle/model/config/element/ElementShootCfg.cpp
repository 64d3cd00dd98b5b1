/*
 * Reads and writes a shoot count followed by target cells. Which count is usual, and so is not
 * written, depends on the element.
 */
#include "puzzle/model/config/element/ElementShootCfg.h"

#include "puzzle/model/config/CfgText.h"

using namespace CfgText;

namespace {

int usualShootCount(ElementType type, ElementStage stage) {
    if (type == ElementType::Gift) return kGiftDefaultShootCount;
    if (type != ElementType::Pinata) return kGeneratorDefaultShootCount;
    // The stage matters for pinatas alone: 3 for the loose one, 4 for any other stage.
    return stage == ElementStage::Pinata ? kPinataDefaultShootCount2 : kPinataDefaultShootCount1;
}

}

ElementShootCfg::ElementShootCfg(std::string_view text) {
    TextParts parts(text, "_");
    shootCount = parts.intAt(0, kGeneratorDefaultShootCount);
    // Part 0 is the count, so cells start at part 1: "4_2_5" means four shots and the cell in row
    // 2, column 5.
    alltargetPos = positionsFrom(parts, 1);
}

std::string ElementShootCfg::createCfgString(ElementType type, ElementStage stage) const {
    return piecesOrFirst(writeUnless(shootCount, usualShootCount(type, stage)), alltargetPos);
}
