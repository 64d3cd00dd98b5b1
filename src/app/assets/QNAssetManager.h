#pragma once

#include "app/assets/QNAssetInfo.h"
#include "engine/base/RefMap.h"

#include <string>

namespace quarn2d {

// Has the Java layer download packs, and keeps what it reports about each.
class QNAssetManager {
public:
    static QNAssetManager* sharedInstance();

    // The same object for everybody who asks; null for an empty name.
    QNAssetInfo* getAssetInfo(const std::string& packName);
    // Asks the Java layer, and notes the folder of a pack that is there.
    bool isAssetPackReady(QNAssetInfo* info);
    // A download that is under way only changes its silence.
    void load(QNAssetInfo* info, bool silent);
    void tryToShowConfirmationDialog();

private:
    RefMap<std::string, QNAssetInfo> infos;
};

}
