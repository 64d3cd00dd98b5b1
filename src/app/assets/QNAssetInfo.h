#pragma once

#include "app/assets/QNAssetStatus.h"
#include "engine/base/RefPtr.h"
#include "framework/presentation/resources/QNAssetPack.h"

#include <cstdint>
#include <string>

namespace quarn2d {

enum class QNAssetType { None = 0, Installed = 1, OnDemand = 2 };

// A pack and the state of its download. There is one for each name, and no event when it changes: its users look.
class QNAssetInfo : public QNAssetPack {
public:
    explicit QNAssetInfo(std::string packName) : packName(std::move(packName)) {}

    const std::string& getPackName() const { return packName; }
    bool isSameAsset(const QNAssetInfo* other) const { return other && other->packName == packName; }
    QNAssetType getType() const { return type; }
    void setType(QNAssetType value) { type = value; }

    QNAssetStatus getStatus() const { return status; }
    void setStatus(QNAssetStatus value) { status = value; }
    bool isReady() const { return status == QNAssetStatus::Ready; }
    bool isUnderWay() const { return status >= QNAssetStatus::Requested && status <= QNAssetStatus::Transferring; }
    QNAssetErrorCode getErrorCode() const { return errorCode; }
    void setErrorCode(QNAssetErrorCode value) { errorCode = value; }

    std::int64_t getTotalBytes() const { return totalBytes; }
    void setTotalBytes(std::int64_t bytes) { totalBytes = bytes; }
    std::int64_t getBytesDownloaded() const { return bytesDownloaded; }
    void setBytesDownloaded(std::int64_t bytes) { bytesDownloaded = bytes; }
    double getTotalMBSize() const { return static_cast<double>(totalBytes) / kBytesPerMB; }
    double getMBDownloaded() const { return static_cast<double>(bytesDownloaded) / kBytesPerMB; }
    // From 0 to 1.
    double getDownloadedPercent() const { return totalBytes > 0 ? getMBDownloaded() / getTotalMBSize() : 0; }

    // Whether it loads in the background, with nobody watching.
    bool isSilenceMode() const { return silenceMode; }
    void setIsSilenceMode(bool silent) { silenceMode = silent; }
    // Whatever the one who asked for the download needs afterwards, such as the room.
    Ref* getUserData() const { return userData; }
    void setUserData(Ref* object) { userData = object; }
    // Whether the failure of this download has been recorded.
    bool isReportCompleted() const { return reportCompleted; }
    void setIsReportCompleted(bool completed) { reportCompleted = completed; }

private:
    static constexpr double kBytesPerMB = 1024 * 1024;

    std::string packName;
    QNAssetType type = QNAssetType::None;
    QNAssetStatus status = QNAssetStatus::NotRequested;
    QNAssetErrorCode errorCode = QNAssetErrorCode::None;
    std::int64_t totalBytes = 0;
    std::int64_t bytesDownloaded = 0;
    bool silenceMode = true;
    RefPtr<Ref> userData;
    bool reportCompleted = false;
};

}
