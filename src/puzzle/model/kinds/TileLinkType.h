#pragma once

// The ribbon is the track of a ring.
enum class TileLinkType : int { None, Ribbon };
