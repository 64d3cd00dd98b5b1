/*
 * Maps a language to a font file, and an animation file to its variant in the game's language. The
 * three animation methods differ only in the first file they hand to `localized`, which counts on
 * from there. This needs file IDs that follow each other in the order of `kFileLanguages`.
 */
#include "ui/util/LocalizeUtil.h"

#include "framework/presentation/language/QNLanguageManager.h"
#include "ui/animation/SharedSkeletons.h"

#include <algorithm>
#include <iterator>

using quarn2d::QNLanguageManager;
using quarn2d::QNLanguageType;

namespace {

using enum QNLanguageType;

// The order of the files of an animation that has one for each language.
constexpr QNLanguageType kFileLanguages[] = {
    English, Russian,    Portuguese, Spanish, SimplifiedChinese, TraditionalChinese, German, Italian, French, Japanese,
    Korean,  Vietnamese, Turkish,    Thai,    Indonesian};

// The first file of each such animation.
constexpr UISpineFileID kLevelSuccessTitles = SharedSkeletons::TitleShowEn;
constexpr UISpineFileID kLevelCompleteHints = SharedSkeletons::LevelCompleteHintShowAniEn;
constexpr UISpineFileID kDecoratingCompleteTitles = SharedSkeletons::DecoratingCompleteTitleShowAniEn;

UISpineFileID localized(UISpineFileID file, UISpineFileID firstFile) {
    // The German file has `place` 6; if the game is in Spanish, the answer is the first file + 3.
    // Any variant may come in, even one that was already exchanged.
    const int place = static_cast<int>(file) - static_cast<int>(firstFile);
    const auto* language = std::ranges::find(kFileLanguages, QNLanguageManager::currentGameLanguage());
    // A `place` outside 0 to 14 belongs to another animation, which would otherwise be replaced by
    // this one.
    if (place < 0 || place >= std::ssize(kFileLanguages) || language == std::end(kFileLanguages)) return file;
    return static_cast<UISpineFileID>(static_cast<int>(firstFile) + (language - kFileLanguages));
}

}

std::string LocalizeUtil::getLocalizedUIFont() { return getUIFontByLanguage(QNLanguageManager::currentGameLanguage()); }

// Languages without a case, such as English, Russian and German, share the default font.
std::string LocalizeUtil::getUIFontByLanguage(QNLanguageType language) {
    switch (language) {
    case SimplifiedChinese:
        return "Font/SourceHanSansCN-Bold.otf";
    case TraditionalChinese:
    case Japanese:
    case Vietnamese:
        return "Font/GenJyuuGothic-Bold.ttf";
    case Korean:
        return "Font/SourceHanSansKR-Bold.otf";
    case Thai:
        return "Font/Itim-Regular.otf";
    default:
        return "Font/PoetsenOne.ttf";
    }
}

UISpineFileID LocalizeUtil::getLocalizedLevelSuccessTitleSpineFileID(UISpineFileID file) {
    return localized(file, kLevelSuccessTitles);
}

UISpineFileID LocalizeUtil::getLocalizedLevelCompleteHintSpineFileID(UISpineFileID file) {
    return localized(file, kLevelCompleteHints);
}

UISpineFileID LocalizeUtil::getLocalizedDecoratingCompleteTitleSpineFileID(UISpineFileID file) {
    return localized(file, kDecoratingCompleteTitles);
}
