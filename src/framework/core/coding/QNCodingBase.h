#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/coding/QNCodingMark.h"

namespace quarn2d {

// The base of what is saved. Whoever changes saved state calls `dataChanged`; the save routine writes only what
// `isCoderNeed`, and calls `coderCompleted` only after the file was written whole.
class QNCodingBase : public Ref {
public:
    // With a mark of its own.
    QNCodingBase() : QNCodingBase(nullptr) {}
    // Shares the mark of the file that the object is saved in; null gives one of its own.
    explicit QNCodingBase(QNCodingMark* mark) : mark(mark ? RefPtr(mark) : makeRef<QNCodingMark>()) {}
    // A copy is saved in no file yet, and an object that takes over another's values stays in its own.
    QNCodingBase(const QNCodingBase&) : QNCodingBase() {}
    QNCodingBase& operator=(const QNCodingBase&) { return *this; }

    virtual void dataChanged() { mark->dataChanged(); }
    virtual bool isCoderNeed() const { return mark->isCoderNeed(); }
    virtual void coderCompleted() { mark->coderCompleted(); }

protected:
    // For the parts that are saved in the same file.
    RefPtr<QNCodingMark> mark;
};

}
