#pragma once

// The holiday around which a sale runs.
enum class HolidaySaleType {
    None = 0,
    Christmas = 1,
    LunarNewYear = 2,
    Valentine = 3,
    Halloween = 4,
    Harvest = 5,
    BlackFriday = 6,
    Thanksgiving = 7,
    NewYear = 8,
};
