/*
 * Pays out stored experience and saves what is left.
 */
#include "merge/model/bubbles/MergeExpBubble.h"

#include "merge/model/SavedParts.h"

int MergeExpBubble::takeOutExpNum(int amount) {
    if (amount < 1) return 0;
    // With 30 stored, asking for 50 takes 30.
    const int taken = std::min(amount, expNum);
    change(expNum, expNum - taken);
    return taken;
}

void MergeExpBubble::describe(SavedFields& fields) {
    fields.field("0", expNum);
    describePosition(fields, "1", "2", position);
}
