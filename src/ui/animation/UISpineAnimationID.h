#pragma once

// The animations within the skeletons, from 1 on. The numbers have no names here, since a name such as "Show" belongs
// to dozens of them: whoever plays one names it in the constants of its own file.
//
//     constexpr UISpineAnimationID kCountdown{75};
enum class UISpineAnimationID : int {};
