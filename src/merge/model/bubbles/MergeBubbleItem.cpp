/*
 * Saves the number beside the item's own fields, leaving out 1.
 */
#include "merge/model/bubbles/MergeBubbleItem.h"

#include "data/saves/SavedFields.h"

void MergeBubbleItem::describe(SavedFields& fields) {
    MergeItem::describe(fields);
    fields.when(num > 1, "3", num, 1);
}
