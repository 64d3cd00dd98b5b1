#pragma once

#include "sample/art/Art.h"

// Shows a drawing under the very words that call it.
#define SHOW(width, height, ...) content.example(#__VA_ARGS__, {width, height}, __VA_ARGS__)
