#pragma once

// Which of the four pictures a box of the treasure room has.
enum class TCBoxSkinID { First = 1, Second = 2, Third = 3, Fourth = 4 };
