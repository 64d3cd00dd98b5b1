#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <string_view>

inline constexpr int kWeederDefaultCollectCount = 10;

// How much a weeder or a treasure holder collects, and its rank among its like. Written as "count_priority".
class ElementCollectCfg : public Ref {
public:
    ElementCollectCfg() = default;
    explicit ElementCollectCfg(std::string_view text);
    std::string createCfgString() const;

    int getCollectCount() const { return collectCount; }
    int getPriority() const { return priority; }
    bool isEmpty() const { return collectCount == kWeederDefaultCollectCount && priority == 0; }

private:
    int collectCount = kWeederDefaultCollectCount;
    int priority = 0;
};
