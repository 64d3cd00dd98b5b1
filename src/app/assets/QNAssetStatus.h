#pragma once

namespace quarn2d {

// How far a pack has come, as the Java layer numbers it.
enum class QNAssetStatus {
    NotRequested = 0,
    Requested,
    Downloading,
    Transferring,
    Failed,
    NotAvailable,
    NotInstalled,
    // For the player's leave, for example to download without Wi-Fi.
    WaitingForConfirmation,
    Ready,
};

// The Java layer has more of them, which are shown and reported as numbers.
enum class QNAssetErrorCode { None = 0, InsufficientStorage = 7, NoFolder = 21 };

}
