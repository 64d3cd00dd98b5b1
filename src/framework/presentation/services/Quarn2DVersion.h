/*
 * Gives the framework's name and version as one fixed string.
 */
#pragma once

namespace quarn2d {

inline const char* Quarn2DVersion() { return "Quarn2D 1.2.1"; }

}
