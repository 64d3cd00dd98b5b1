/*
 * Turns arrays of "id,count" texts into counted items and back, for level goals and cart goals
 * alike, keeping their order and leaving entries with the same id separate.
 */
#include "puzzle/model/config/GoalCfg.h"

#include "data/config/ConfigRecord.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNString.h"
#include "puzzle/model/config/CfgText.h"

using namespace quarn2d;

template <class ID> CountListCfg<ID>::CountListCfg(const QNArray* texts) {
    for (const std::string& text : ConfigRecord::textsOf(texts)) {
        TextParts parts(text, ",");
        if (parts.size() > 0) add(CfgText::kindAt<ID>(parts, 0), parts.intAt(1));
    }
}

template <class ID> QNArray* CountListCfg<ID>::createCfgArray() const {
    QNArray* texts = QNArray::create();
    for (const auto& item : items) {
        texts->add(QNString::create(CfgText::write(item->getID()) + "," + CfgText::write(item->getNum())));
    }
    return texts;
}

template <class ID> bool CountListCfg<ID>::contains(ID id) const {
    return std::ranges::find(items, id, &CountCfg<ID>::getID) != items.end();
}

// The members are defined in this source, so an ID type without its line here would fail to link
// wherever they are called.
template class CountListCfg<GoalID>;
template class CountListCfg<CarGoalID>;
