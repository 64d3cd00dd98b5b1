#pragma once

#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/layout/QNFitValue.h"

namespace quarn2d {

// A layout value written down for several languages: the one for the language that the game has when it is set, or else
// the English one. Values for other languages are dropped.
template <class Self, class T> class QNLanguageFitValue : public QNFitValue<Self, T> {
protected:
    void set(const T& value, QNLanguageType language) {
        if (language == QNLanguageManager::currentGameLanguage()) this->setExact(value);
        if (language == QNLanguageType::English) this->setFallback(value);
    }
};

}
