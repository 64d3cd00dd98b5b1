/*
 * Sorts a stored object into the kinds that QNCoder switches on, first by its exact class and then
 * by casts that also accept derived classes.
 */
#include "framework/core/QNValueKind.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNull.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"

#include <typeinfo>

namespace quarn2d {

QNValueKind kindOf(const Ref* value) {
    // This has to come first, as typeid of a dereferenced null pointer throws std::bad_typeid.
    if (!value) return QNValueKind::Other;
    // Nearly every object is of the very class, which is known at a glance.
    const std::type_info* type = &typeid(*value);
    // Equal addresses prove the class, but different ones prove nothing, since a program may hold
    // several type_info objects for one class. A miss therefore goes on to the casts.
    if (type == &typeid(QNNumber)) return QNValueKind::Number;
    if (type == &typeid(QNString)) return QNValueKind::String;
    if (type == &typeid(QNDictionary)) return QNValueKind::Dictionary;
    if (type == &typeid(QNArray)) return QNValueKind::Array;

    if (dynamic_cast<const QNNull*>(value)) return QNValueKind::Null;
    if (dynamic_cast<const QNString*>(value)) return QNValueKind::String;
    if (dynamic_cast<const QNNumber*>(value)) return QNValueKind::Number;
    if (dynamic_cast<const QNArray*>(value)) return QNValueKind::Array;
    if (dynamic_cast<const QNDictionary*>(value)) return QNValueKind::Dictionary;
    // QNVec2 ends here, for instance, as it derives directly from Ref.
    return QNValueKind::Other;
}

}
