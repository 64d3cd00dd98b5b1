#pragma once

#include "framework/core/coding/QNCodingBase.h"

namespace quarn2d {

class QNCoder;

// What is saved through a coder: whole save files and most of their parts.
class QNCoding : public QNCodingBase {
public:
    using QNCodingBase::QNCodingBase;

    virtual void encodeWithCoder(QNCoder* coder) = 0;
    virtual void initWithCoder(QNCoder* coder) = 0;
};

}
