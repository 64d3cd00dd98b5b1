#pragma once

// The rooms of main buildings are furnished with crowns, those of the snow building with flowers.
enum class StoryBuildingType : int { None, Main, Snow };
