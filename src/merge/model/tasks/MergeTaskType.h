#pragma once

// What a task on the merge map asks for.
enum class MergeTaskType : int {
    None,
    // Some items of a level from 2 to 4, or from 5 to 7.
    CreateNormalItem,
    CreateHighItem,
    // A level that the book does not have yet.
    UnlockHighItem,
    UnlockRoleItem,
    UnlockAnimalItem,
    UnlockRareItem,

    HealTile,
    MergeTimes,
    CompleteLevel,
};
