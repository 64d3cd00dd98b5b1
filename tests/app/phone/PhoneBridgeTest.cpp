/*
 * Checks both directions of the bridge: the settings that the Java layer fetches from the game,
 * and the list of other games read from a resource. The first test calls each Java-facing entry
 * and compares the answer with the build's constant; the second replaces the resource and restarts
 * the game before each reading.
 */
#include "BuildSettings.h"
#include "app/phone/PromoteManager.h"
#include "tests/support/phone/ServiceTest.h"

using PhoneBridgeTest = ServiceTest;

TEST_F(PhoneBridgeTest, TellsTheJavaLayerTheSettingsOfTheBuild) {
    const std::pair<const char*, const char*> settings[] = {
        {"jniUmengKey", kUmengKey},
        {"jniTAAppID", kTAAppID},
        {"jniTAServerUrl", kTAServerUrl},
        {"jniGooglePlayBillingBase64Key", kGooglePlayBillingBase64Key},
        {"jniAdmobAppID", kAdmobAppID},
        {"jniAdmobInterstitialID", kAdmobInterstitialID},
        {"jniAdmobInterstitialIDValue", kAdmobInterstitialIDValue},
        {"jniAdmobVideoID", kAdmobVideoID},
        {"jniAdmobVideoIDHigh", kAdmobVideoIDHigh},
        {"jniAdmobVideoIDExtra", kAdmobVideoIDExtra},
        {"jniAdmobVideoIDValue", kAdmobVideoIDValue},
        {"jniAdmobBannerID", kAdmobBannerID},
        {"jniAdIronSourceAppKey", kAdIronSourceAppKey},
        {"jniAdIronSourceInterstitialID", kAdIronSourceInterstitialID},
    };
    // Compared inside EXPECT_TRUE, so that a failure prints the name of the entry and not the
    // values of the keys.
    for (const auto& [entry, value] : settings)
        EXPECT_TRUE(Java::call<std::string>("Global/GlobalConfig", entry, "()Ljava/lang/String;") == value) << entry;
    EXPECT_EQ(Java::call<int>("Global/GlobalConfig", "jniGameTarget", "()I"), 2);
    EXPECT_EQ(Java::call<int>("Analysis/ThinkingAnalytics/TAConstant", "jniGetChannel", "()I"), 100);
    EXPECT_EQ(Java::call<std::string>("Analysis/Umeng/UmengManager", "getLevelExitID", "()Ljava/lang/String;"),
              "Level_Exit");
}

TEST_F(PhoneBridgeTest, RecommendsOurOtherGames) {
    const auto itemsOf = [this](const std::string& json) -> const RefVector<PromoteItem>& {
        // Ends the game so that the manager reads the new resource. The list returned by one call
        // should not be used after the next.
        killGame();
        sandbox.addResource("Promotion-GooglePlay.json", json);
        return PromoteManager::sharedInstance()->getItems();
    };
    EXPECT_TRUE(PromoteManager::sharedInstance()->getItems().empty());
    // An array that is never closed, and an object where an array is expected.
    for (const char* broken : {"[", R"({"AppID": "a"})"}) EXPECT_TRUE(itemsOf(broken).empty()) << broken;

    // Of four entries two remain: the game's own and the bare number are left out. An image of the
    // wrong kind reads as empty text, without costing the entry its place.
    const RefVector<PromoteItem>& items = itemsOf(R"([{"AppID": ")" + std::string(kAppID) + R"("}, 7,
        {"AppID": "a", "UrlScheme": "b", "MarketID": "c", "image": "d"}, {"AppID": "e", "image": 5}])");
    ASSERT_EQ(items.size(), 2u);
    EXPECT_EQ(items[0]->getAppID() + items[0]->getUrlScheme() + items[0]->getMarketID() + items[0]->getImage(), "abcd");
    EXPECT_EQ(items[1]->getImage(), "");
}
