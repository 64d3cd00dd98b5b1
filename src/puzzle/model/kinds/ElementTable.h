#pragma once

#include "puzzle/model/kinds/ElementType.h"

#include <cstddef>
#include <iterator>

// A table by kind is an array whose rows name their `type`, in the order of ElementType. The first row, that of None,
// also answers for numbers that no kind has.
namespace ElementTable {

template <class Row> constexpr const Row& rowOf(const Row* table, ElementType type) {
    constexpr auto kRows = static_cast<std::size_t>(ElementType::End) + 1;
    const auto row = static_cast<std::size_t>(static_cast<int>(type)) + 1;
    return table[row < kRows ? row : 0];
}

template <class Table> constexpr ElementType firstWithoutRow(const Table& table) {
    int type = static_cast<int>(ElementType::None);
    for (const auto& row : table) {
        if (row.type != ElementType{type}) break;
        ++type;
    }
    return ElementType{type};
}

template <ElementType kKind> consteval bool nothingLacks() {
    static_assert(kKind == ElementType::End, "this kind has no row, or not in its place");
    return true;
}

// For a static_assert below each table: the compiler names the kind that it lacks.
template <const auto& kTable> constexpr bool hasEveryKind = nothingLacks<firstWithoutRow(kTable)>();

}
