#pragma once

// How a skin comes and goes.
enum class SkinDisplayID : int {
    // Its skeletons play their animations; without any, its pictures fade.
    Together,
    // Its pictures play their actions, one after another.
    Staggered,
    StaggeredWithSpines,
};
