#pragma once

// What the player has answered in the consent form, as the Java layer numbers it.
enum class UMPStatus { Unknown = 0, Accepted = 1 };
