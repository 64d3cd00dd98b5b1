#include "data/saves/SaveRoot.h"

void SaveRoot::load() {
    if (quarn2d::QNCoder* coder = getSaveFile().readObject()) initWithCoder(coder);
}

void SaveRoot::save() {
    if (isCoderNeed() && getSaveFile().write(this)) coderCompleted();
}
