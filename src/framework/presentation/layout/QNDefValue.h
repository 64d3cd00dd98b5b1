#pragma once

#include "framework/core/QNDictionary.h"
#include "framework/core/QNString.h"
#include "framework/presentation/layout/QNFitValue.h"
#include "framework/presentation/layout/QNResolutionManager.h"

#include <utility>

namespace quarn2d {

// A layout value given for one or more definition classes: the one for the device's own class counts, or else the one
// set last.
template <class Self, class T> class QNDefValue : public QNFitValue<Self, T> {
protected:
    void set(T value, QNDefinitionType definition) {
        if (definition == QNResolutionManager::sharedInstance()->getDefinition()) {
            this->setExact(std::move(value));
        } else {
            this->setFallback(std::move(value));
        }
    }
};

// Goes through what a configuration gives by definition class, such as "D720P", from the lowest class on.
template <class Function> void forEachDefinition(const QNDictionary* dictionary, Function function) {
    constexpr struct {
        const char* key;
        QNDefinitionType definition;
    } kKeys[] = {{"D480P", D480P}, {"D720P", D720P}, {"D1080P", D1080P}, {"D1620P", D1620P}};
    if (!dictionary) return;
    for (const auto& [key, definition] : kKeys) {
        if (dictionary->contains(key)) function(key, definition);
    }
}

}
