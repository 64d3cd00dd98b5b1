#include "tests/support/phone/ServiceTest.h"

#include "app/analytics/FirebaseConfig.h"
#include "desktop/GameView.h"
#include "desktop/PhoneSettings.h"
#include "engine/files/Files.h"
#include "framework/core/events/QNEvent.h"
#include "framework/core/events/QNEventCenter.h"

using quarn2d::QNEventCenter;

ServiceTest::WithoutJava::WithoutJava() { Java::setMachine(nullptr); }
ServiceTest::WithoutJava::~WithoutJava() { GameView::startJava(); }

ServiceTest::ServiceTest() {
    const std::string resources = Files::getResourceRoot();
    PhoneSettings::setSavesFolder(sandbox.path() + "saves");
    PhoneSettings::setLanguage("en");
    setPhone("terminal", "keep");
    GameView::load();
    // Puts back the root from before the load, so the test reads the same resources whatever the
    // load has chosen.
    Files::setResourceRoot(resources);
}

ServiceTest::~ServiceTest() {
    // The callbacks hold `this` and are known by the address of `ear`, so they must go before the
    // members do.
    QNEventCenter::sharedInstance()->removeListener(&ear);
    GameView::destroyed();
    // Called for its side effect: it takes the remaining lines, so the next test does not hear
    // them.
    said("nobody");
    PhoneSettings::clear();
}

void ServiceTest::setPhone(const std::string& property, const std::string& value) {
    PhoneSettings::set(property, value);
}

void ServiceTest::wait(double seconds) {
    clock.pass(seconds);
    GameView::passTime(seconds);
}

ServiceTest::Texts ServiceTest::said(const std::string& service) {
    const std::string prefix = '[' + service + "] ";
    Texts lines;
    // Takes the lines of all services and drops those of the others, so asking for one service
    // loses what another said before.
    for (const std::string& line : Java::call<Texts>("Phone/Terminal", "take", "()[Ljava/lang/String;")) {
        if (line.starts_with(prefix)) lines.push_back(line.substr(prefix.size()));
    }
    return lines;
}

void ServiceTest::fetch(std::initializer_list<std::pair<std::string, std::string>> values) {
    for (const auto& [key, value] : values) setPhone("remote." + key, value);
    FirebaseConfig::updateConfig();
    wait();
}

void ServiceTest::listenTo(std::initializer_list<const char*> events) {
    for (const char* name : events) {
        QNEventCenter::sharedInstance()->addListener(name, &ear, [this](quarn2d::QNEvent* event) {
            names.push_back(event->getName());
            objects.push_back(event->getUserData());
        });
    }
}
