#pragma once

// How far something is that pops in and out.
enum class Presence { Gone, Coming, There, Going };

constexpr bool isComingOrThere(Presence presence) {
    return presence == Presence::Coming || presence == Presence::There;
}
