#pragma once

#include "data/Amounts.h"
#include "framework/core/coding/QNCoding.h"
#include "framework/core/coding/QNDicCoding.h"

#include <type_traits>

class SavedFields;

// What both kinds of saved objects have: one list of their fields, and a way to set a field that keeps the dirty mark.
template <class Coding> class Described : public Coding {
public:
    using Coding::Coding;

protected:
    virtual void describe(SavedFields& fields) = 0;
    // For what follows from the fields that were read.
    virtual void didRead() {}

    // Marks the data as changed when the value differs, and tells whether it did.
    template <class T> bool change(T& member, const std::type_identity_t<T>& value) {
        if (member == value) return false;
        member = value;
        this->dataChanged();
        return true;
    }
    // Adds to a count, and marks the data as changed.
    void countUp(int& count, int amount = 1) {
        count = cappedSum(count, amount);
        this->dataChanged();
    }
};

// Is saved as a coded object: a part of a save file, or the whole of one.
class SavedData : public Described<quarn2d::QNCoding> {
public:
    using Described::Described;

    void encodeWithCoder(quarn2d::QNCoder* coder) override;
    void initWithCoder(quarn2d::QNCoder* coder) override;
    // Whether its owner may leave it out of the file. Unless a class knows better, that is when it would write no key.
    virtual bool isDefaultValue();
};

// Is saved as a plain dictionary: one of many in a list.
class SavedEntry : public Described<quarn2d::QNDicCoding> {
public:
    using Described::Described;

    quarn2d::QNDictionary* encodeWithDictionary() override;
    // Null reads as an empty dictionary.
    void initWithDictionary(quarn2d::QNDictionary* dictionary) override;
};
