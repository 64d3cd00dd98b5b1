#pragma once

#include "data/config/ConfigRecord.h"

// One line of a story dialogue.
class DialogStepCfg : public Ref {
public:
    static constexpr int kDefaultFeeling = 1;

    explicit DialogStepCfg(ConfigRecord record)
        : id(record.integer("ID")), feeling(record ? record.integer("GF") : kDefaultFeeling) {}

    int getID() const { return id; }
    // The number of the girl's portrait.
    int getGirlFeeling() const { return feeling; }

private:
    int id;
    int feeling;
};
