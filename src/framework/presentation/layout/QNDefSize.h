#pragma once

#include "engine/base/Geometry.h"
#include "framework/core/QNDictionary.h"
#include "framework/presentation/layout/QNDefValue.h"

namespace quarn2d {

// A size given in the pixels of one or more definition classes, which reads in design units.
class QNDefSize : public QNDefValue<QNDefSize, Size> {
public:
    static Size createSizeValue(const Size& size, QNDefinitionType definition) {
        return QNDefSize(size, definition).getSize();
    }

    QNDefSize() = default;
    QNDefSize(const Size& size, QNDefinitionType definition) { setSize(size, definition); }
    // Reads texts of the form {w,h}.
    explicit QNDefSize(const QNDictionary* dictionary) {
        forEachDefinition(dictionary, [&](const char* key, QNDefinitionType definition) {
            const QNString* text = dictionary->tryToGetStringValue(key);
            setSize(sizeFromText(text ? text->getString() : ""), definition);
        });
    }

    void setSize(const Size& size, QNDefinitionType definition) {
        set(size / QNResolutionManager::getFitContentScale(definition), definition);
    }

    const Size& getSize() const { return get("WARNING: QNDefSize can't find size for this definition!"); }
};

}
