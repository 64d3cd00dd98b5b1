#pragma once

// Why a purchase failed, as the Java layer numbers it.
enum class IAPErrorCode {
    Unknown = 0,
    UserCancel,
    SystemDisable,
    InvalidProduct,
    ConnectionFailed,
    RestoreFailed,
    // The order has been delivered before.
    ProductRewarded,
    ValidateFailed,
    ValidateCancel,
    ItemAlreadyOwned,
};
