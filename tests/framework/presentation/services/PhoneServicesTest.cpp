/*
 * Checks what the game asks of the phone and how it takes the phone's replies. RecordedPhone
 * stands in for the Java side: it writes each request down as a text of the form
 * name|argument|argument and gives the answers set beforehand. Taking the requests also empties
 * the list, so each check sees just what came since the last one. Replies that arrive later, from
 * alerts and the review dialog, are made by calling the native JNI functions directly.
 */
#include "engine/files/PropertyList.h"
#include "framework/presentation/language/QNLocalizedString.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "framework/presentation/services/QNDeviceHelper.h"
#include "framework/presentation/services/QNHapticFeedback.h"
#include "framework/presentation/services/QNInAppReview.h"
#include "framework/presentation/services/QNSystemAlert.h"
#include "framework/presentation/services/QNSystemMessage.h"
#include "tests/support/Sandbox.h"
#include "tests/support/phone/RecordedPhone.h"

#include <gtest/gtest.h>
#include <jni.h>

#include <string>
#include <vector>

using namespace quarn2d;
using Texts = std::vector<std::string>;

extern "C" {
// These are the entry points that Java calls by name. Declaring them with C linkage and the same
// names lets the tests call them without a virtual machine, with null for the environment and the
// class.
void Java_Quarn2D_Utility_QNInAppReview_jniInAppReviewCompleted(JNIEnv*, jclass);
void Java_Quarn2D_Utility_QNSystemAlertHelper_jniAlertCallback(JNIEnv*, jclass, jint, jint);
}

class PhoneServicesTest : public testing::Test {
protected:
    // Drops what was asked while the fixture was set up, so that each test starts with an empty
    // list.
    PhoneServicesTest() { phone.takeRequests(); }

    static void pressButton(int alert, int button) {
        Java_Quarn2D_Utility_QNSystemAlertHelper_jniAlertCallback(nullptr, nullptr, alert, button);
    }
    // Shows an alert that only the phone holds on to, and tells its number.
    int showAlert() {
        // This reference ends with the function. A press that comes later can reach the callbacks
        // only if the shown alert is kept alive elsewhere.
        auto alert = makeRef<QNSystemAlert>("Delete 💎?", "Für immer");
        for (const char* title : {"Yes", "No"}) {
            alert->addButton(title, [this](QNSystemAlert* pressed, QNSystemAlertButton* button) {
                EXPECT_EQ(pressed->getTitle(), "Delete 💎?");
                buttons.push_back(button->getTitle());
            });
        }
        alert->addButton("Silent", nullptr);
        // The three buttons have the indices 0 to 2, so both neighbours of that range give null.
        EXPECT_EQ(alert->getButton(-1), nullptr);
        EXPECT_EQ(alert->getButton(3), nullptr);
        alert->show();
        Texts requests = phone.takeRequests();
        EXPECT_EQ(requests.size(), 1u);
        // The number follows the first bar, and stoi stops at the next one: "showAlert|12|Delete"
        // gives 12. The whole text is then compared with that number put back in.
        int number = std::stoi(requests.at(0).substr(std::string("showAlert|").size()));
        EXPECT_EQ(requests[0], "showAlert|" + std::to_string(number) + "|Delete 💎?|Für immer|Yes,No,Silent");
        return number;
    }

    RecordedPhone phone;
    Texts buttons;
};

TEST_F(PhoneServicesTest, AnAlertLivesUntilItsButtonIsPressed) {
    int first = showAlert();
    int second = showAlert();
    EXPECT_EQ(second, first + 1);
    pressButton(second, 1);
    pressButton(second, 0);
    // The alert has no button 7, yet this press uses it up: the press of "Yes" after it adds
    // nothing to the list.
    pressButton(first, 7);
    pressButton(first, 0);
    EXPECT_EQ(buttons, Texts{"No"}) << "each alert is answered once, by a button that it has";
    // Button 2 was added without a callback, so pressing it must simply do nothing.
    pressButton(showAlert(), 2);
    EXPECT_EQ(buttons, Texts{"No"});
}

TEST_F(PhoneServicesTest, AMessageArrivesWhole) {
    // The emoji takes four bytes in UTF-8, but JNI's modified UTF-8 writes it as a surrogate pair,
    // so text passed on unconverted would arrive damaged.
    QNSystemMessage::create("Saved 👍")->show();
    EXPECT_EQ(phone.takeRequests(), Texts{"showMessage|Saved 👍"});
}

TEST_F(PhoneServicesTest, TellsTheSupportWhatItNeeds) {
    Sandbox sandbox;
    PropertyList::write({{"Support", Value(" Support")},
                         {"SupportMessage", Value("Please describe the problem.")},
                         {"SupportMessageKeep", Value("Please keep this line.")}},
                        sandbox.addResource(kQNLocalizedDefaultPlist));
    // Texts that were read earlier may still be cached, so the cache is cleared after the new file
    // is written and before the mail is put together.
    QNLocalizedString::clearCache();
    QNAppHelper::showContactEmail();
    // The leading space of " Support" is what separates it from the version. Three empty lines are
    // left between the two messages for the player to write in.
    EXPECT_EQ(phone.takeRequests(), Texts{"showContactEmail|support@example.com|Oakhallow Android V2.0 Support|"
                                          "Please describe the problem.\n\n\n\nPlease keep this line."});
}

TEST_F(PhoneServicesTest, ReachesTheStoreAndOtherApplications) {
    phone.setAnswer("isInstalledApp", "true");
    EXPECT_TRUE(QNAppHelper::isInstalledApp("garden"));
    QNAppHelper::openInstalledApp("garden");
    // The empty second argument is still sent, which is why the expected text ends with a bar. The
    // overload that takes a bool makes a different request.
    QNAppHelper::showStore("com.example.garden", "");
    QNAppHelper::showStore(true);
    QNAppHelper::showStoreRate();
    QNAppHelper::openInAppUrl("https://example.com");
    EXPECT_EQ(phone.takeRequests(),
              (Texts{"isInstalledApp|garden", "openInstalledApp|garden", "showStore|com.example.garden|",
                     "showAppStore", "showStoreRate", "openInAppUrl|https://example.com"}));
    EXPECT_EQ(QNDeviceHelper::getDeviceFPS(), 90);
}

TEST_F(PhoneServicesTest, LeavesTheGameOnce) {
    QNAppHelper::exitGame();
    QNAppHelper::exitGame();
    // The second call must not reach the phone again.
    EXPECT_EQ(phone.takeRequests(), Texts{"exitGame"});
}

TEST_F(PhoneServicesTest, AsksOnceWhetherThereAreHaptics) {
    // Has to be set before the first call, since that is the only one that asks. The second call
    // relies on the remembered answer.
    phone.setAnswer("isAvailable", "true");
    QNHapticFeedback::hapticOccurred(QNHapticStyle::Button);
    QNHapticFeedback::hapticOccurred(QNHapticStyle::Button);
    EXPECT_EQ(phone.takeRequests(), (Texts{"isAvailable", "hapticOccurred|1", "hapticOccurred|1"}));
}

TEST_F(PhoneServicesTest, OnlyTheLastReviewIsReported) {
    phone.setAnswer("tryToShow", "true");
    Texts completed;
    auto complete = [] { Java_Quarn2D_Utility_QNInAppReview_jniInAppReviewCompleted(nullptr, nullptr); };
    // This callback is replaced by the next request and never runs.
    QNInAppReview::tryToShow([&] { completed.push_back("first"); });
    EXPECT_TRUE(QNInAppReview::tryToShow([&] {
        completed.push_back("second");
        // Asks again from inside the running callback. The pending callback therefore has to be
        // taken out before it is called; clearing it afterwards would lose "third".
        QNInAppReview::tryToShow([&] { completed.push_back("third"); });
    }));
    complete();
    EXPECT_EQ(completed, Texts{"second"});
    complete();
    // Nothing is pending any more, so this completion must have no effect.
    complete();
    EXPECT_EQ(completed, (Texts{"second", "third"}));
}
