/*
 * Looks up texts by key in property list tables that are read on first use and then kept under
 * their name without a language. Both public look-ups take the lock and go through find, which
 * loads a table that isn't kept yet. The language only matters while a table is loaded, so the
 * cache has to be cleared before a changed language shows.
 */
#include "framework/presentation/language/QNLocalizedString.h"

#include "engine/app/Missing.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "engine/java/ForeignCall.h"
#include "engine/java/Java.h"
#include "framework/presentation/language/QNLocalizedFile.h"

#include <string_view>

namespace quarn2d {

QNLocalizedString* QNLocalizedString::sharedInstance() { return shared<QNLocalizedString>(); }

QNString* QNLocalizedString::getLocalizedString(const std::string& key, const std::string& file) {
    std::lock_guard guard(lock);
    QNString* text = find(key, file);
    return text ? text : QNString::create();
}

// Copies the characters while the lock is still held, so the result stays good even if another
// thread clears the tables right after.
std::string QNLocalizedString::getLocalizedStringThreadSafe(const std::string& key, const std::string& file) {
    std::lock_guard guard(lock);
    const QNString* text = find(key, file);
    return text ? text->getString() : std::string();
}

// Expects the caller to hold the lock. That lock isn't recursive, so nothing in here may call a
// public look-up.
QNString* QNLocalizedString::find(const std::string& key, const std::string& file) {
    if (key.empty()) return nullptr;
    std::string_view name = file.empty() ? std::string_view(kQNLocalizedDefaultPlist) : file;
    QNDictionary* table = tables.get(name);
    if (!table) table = loadLocalizedStringFile(std::string(name));
    QNString* text = table ? table->tryToGetStringValue(key) : nullptr;
    if (!text) reportMissing("text", key);
    return text;
}

QNDictionary* QNLocalizedString::loadLocalizedStringFile(const std::string& file) {
    std::string localized = QNLocalizedFile::sharedInstance()->getLocalizedFile(file, true);
    // A missing file leaves no entry behind, so the next look-up in it tries to load it again.
    if (!Files::exists(localized)) return nullptr;
    auto table = makeRef<QNDictionary>();
    for (const auto& [key, value] : PropertyList::readMap(localized)) {
        std::string text = value.asText();
        // Empty texts are left out, so a key without a text is reported as missing, just like one
        // that isn't in the file.
        if (!key.empty() && !text.empty()) table->set(makeRef<QNString>(text), key);
    }
    tables.set(file, table);
    return table;
}

void QNLocalizedString::clearCache() { sharedInstance()->clearCacheData(); }

void QNLocalizedString::clearCacheData() {
    std::lock_guard guard(lock);
    tables.clear();
}

}

extern "C" JNIEXPORT jstring JNICALL Java_Quarn2D_Localization_QNLocalizedString_jniGetLocalizedString(
    JNIEnv* environment, jclass, jstring key, jstring file) {
    const ForeignCall call;
    return Java::toJava(environment, quarn2d::QNLocalizedString::sharedInstance()->getLocalizedStringThreadSafe(
                                         Java::toText(environment, key), Java::toText(environment, file)));
}
