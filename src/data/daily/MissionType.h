#pragma once

// Fixed missions are offered every day; random ones are drawn to fill the day up.
enum class MissionType { None = 0, Fixed = 1, Random = 2 };
