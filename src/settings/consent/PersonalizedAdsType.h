#pragma once

// What the player has last said to personalised ads, which decides how the consent dialog asks. The last is for
// platforms that have a question of their own about tracking.
enum class PersonalizedAdsType { None = 0, Accepted = 1, Rejected = 2, Tracking = 3 };
