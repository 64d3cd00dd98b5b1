#pragma once

#include "app/assets/QNAssetStatus.h"
#include "data/saves/SavedData.h"

#include <string>
#include <tuple>

namespace quarn2d {

// One way in which a pack has failed to download, and how often.
class QNAssetError : public SavedEntry {
public:
    QNAssetError() = default;
    QNAssetError(std::string packName, QNAssetErrorCode errorCode)
        : errorCode(errorCode), packName(std::move(packName)) {}

    std::string getKey() const { return packName + '_' + std::to_string(static_cast<int>(errorCode)); }
    int getNum() const { return num; }
    void countOneMore() { ++num; }

    // As it is reported.
    auto fields() const { return std::tuple(errorCode, num, packName); }

protected:
    void describe(SavedFields& fields) override;

private:
    QNAssetErrorCode errorCode = QNAssetErrorCode::None;
    int num = 1;
    std::string packName;
};

}
