#pragma once

#include "data/player/rewards/RewardID.h"

#include <algorithm>
#include <array>
#include <string_view>
#include <utility>

// A table by kind of reward is an array whose rows name their `id`, in the order of RewardID. The first row, that of
// None, also answers for numbers that no kind has. Below the table stands the check that lets the compiler name a kind
// that has no row in it:
//
//     static_assert(RewardTable::isWhole<RewardTable::missingKind(kTable)>());
namespace RewardTable {

template <class Row, std::size_t kRows> constexpr const Row& rowOf(const Row (&table)[kRows], RewardID id) {
    const Row* row = std::ranges::find(table, id, &Row::id);
    return row == std::end(table) ? table[0] : *row;
}

// The numbers have gaps. A compiler writes one that has no name as "(RewardID)11".
template <RewardID kID> constexpr bool hasName() {
    return std::string_view(__PRETTY_FUNCTION__).find("(RewardID)") == std::string_view::npos;
}

template <int... kIDs> constexpr auto findNames(std::integer_sequence<int, kIDs...>) {
    return std::array{hasName<RewardID{kIDs}>()...};
}

template <class Row, std::size_t kRows> constexpr RewardID missingKind(const Row (&table)[kRows]) {
    constexpr auto kNamed = findNames(std::make_integer_sequence<int, static_cast<int>(RewardID::End)>());
    const Row* row = table;
    for (int id = 0; id < std::ssize(kNamed); ++id) {
        if (!kNamed[id]) continue;
        if (row == std::end(table) || row->id != RewardID{id}) return RewardID{id};
        ++row;
    }
    return RewardID::End;
}

template <RewardID kMissing> constexpr bool isWhole() {
    static_assert(kMissing == RewardID::End, "this kind has no row, or not in its place");
    return true;
}

}
