#pragma once

// What the player has last said to personalised ads, which decides how the consent dialog asks.
enum class PersonalizedAdsType { None = 0, Accepted = 1, Rejected = 2 };
