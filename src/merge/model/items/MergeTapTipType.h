#pragma once

// The hint by which the map invites a tap on an item.
enum class MergeTapTipType : int {
    None,
    // On the item.
    Plate,
    // At the point where its products appear.
    Arrow,
};
