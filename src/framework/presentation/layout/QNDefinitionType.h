#pragma once

namespace quarn2d {

// How sharp a screen is, by the width of its short side in pixels. The names are also the keys of the values that a
// configuration gives for each of them.
enum QNDefinitionType : int {
    DNone = 0,
    D480P = 1,
    D720P = 2,
    D1080P = 3,
    D1620P = 4,
};

}
