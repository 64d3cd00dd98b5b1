/*
 * Ties the switches and the language to their keys in the save. The key, not the order of lines,
 * identifies a field.
 */
#include "data/app/AppSettings.h"

#include "data/saves/SavedFields.h"

void AppSettings::describe(SavedFields& fields) {
    fields.always("1", backgroundSoundOn, true);
    fields.always("2", effectSoundOn, true);
    fields.always("3", hintsOn, true);
    fields.always("5", notificationsOn, true);
    fields.always("4", language);
    fields.always("6", vibrationOn, true);
}
