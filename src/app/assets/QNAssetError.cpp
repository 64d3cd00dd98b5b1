/*
 * Ties each saved field to a short key, which must keep its meaning for existing saves to be read.
 */
#include "app/assets/QNAssetError.h"

#include "data/saves/SavedFields.h"

namespace quarn2d {

void QNAssetError::describe(SavedFields& fields) {
    fields.field("0", errorCode);
    fields.field("1", num, 1);
    fields.field("2", packName);
}

}
