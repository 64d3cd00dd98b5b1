/*
 * Ties a cloud picture's number to its touch rectangles and passes point tests on to them.
 */
#pragma once

#include "engine/base/RefPtr.h"
#include "merge/model/items/MergeRectsCfg.h"

namespace quarn2d {
class QNDictionary;
}

// Where one picture of a cloud can be tapped.
class MergeCloudIDCfg : public Ref {
public:
    explicit MergeCloudIDCfg(const quarn2d::QNDictionary* entry);

    int getCloudID() const { return cloudID; }
    MergeRectsCfg* getRectsCfg() const { return rects; }
    // A picture without rectangles contains no point; getRectsCfg() returns null for it.
    bool containsPoint(const Vec2& point) const { return rects && rects->containsPoint(point); }

private:
    int cloudID = 0;
    RefPtr<MergeRectsCfg> rects;
};
