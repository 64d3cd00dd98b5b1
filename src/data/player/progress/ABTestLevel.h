#pragma once

// Which set of levels a player plays. Those who came before there were two sets take part in no test, and play plan A.
enum class ABTestLevel { NotDrawn = -1, None = 0, PlanA = 1, PlanB = 2 };
