/*
 * Reads the hammer's position from text and passes it through fitted().
 */
#include "merge/model/construction/MergeBuildHammerCfg.h"

#include "data/config/TextParts.h"
#include "ui/util/Fitted.h"

MergeBuildHammerCfg::MergeBuildHammerCfg(const std::string& text) : position(fitted(TextParts(text, ",").vec2())) {}
