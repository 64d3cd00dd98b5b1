/*
 * The stages of a slot, whose numbers are saved: keep their order.
 */
#pragma once

enum class SlotStatus : int { Locked, Unlocked, Built };
