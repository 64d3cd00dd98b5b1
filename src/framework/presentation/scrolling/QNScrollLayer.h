#pragma once

#include "framework/presentation/scrolling/QNScrollLayerKind.h"

namespace quarn2d {

// The scroll view of lists and panels.
class QNScrollLayer : public QNScrollLayerKind<QNScrollLayer> {};

}
