#pragma once

namespace quarn2d {

// The screens that layouts are written for, by their portrait size in pixels. The hundreds tell the definition class,
// the units the shape, from 4:3 to 12:5. Design units are the pixels of the types that are 480 wide.
enum QNResolutionType : int {
    R480x640 = 1,
    R480x720 = 2,
    R480x800 = 3,
    R480x854 = 4,
    R480x960 = 5,
    R480x1039 = 6,
    R480x1152 = 7,

    R720x960 = 101,
    R720x1080 = 102,
    R720x1200 = 103,
    R720x1280 = 104,
    R720x1440 = 105,
    R720x1558 = 106,
    R720x1728 = 107,

    R1080x1440 = 201,
    R1080x1620 = 202,
    R1080x1800 = 203,
    R1080x1920 = 204,
    R1080x2160 = 205,
    R1080x2338 = 206,
    R1080x2592 = 207,

    R1620x2160 = 301,
    R1620x2430 = 302,
    R1620x2700 = 303,
    R1620x2880 = 304,
    R1620x3240 = 305,
    R1620x3506 = 306,
    R1620x3888 = 307,
};

}
