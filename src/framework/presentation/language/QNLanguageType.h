/*
 * Numbers the languages upwards from None, which is 0, so a new one in the middle shifts all those
 * behind it.
 */
#pragma once

#include <cstdint>

namespace quarn2d {

enum class QNLanguageType : std::int32_t {
    None,
    English,
    SimplifiedChinese,
    TraditionalChinese,
    French,
    Italian,
    German,
    Spanish,
    Dutch,
    Russian,
    Korean,
    Japanese,
    Hungarian,
    Portuguese,
    Arabic,
    Norwegian,
    Polish,
    Turkish,
    Ukrainian,
    Romanian,
    Bulgarian,
    Thai,
    Vietnamese,
    Indonesian,
    Hindi,
};

}
