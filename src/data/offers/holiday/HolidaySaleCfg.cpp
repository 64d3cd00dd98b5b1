/*
 * Looks up the packs of a holiday in a map that it fills from a configuration file.
 */
#include "data/offers/holiday/HolidaySaleCfg.h"

#include "data/config/ConfigFile.h"

HolidaySaleRewardsCfg* HolidaySaleCfg::getHolidaySaleRewardsCfg(HolidaySaleType type) {
    // An empty map counts as not yet read.
    if (holidays.empty()) parseRewardCfgs();
    return holidays.get(type);
}

void HolidaySaleCfg::parseRewardCfgs() {
    const quarn2d::QNArray* file = ConfigFile::readArray("Config/HolidaySale/HolidaySaleCfg.bin");
    holidays = ConfigRecord::byKey<HolidaySaleRewardsCfg>(ConfigRecord::recordsOf(file),
                                                          &HolidaySaleRewardsCfg::getHolidayType);
}
