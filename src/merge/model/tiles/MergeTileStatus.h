#pragma once

enum class MergeTileStatus : int {
    // In play.
    Unlocked,
    // Out from under the cloud, but waiting for heal experience.
    Healing,
    // Under its area's cloud.
    Locked,
};
