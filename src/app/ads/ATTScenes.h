#pragma once

// Where the system's prompt about tracking is shown, and what the player saw before it.
enum class ATTDisplayScene { Home = 0, LuckySpin = 1, Launch = 3 };
enum class ATTPreScene { None = 0, PersonalizedAdsAlert = 1 };
enum class ATTStatus { Unknown = 0 };
