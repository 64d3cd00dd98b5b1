/*
 * Counts won levels towards the current gift and carries any surplus over to the next, until no
 * further gift is configured and the chain is finished.
 */
#include "data/offers/NewUserGift.h"

#include "data/config/DataConfig.h"
#include "data/offers/NewUserGiftCfg.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

SaveFile NewUserGift::getSaveFile() const {
    return {FileConfig::getNewUserGiftFilePath(), FileConfig::getNewUserGiftFilePathBackup()};
}

void NewUserGift::describe(SavedFields& fields) {
    fields.field("0", finished);
    fields.when(giftID > NewUserGiftItemCfg::kFirstID, "2", giftID, NewUserGiftItemCfg::kFirstID);
    fields.positive("1", levelNum);
}

void NewUserGift::completeLevel() {
    if (!finished) countUp(levelNum);
}

NewUserGiftItemCfg* NewUserGift::getCurrentGiftCfg() const {
    return DataConfig::sharedInstance()->getNewUserGiftConfig()->getGiftCfg(giftID);
}

int NewUserGift::getGiftNeedLevelNum() const {
    const NewUserGiftItemCfg* gift = getCurrentGiftCfg();
    return gift ? gift->getLevelNum() : 0;
}

float NewUserGift::percentOf(int levels) const {
    const int need = getGiftNeedLevelNum();
    // With 8 levels needed, 2 give 25 percent. A need of 0, as for an unconfigured gift, gives 100
    // and avoids a division by zero.
    return need > 0 && levels < need ? static_cast<float>(levels) / static_cast<float>(need) * 100 : 100;
}

bool NewUserGift::canClaimGift() const {
    const int need = getGiftNeedLevelNum();
    return need > 0 && levelNum >= need;
}

void NewUserGift::enterNextGift() {
    if (!canClaimGift()) return;
    // The need is looked up through giftID, so this must come before giftID moves on. With 7
    // levels won and 5 needed, 2 carry over.
    levelNum -= getGiftNeedLevelNum();
    synLevelNum();
    countUp(giftID);
    if (!getCurrentGiftCfg()) finished = true;
}
