#pragma once

#include <string>

namespace quarn2d {

// The application and its surroundings: its name and version, the store, other applications, web pages and e-mail.
class QNAppHelper_Android {
public:
    static std::string appVersion();
    static std::string appName();

    // In the system's browser, or in one inside the application.
    static void openUrl(const std::string& url);
    static void openInAppUrl(const std::string& url);

    // The application's own page, or that of another one.
    static void showStore(bool flag);
    static void showStore(const std::string& appId, const std::string& marketId);
    static void showStoreRate();

    // An e-mail to the support, with what they need to know filled in.
    static void showContactEmail();

    static bool isInstalledApp(const std::string& app);
    static void openInstalledApp(const std::string& app);

    // Asks once, however often it is called.
    static void exitGame();
};

}
