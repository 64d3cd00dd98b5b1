#pragma once

// The words that screens are written in, for a source file that wants them all. docs/screens.md shows each at work.

#include "engine/actions/Actions.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Amounts.h"
#include "ui/words/Buttons.h"
#include "ui/words/Fit.h"
#include "ui/words/Hints.h"
#include "ui/words/Pictures.h"
#include "ui/words/Placing.h"
#include "ui/words/Resources.h"
#include "ui/words/Texts.h"
#include "ui/words/Timing.h"
