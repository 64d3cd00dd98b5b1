#pragma once

#include "app/analytics/FirebaseConfig.h"
#include "data/player/rewards/Reward.h"
#include "desktop/PhoneSettings.h"
#include "engine/java/Java.h"
#include "tests/support/PlayerTest.h"
#include "tests/support/phone/JavaClasses.h"

#include <map>

// A player whose phone has the Java stand-in: for the remote configuration, and to hear what is reported.
class CalendarTest : public PlayerTest {
protected:
    using Lines = std::vector<std::string>;

    // Its clocks go forward on 30 March 2025, and back on 26 October.
    static constexpr const char* kCentralEurope = "CET-1CEST,M3.5.0,M10.5.0/3";

    CalendarTest() {
        startJavaWithTestClasses();
        PhoneSettings::set("terminal", "keep");
        takeReports();
    }
    ~CalendarTest() override { PhoneSettings::clear(); }

    static void fetchRemote(const std::map<std::string, std::string>& values) {
        for (const auto& [key, value] : values) PhoneSettings::set("remote." + key, value);
        FirebaseConfig::callbackUpdateCompleted(true);
    }

    // Since the last call, such as "raceBegin 1 2 1".
    static Lines takeReports() {
        constexpr std::string_view kPrefix = "[analytics] ";
        Lines reports;
        for (const std::string& line : Java::call<Lines>("Phone/Terminal", "take", "()[Ljava/lang/String;")) {
            if (line.starts_with(kPrefix)) reports.push_back(line.substr(kPrefix.size()));
        }
        return reports;
    }

    static double at(std::string_view date) { return TestClock::secondsOf(date); }

    // Such as "30_100 40_1".
    static std::string textOf(const RefVector<Reward>& rewards) {
        std::string text;
        for (const Reward* reward : rewards) text += (text.empty() ? "" : " ") + reward->getCfgString();
        return text;
    }

    // The object writes what it has read: the same keys, in the same order. "<…>" stands for a coded object.
    static void expectKeeps(quarn2d::QNCoding* object, std::string fields) {
        for (std::size_t start; (start = fields.rfind('<')) != std::string::npos;) {
            const std::size_t length = fields.find('>', start) - start + 1;
            fields.replace(start, length, coded("{" + fields.substr(start + 1, length - 2) + "}"));
        }
        std::erase_if(fields, [](char letter) { return letter == ' ' || letter == '\n'; });
        readFields(object, fields);
        EXPECT_EQ(fieldsOf(object), fields);
    }
};
