#pragma once

#include "data/config/ConfigRecord.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNArray.h"

// Slots and skins exist as they are configured, and a save only adds to them: it lists those worth saving, and what it
// says of one that is gone is dropped.
template <class Entry, class Test> void describeEntries(SavedFields& fields, std::string_view key,
                                                        const RefMap<int, Entry>& entries, std::string_view idKey,
                                                        Test isWorthSaving) {
    fields.claim(key);
    if (fields.isReading()) {
        for (quarn2d::QNDictionary* saved : ConfigRecord(fields.getDictionary()).records(key)) {
            if (Entry* entry = entries.get(saved->tryToGetIntValue(idKey))) entry->initWithDictionary(saved);
        }
        return;
    }
    auto* array = quarn2d::QNArray::create();
    for (const auto& [id, entry] : entries) {
        if (isWorthSaving(*entry)) array->add(entry->encodeWithDictionary());
    }
    if (!array->empty()) fields.getDictionary()->set(array, key);
}
