#pragma once

// The pictures of the merge items fill two sheets. Whatever shows an item of any kind loads both.
inline constexpr const char* kMergeItemSheet1 = "Merge/MergeItems/MergeItems-1";
inline constexpr const char* kMergeItemSheet2 = "Merge/MergeItems/MergeItems-2";
