/*
 * Turns a file's name into that of its version for the game's language, such as "title.png" into
 * "title-Fr.png". When asked to check, it tries the language's own file, then those of its
 * substitutes in order, and at last gives back the plain name. Suffixes are made from the language
 * codes on first use and kept.
 */
#include "framework/presentation/language/QNLocalizedFile.h"

#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/presentation/language/QNLanguageManager.h"

#include <algorithm>
#include <iterator>
#include <vector>

namespace quarn2d {

namespace {

using Language = QNLanguageType;

// Endings of packed files, which stand behind the file's own extension.
constexpr const char* kPackedExtensions[] = {"ccz", "CCZ", "gz", "GZ"};

// The languages whose file is taken when one is missing.
std::vector<Language> substitutesFor(Language language) {
    switch (language) {
    case Language::English:
        return {};
    case Language::SimplifiedChinese:
        return {Language::TraditionalChinese, Language::English};
    case Language::TraditionalChinese:
        return {Language::SimplifiedChinese, Language::English};
    default:
        return {Language::English};
    }
}

// Puts the suffix before the extension, and for a packed file before the inner one: "map.pvr.ccz"
// becomes "map-Fr.pvr.ccz", while "map.ccz" becomes "map-Fr.ccz".
std::string insertSuffix(const std::string& file, const std::string& suffix) {
    std::size_t dot = file.rfind('.');
    if (dot == std::string::npos) return file + suffix;
    bool isPacked = std::ranges::find(kPackedExtensions, file.substr(dot + 1)) != std::end(kPackedExtensions);
    if (isPacked && dot > 0) {
        std::size_t inner = file.rfind('.', dot - 1);
        if (inner != std::string::npos) dot = inner;
    }
    return file.substr(0, dot) + suffix + file.substr(dot);
}

}

QNLocalizedFile* QNLocalizedFile::sharedInstance() { return shared<QNLocalizedFile>(); }

std::string QNLocalizedFile::getLocalizedFile(const std::string& file, bool checkExists) {
    // getSuffix and setSuffixForLanguage take this lock again while it is held here, so it must be
    // one that a thread can take repeatedly.
    std::lock_guard guard(lock);
    Language language = QNLanguageManager::currentGameLanguage();
    const std::string& suffix = getSuffix(language)->getString();
    if (suffix.empty() || file.find(suffix) != std::string::npos) return file;

    std::string localized = insertSuffix(file, suffix);
    if (!checkExists || Files::exists(localized)) return localized;
    // With the default suffixes, Traditional Chinese has tried "-Zht" by now and goes on with
    // "-Zh" and "-En".
    for (Language substitute : substitutesFor(language)) {
        localized = insertSuffix(file, getSuffix(substitute)->getString());
        if (Files::exists(localized)) return localized;
    }
    return file;
}

QNString* QNLocalizedFile::getSuffix(QNLanguageType language) {
    std::lock_guard guard(lock);
    // A suffix that setSuffixForLanguage has put here before is kept; only a missing one is
    // derived from the code.
    if (!suffixes.contains(language)) {
        std::string suffix = "-";
        setSuffixForLanguage(suffix += QNLanguageManager::getLanguageCode(language), language);
    }
    return suffixes.get(language);
}

void QNLocalizedFile::setSuffixForLanguage(const std::string& suffix, QNLanguageType language) {
    std::lock_guard guard(lock);
    suffixes.set(language, QNString::create(suffix));
}

}
