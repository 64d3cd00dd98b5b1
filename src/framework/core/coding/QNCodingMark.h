#pragma once

#include "engine/base/Ref.h"

namespace quarn2d {

// Tells whether a save file has changes that are not written yet. All objects of one file share one mark.
class QNCodingMark : public Ref {
public:
    virtual bool isCoderNeed() const { return coderNeed; }
    virtual void dataChanged() { coderNeed = true; }
    virtual void coderCompleted() { coderNeed = false; }

private:
    bool coderNeed = false;
};

}
