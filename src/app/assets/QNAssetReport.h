#pragma once

#include "app/assets/QNAssetError.h"
#include "data/saves/SaveRoot.h"
#include "engine/base/RefVector.h"

namespace quarn2d {

class QNAssetInfo;

// Tells the analytics about packs that fail to download.
class QNAssetReport {
public:
    static bool isEnable();
    // Records the failure of a download, once.
    static void checkAssetLoadFailed(QNAssetInfo* info);
    static void reportRecords();
};

// The failures that have not been reported yet. A device that keeps failing sends one of them in five minutes.
class QNAssetReportData : public SaveRoot {
public:
    static QNAssetReportData* sharedInstance();

    void addLoadFailed(const QNAssetInfo* info);
    // Sends one when it is time, and saves.
    void reportRecords();

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    double lastReportDate = 0;
    RefVector<QNAssetError> errorRecords;
};

}
