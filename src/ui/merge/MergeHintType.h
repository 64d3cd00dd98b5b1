#pragma once

// Why an item leans out of its place while another is dragged: to make room, or because it would merge.
enum class MergeHintType { None = 0, Pushing = 1, Merging = 2 };
