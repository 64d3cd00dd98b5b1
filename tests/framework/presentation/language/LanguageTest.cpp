#include "framework/presentation/language/QNLanguageManager.h"

#include "engine/files/PropertyList.h"
#include "engine/java/Java.h"
#include "framework/core/time/QNTimerUtil.h"
#include "framework/presentation/language/QNLanguageFitNumber.h"
#include "framework/presentation/language/QNLanguageFitString.h"
#include "framework/presentation/language/QNLanguageFitVec2.h"
#include "framework/presentation/language/QNLocalizedFile.h"
#include "framework/presentation/language/QNLocalizedString.h"
#include "tests/support/LogLines.h"
#include "tests/support/Sandbox.h"
#include "tests/support/phone/RecordedPhone.h"

#include <gtest/gtest.h>

#include <string>
#include <thread>
#include <tuple>
#include <utility>
#include <vector>

using namespace quarn2d;
using Language = QNLanguageType;

extern "C" jstring Java_Quarn2D_Localization_QNLocalizedString_jniGetLocalizedString(JNIEnv*, jclass, jstring, jstring);

class LanguageTest : public testing::Test {
protected:
    // Makes the manager choose anew from the device's language.
    Language startOn(const std::string& device, const std::vector<Language>& supported) {
        phone.setLanguage(device);
        phone.setAnswer("isChineseTraditionalSystem", device == "zh-TW" ? "true" : "false");
        manager->setSupportLanguage({});
        manager->setSupportLanguage(supported);
        return QNLanguageManager::currentGameLanguage();
    }
    void speak(Language language) {
        manager->setSupportLanguage({language});
        manager->setCurrentGameLanguage(language);
    }
    void addTable(const std::string& name, const ValueMap& texts) const {
        PropertyList::write(texts, sandbox.addResource(name));
    }
    static std::string textOf(const std::string& key, const std::string& table) {
        return QNLocalizedString::sharedInstance()->getLocalizedString(key, table)->getString();
    }

    RecordedPhone phone;
    Sandbox sandbox;
    QNLanguageManager* manager = QNLanguageManager::sharedInstance();
};

TEST_F(LanguageTest, FollowsTheDeviceWhereTheGameCan) {
    const std::vector<Language> supported = {Language::English, Language::Russian, Language::SimplifiedChinese,
                                             Language::Thai, Language::Indonesian};
    const std::pair<const char*, Language> cases[] = {
        {"ru", Language::Russian},    {"th", Language::Thai},
        {"id", Language::Indonesian}, {"zh-CN", Language::SimplifiedChinese},
        {"zh-TW", Language::English}, {"hi", Language::English},
        {"be", Language::English},    {"fr", Language::English},
    };
    for (const auto& [device, language] : cases) EXPECT_EQ(startOn(device, supported), language) << device;
    EXPECT_EQ(QNLanguageManager::getLanguageFromMissedCode("in"), Language::Indonesian);
    EXPECT_EQ(QNLanguageManager::getLanguageFromMissedCode("hi"), Language::Hindi);
    for (const char* code : {"", "t", "no"}) {
        EXPECT_EQ(QNLanguageManager::getLanguageFromMissedCode(code), Language::English) << code;
    }
}

TEST_F(LanguageTest, ThePlayersChoiceStaysWhileItIsSupported) {
    startOn("ru", {Language::English, Language::Russian, Language::French});
    manager->setCurrentGameLanguage(Language::French);
    manager->setSupportLanguage({Language::French, Language::English});
    EXPECT_EQ(QNLanguageManager::currentGameLanguage(), Language::French);

    LogLines log;
    manager->setCurrentGameLanguage(Language::Thai);
    EXPECT_EQ(QNLanguageManager::currentGameLanguage(), Language::French);
    EXPECT_EQ(log.take().size(), 1u);

    manager->setSupportLanguage({Language::English, Language::Russian});
    EXPECT_EQ(QNLanguageManager::currentGameLanguage(), Language::Russian);
}

TEST_F(LanguageTest, MarksFilesBeforeTheirExtension) {
    speak(Language::French);
    const std::pair<const char*, const char*> cases[] = {
        {"Complete/Complete.png", "Complete/Complete-Fr.png"},
        {"level.plist.ccz", "level-Fr.plist.ccz"},
        {"level.bin.GZ", "level-Fr.bin.GZ"},
        {"level.bin.Gz", "level.bin-Fr.Gz"},
        {"level.ccz", "level-Fr.ccz"},
        {".ccz", "-Fr.ccz"},
        {"readme", "readme-Fr"},
        {"title.", "title-Fr."},
        {"intro-Fr.png", "intro-Fr.png"},
    };
    auto files = QNLocalizedFile::sharedInstance();
    for (const auto& [plain, localized] : cases) EXPECT_EQ(files->getLocalizedFile(plain, false), localized);
    files->setSuffixForLanguage("", Language::French);
    EXPECT_EQ(files->getLocalizedFile("readme", false), "readme");
    files->setSuffixForLanguage("-Fr", Language::French);
}

TEST_F(LanguageTest, TakesARelatedLanguageWhenAFileIsMissing) {
    sandbox.addResource("a-En.png");
    sandbox.addResource("a-Zht.png");
    sandbox.addResource("b-En.png");
    const std::tuple<Language, const char*, const char*> cases[] = {
        {Language::SimplifiedChinese, "a.png", "a-Zht.png"},
        {Language::SimplifiedChinese, "b.png", "b-En.png"},
        {Language::French, "a.png", "a-En.png"},
        {Language::French, "c.png", "c.png"},
        {Language::English, "a.png", "a-En.png"},
        {Language::English, "c.png", "c.png"},
    };
    for (const auto& [language, plain, found] : cases) {
        speak(language);
        EXPECT_EQ(QNLocalizedFile::sharedInstance()->getLocalizedFile(plain, true), found);
    }
}

TEST_F(LanguageTest, ReadsTextsInTheLanguageOfTheMoment) {
    addTable("Text/Game-En.plist", {{"Play", Value("Play")}, {"Level", Value(7)}, {"Empty", Value("")}});
    addTable("Text/Game-Fr.plist", {{"Play", Value("Jouer 💎")}});
    sandbox.addResource("Text/Damaged-En.plist", "<plist><dict><key>");
    speak(Language::English);
    EXPECT_EQ(textOf("Play", "Text/Game.plist"), "Play");
    EXPECT_EQ(textOf("Level", "Text/Game.plist"), "7");
    for (const char* key : {"", "Empty", "Missing"}) EXPECT_EQ(textOf(key, "Text/Game.plist"), "") << key;
    for (const char* table : {"Text/Missing.plist", "Text/Damaged.plist", ""}) EXPECT_EQ(textOf("Play", table), "");
    speak(Language::French);
    EXPECT_EQ(textOf("Play", "Text/Game.plist"), "Jouer 💎");
}

TEST_F(LanguageTest, AnswersTheJavaLayerFromItsOwnThreads) {
    addTable(kQNLocalizedDefaultPlist, {{"Support", Value("Hilfe 🛟")}});
    speak(Language::German);
    std::string answer;
    std::thread([&] {
        JNIEnv* java = Java::getEnvironment();
        answer = Java::toText(java, Java_Quarn2D_Localization_QNLocalizedString_jniGetLocalizedString(
                                        java, nullptr, Java::toJava(java, std::string("Support")), nullptr));
    }).join();
    EXPECT_EQ(answer, "Hilfe 🛟");
}

TEST_F(LanguageTest, LayoutValuesFitTheLanguageInWhichTheyAreSet) {
    auto sizeIn = [this](Language language) {
        speak(language);
        QNLanguageFitNumber size(28.0f, Language::English);
        size.setNumber(24.0f, Language::Russian);
        size.setNumber(22, Language::German);
        manager->addSupportLanguage(Language::Thai);
        manager->setCurrentGameLanguage(Language::Thai);
        return size.floatValue();
    };
    EXPECT_EQ(sizeIn(Language::Russian), 24);
    EXPECT_EQ(sizeIn(Language::German), 22);
    EXPECT_EQ(sizeIn(Language::English), 28);
    EXPECT_EQ(sizeIn(Language::French), 28);

    speak(Language::English);
    EXPECT_EQ(QNLanguageFitNumber::create(28, Language::French)->intValue(), 0);
    EXPECT_EQ(QNLanguageFitVec2(1, 2, Language::French).getPoint(), Vec2());
    EXPECT_EQ(QNLanguageFitString::create()->getString(), nullptr);
    EXPECT_EQ(QNLanguageFitString("Go", Language::English).getString()->getString(), "Go");
}

class DurationTextTest : public LanguageTest {
protected:
    DurationTextTest() {
        ValueMap words;
        for (const char* unit : {"Day", "Hour", "Minute", "Second"}) {
            std::string name = unit;
            words[name] = Value(name);
            words[name + "s"] = Value(name + "s");
            words[name + "s.Short"] = Value(name.substr(0, 1));
        }
        addTable(QNTimerUtil::kLocalizedFile, words);
        speak(Language::English);
    }
};

TEST_F(DurationTextTest, RoundsToTenthsOfAUnit) {
    using Util = QNTimerUtil;
    EXPECT_EQ(Util::localizedDays(1, 12), "1.5 Days");
    EXPECT_EQ(Util::localizedDays(0, 36), "1.5 Days");
    EXPECT_EQ(Util::localizedDays(1, 2), "1 Day") << "a tenth or less is dropped";
    EXPECT_EQ(Util::localizedDays(1, 3), "1.1 Days");
    EXPECT_EQ(Util::localizedDays(0, 0), "0 Day");
    EXPECT_EQ(Util::localizedHoursNumber(2, 6), "2");
    EXPECT_EQ(Util::localizedHoursNumber(2, 7), "2.1");
    EXPECT_EQ(Util::localizedHoursNumber(2, -30), "2");
    EXPECT_EQ(Util::localizedHoursShort(2, 30), "2.5H");
    EXPECT_EQ(Util::localizedMinutes(1, 0), "1 Minute");
    EXPECT_EQ(Util::localizedSeconds(1), "1 Second");
    EXPECT_EQ(Util::localizedSeconds(2), "2 Seconds");
    EXPECT_EQ(Util::localizedSecondsShort(2), "2S");
}

TEST_F(DurationTextTest, CarriesWholeUnitsOverAndLeavesADebtAlone) {
    using Pair = std::pair<int, int>;
    const auto carried = [](void (*normalize)(int&, int&), Pair time) {
        normalize(time.first, time.second);
        return time;
    };
    EXPECT_EQ(carried(QNTimerUtil::normalizeDays, {1, 50}), Pair(3, 2));
    EXPECT_EQ(carried(QNTimerUtil::normalizeHours, {0, 60}), Pair(1, 0));
    EXPECT_EQ(carried(QNTimerUtil::normalizeMinutes, {2, -70}), Pair(2, -70));
}

TEST_F(DurationTextTest, WritesTwoUnitsWhenThereAreTwo) {
    using Util = QNTimerUtil;
    EXPECT_EQ(Util::localizedDaysHours(2, 25), "3 Days 1 Hour");
    EXPECT_EQ(Util::localizedHoursMinutes(1, 30), "1 Hour 30 Minutes");
    EXPECT_EQ(Util::localizedHoursMinutes(1, 0), "1 Hour");
    EXPECT_EQ(Util::localizedMinutesSeconds(0, 75), "1 Minute 15 Seconds");
    EXPECT_EQ(Util::localizedDaysHoursShort(2, 3), "2D 3H");
    EXPECT_EQ(Util::localizedHoursMinutesShort(2, 60), "3H");
}

TEST_F(DurationTextTest, FollowsTheHabitsOfTheLanguage) {
    speak(Language::German);
    EXPECT_EQ(QNTimerUtil::localizedDays(1, 12), "1,5 Days");
    speak(Language::Japanese);
    EXPECT_EQ(QNTimerUtil::localizedDays(1, 12), "1.5Days");
    EXPECT_EQ(QNTimerUtil::localizedHoursMinutes(1, 30), "1Hour30Minutes");
    EXPECT_EQ(QNTimerUtil::localizedDaysHoursShort(2, 3), "2D3H");
}
