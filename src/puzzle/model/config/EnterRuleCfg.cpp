/*
 * Reads a rule from its dictionary, writes it back and tells what it can still bring. Fixed
 * elements leave the front of their list through popInitElement, special entries answer for their
 * own remaining number, and the weights decide the colours of gems. Weights are stored by their
 * position in kElementColors, so that order is part of the format. Equal weights for all colours
 * count as no preference and are not written.
 */
#include "puzzle/model/config/EnterRuleCfg.h"

#include "data/Amounts.h"
#include "data/config/ConfigRecord.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "puzzle/model/config/CfgText.h"
#include "puzzle/model/config/element/ElementCfg.h"

using namespace quarn2d;

namespace {

constexpr const char* kCfgKeyID = "1";
constexpr const char* kCfgKeyNormalElements = "2";
constexpr const char* kCfgKeySpecialElements = "3";
constexpr const char* kCfgKeyInitElements = "4";
constexpr const char* kCfgKeyShowMark = "5";

constexpr int kUsualWeight = 10;

template <class Part> void writeTexts(QNDictionary* rule, const char* key, const RefVector<Part>& parts) {
    if (parts.empty()) return;
    QNArray* texts = QNArray::create();
    for (const Part* part : parts) texts->add(QNString::create(part->createCfgString()));
    rule->set(texts, key);
}

}

EnterRuleCfg::EnterRuleCfg(const std::vector<ElementColor>& colors) {
    for (ElementColor color : colors) colorWeights.add(color, kUsualWeight);
}

EnterRuleCfg::EnterRuleCfg(const QNDictionary* dictionary) {
    // Null gives an empty rule with ID 0.
    if (!dictionary) return;
    ConfigRecord record(dictionary);
    if (const QNNumber* number = dictionary->tryToGetNumberValue(kCfgKeyID, false)) id = number->intValue();
    const QNArray* weights = record.array(kCfgKeyNormalElements);
    // A weight behind the sixth would bring gems of a colour that has no picture.
    for (int i = 0; weights && i < std::ssize(kElementColors); ++i) {
        // A missing weight leaves out its own colour only; the ones behind it keep their places.
        if (auto* weight = weights->tryToGetNumberValue(i, false))
            colorWeights.add(kElementColors[i], weight->intValue());
    }
    for (const std::string& text : ConfigRecord::textsOf(record.array(kCfgKeySpecialElements))) {
        specialElements.append(makeRef<EnterSpecialElementCfg>(text));
    }
    for (const std::string& text : ConfigRecord::textsOf(record.array(kCfgKeyInitElements))) {
        // These have no cell of their own yet; TilePage::createElementAt sets the position once
        // the element is made.
        initElements.append(makeRef<ElementCfg>(text, TilePos()));
    }
    // Has to come after the special elements are read, since the mark also needs one of them with
    // a chance above 0. Only the presence of the key counts, not its number.
    isShowSpecialMark = dictionary->tryToGetNumberValue(kCfgKeyShowMark, false) && canGenerateSpecialElementCfgInGame();
}

EnterRuleCfg::EnterRuleCfg(const EnterRuleCfg& other)
    : Ref(),
      id(other.id),
      colorWeights(other.colorWeights),
      initElements(other.initElements),
      isShowSpecialMark(other.isShowSpecialMark) {
    // Special entries are copied one by one, while the configs of the fixed elements are shared by
    // both lists. Whoever changes one of those has to copy it first, as popInitElement does.
    for (const auto& special : other.specialElements) specialElements.append(makeRef<EnterSpecialElementCfg>(*special));
}

EnterRuleCfg::~EnterRuleCfg() = default;

QNDictionary* EnterRuleCfg::createCfgDic() const {
    QNDictionary* rule = QNDictionary::create();
    rule->set(QNNumber::create(id), kCfgKeyID);
    if (favoursColors()) {
        QNArray* weights = QNArray::create();
        for (ElementColor color : kElementColors) weights->add(QNNumber::create(colorWeights.get(color)));
        rule->set(weights, kCfgKeyNormalElements);
    }
    writeTexts(rule, kCfgKeySpecialElements, specialElements);
    writeTexts(rule, kCfgKeyInitElements, initElements);
    if (isShowSpecialMark) rule->set(QNNumber::create(1), kCfgKeyShowMark);
    return rule;
}

bool EnterRuleCfg::isEmpty() const { return !favoursColors() && specialElements.empty() && initElements.empty(); }

bool EnterRuleCfg::isEqualForAllElementProbs() const {
    auto isLikeTheFirst = [this](const auto& entry) { return entry.second == colorWeights.begin()->second; };
    // Each colour needs a weight of its own: two colours at 10 each are not equal chances for all,
    // as the others have none. Without weights the sizes already differ, so begin() is not read.
    return colorWeights.size() == std::size(kElementColors) && std::ranges::all_of(colorWeights, isLikeTheFirst);
}

const EnterSpecialElementCfg* EnterRuleCfg::findSpecial(EnterSpecialElementType type) const {
    auto found = std::ranges::find(specialElements, type, &EnterSpecialElementCfg::getSpecialType);
    return found == specialElements.end() ? nullptr : found->get();
}

bool EnterRuleCfg::canGenerateSpecialElementCfgInGame() const {
    return std::ranges::any_of(specialElements, [](const auto& special) { return special->getProb() > 0; });
}

ElementCfg* EnterRuleCfg::popInitElement() {
    if (initElements.empty()) return nullptr;
    // Held here because removing it from the list may drop the last other reference.
    RefPtr<ElementCfg> element = initElements.front();
    initElements.removeAt(0);
    // The first single boxes shoot as often as those that come later.
    const EnterSpecialElementCfg* later = findSpecial(EnterSpecialElementType::SingleBox);
    if (element->isSingleBox() && later) {
        // The config may be shared with the rule this one was copied from, so the shoot count is
        // set on a copy.
        element = makeRef<ElementCfg>(*element);
        element->setShootCount(later->getShootCount());
    }
    return autoreleased(element);
}

int EnterRuleCfg::remainElement(ElementType type, BombType bomb) const {
    EnterSpecialElementType special = EnterSpecialElementCfg::getSpecialTypeOf(type, bomb);
    int byChance = special == EnterSpecialElementType::None ? 0 : remainSpecialElement(special);
    return cappedSum(remainInitElement(type, bomb), byChance);
}

bool EnterRuleCfg::canBring(ElementType type, int countOnPage) const {
    EnterSpecialElementType special = EnterSpecialElementCfg::getSpecialTypeOf(type, BombType::None);
    // A fixed element still to come is enough, however many are on the page; only the special
    // entries are asked about the count.
    return remainInitElement(type, BombType::None) > 0 || std::ranges::any_of(specialElements, [=](const auto& each) {
               return each->getSpecialType() == special && each->canBringMore(countOnPage);
           });
}

int EnterRuleCfg::remainInitElement(ElementType type, BombType bomb) const {
    return std::ranges::count_if(initElements, [&](const ElementCfg* element) {
        return type == ElementType::Bomb ? element->isBomb(bomb) : element->getType() == type;
    });
}

int EnterRuleCfg::remainSpecialElement(EnterSpecialElementType type) const {
    int sum = 0;
    // Asks all the entries, whereas findSpecial stops at the first one of a type.
    for (const auto& special : specialElements) sum = cappedSum(sum, special->remainSpecialElement(type));
    return sum;
}
