#pragma once

#include "puzzle/model/kinds/ElementType.h"

#include <cstddef>

// A table by kind is an array whose rows name their `type`, in the order of ElementType. The first row, that of None,
// also answers for numbers that no kind has. Below the table stands the check that lets the compiler name a kind that
// has no row in it:
//
//     static_assert(ElementTable::isWhole<ElementTable::missingKind(kTable)>());
namespace ElementTable {

template <class Row> constexpr const Row& rowOf(const Row* table, ElementType type) {
    constexpr auto kRows = static_cast<std::size_t>(ElementType::End) + 1;
    const auto row = static_cast<std::size_t>(static_cast<int>(type)) + 1;
    return table[row < kRows ? row : 0];
}

template <class Row, std::size_t kRows> constexpr ElementType missingKind(const Row (&table)[kRows]) {
    int type = static_cast<int>(ElementType::None);
    for (const Row& row : table) {
        if (row.type != ElementType{type}) break;
        ++type;
    }
    return ElementType{type};
}

template <ElementType kMissing> constexpr bool isWhole() {
    static_assert(kMissing == ElementType::End, "this kind has no row, or not in its place");
    return true;
}

}
