#pragma once

#include "data/offers/holiday/HolidaySaleRewardsCfg.h"

// The contents of the packs that change with the holiday. Its file is read when they are first asked for.
class HolidaySaleCfg : public Ref {
public:
    HolidaySaleRewardsCfg* getHolidaySaleRewardsCfg(HolidaySaleType type);

private:
    void parseRewardCfgs();

    RefMap<HolidaySaleType, HolidaySaleRewardsCfg> holidays;
};
