/*
 * Keeps failed downloads in a saved list and sends them to the analytics one at a time.
 * checkAssetLoadFailed() filters a failure, marks the download as recorded, adds it to the list
 * and tries to send. Equal failures share one entry with a count. One call sends at most one
 * entry, so reportRecords() has to be called again later for the rest.
 */
#include "app/assets/QNAssetReport.h"

#include "app/analytics/FirebaseConfig.h"
#include "app/analytics/TAManager.h"
#include "app/assets/QNAssetInfo.h"
#include "data/DateUtil.h"
#include "data/Lists.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "engine/base/Shared.h"

namespace quarn2d {

namespace {

constexpr double kSecondsBetweenReports = 300;

bool hasFailedWithCode(const QNAssetInfo* info) {
    return info && info->getStatus() == QNAssetStatus::Failed && info->getErrorCode() != QNAssetErrorCode::None;
}

}

bool QNAssetReport::isEnable() { return FirebaseConfig::isAssetReportEnable(); }

void QNAssetReport::checkAssetLoadFailed(QNAssetInfo* info) {
    // A failure without a code leaves the flag unset, so a later update that brings one can still
    // be recorded.
    if (!hasFailedWithCode(info) || info->isReportCompleted() || !isEnable()) return;
    info->setIsReportCompleted(true);
    QNAssetReportData::sharedInstance()->addLoadFailed(info);
    reportRecords();
}

void QNAssetReport::reportRecords() { QNAssetReportData::sharedInstance()->reportRecords(); }

QNAssetReportData* QNAssetReportData::sharedInstance() { return shared<QNAssetReportData, &QNAssetReportData::load>(); }

void QNAssetReportData::addLoadFailed(const QNAssetInfo* info) {
    if (!hasFailedWithCode(info)) return;
    const auto failure = makeRef<QNAssetError>(info->getPackName(), info->getErrorCode());
    // The key joins pack and code, so code 7 twice for one pack gives one entry with count 2,
    // while code 21 gets its own.
    if (QNAssetError* known = firstWith(errorRecords, &QNAssetError::getKey, failure->getKey())) {
        known->countOneMore();
    } else {
        errorRecords.append(failure);
    }
    dataChanged();
}

void QNAssetReportData::reportRecords() {
    if (errorRecords.empty()) return;
    const double now = DateUtil::now();
    // Zero means that nothing has been sent yet. After exactly 300 seconds it still waits; after
    // 301 it sends.
    if (lastReportDate == 0 || now - lastReportDate > kSecondsBetweenReports) {
        // An entry without a count is dropped unsent and leaves the date alone, so the next one
        // needn't wait for it.
        if (errorRecords.front()->getNum() > 0) {
            TAManager::assetErrorReport(errorRecords.front());
            lastReportDate = now;
        }
        // Comes after the report, which still needs the entry.
        errorRecords.removeAt(0);
        dataChanged();
    }
    // Also runs when it is too early to send, which keeps a failure that was just added.
    save();
}

SaveFile QNAssetReportData::getSaveFile() const { return {FileConfig::getAssetReportFilePath()}; }

void QNAssetReportData::describe(SavedFields& fields) {
    fields.field("0", lastReportDate);
    fields.list("1", errorRecords);
}

}
