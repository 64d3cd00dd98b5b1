#pragma once

enum class UISpineFileID : int;

// Where the files of a skeletal animation lie: a path below the resource roots, without extension. The skeleton is a
// binary file unless told otherwise.
struct UISpineFile {
    enum Format { Binary, Json };

    int number;
    const char* prefix;
    Format format = Binary;

    // Null for an animation that does not exist.
    static const UISpineFile* find(UISpineFileID id);
};
