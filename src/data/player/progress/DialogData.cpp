/*
 * Ties the four dialogue flags to the short keys they are saved under.
 */
#include "data/player/progress/DialogData.h"

#include "data/saves/SavedFields.h"

void DialogData::describe(SavedFields& fields) {
    fields.field("1", outside);
    fields.field("2", livingRoom);
    fields.field("3", garden);
    fields.field("4", oldGarden);
}
