#pragma once

#include <cstdint>

// The addresses and keys of a build, each in this one place.

inline constexpr const char* kContactEmail = "support@example.com";
inline constexpr const char* kUrlTerms = "https://example.com/terms";
inline constexpr const char* kUrlPrivacy = "https://example.com/privacy";

// The application's name in the platform's store.
inline constexpr const char* kAppID = "com.example.oakhallow";

// Each answers a plain GET with {"servertimestamp": <milliseconds since 1970>}. On a desktop the program answers for
// them.
inline constexpr const char* kTimeServer1 = "http://time1.example.com";
inline constexpr const char* kTimeServer2 = "http://time2.example.com:9990";
inline constexpr const char* kTimeServer3 = "http://time3.example.com:9990";
inline constexpr const char* kTimeServer4 = "https://time4.example.com";

// When this version's season of the treasure challenge ends, unless the remote configuration names another date.
inline constexpr const char* kTreasureChallengeEndUtcDate = "2025-1-31";

// Enciphers the saves and the configuration files. Files written under one key cannot be read under another.
inline constexpr const char* kGameEncryptKey = "0123456789";

// Whether the packed textures are enciphered, and their key.
inline constexpr bool kGameTextureEncryptionEnable = true;
inline constexpr std::uint32_t kGameTexturePvrSecretKey1 = 0x01234567;
inline constexpr std::uint32_t kGameTexturePvrSecretKey2 = 0x89abcdef;
inline constexpr std::uint32_t kGameTexturePvrSecretKey3 = 0xfedcba98;
inline constexpr std::uint32_t kGameTexturePvrSecretKey4 = 0x76543210;

// Whether the player is asked for a rating through the store's own sheet.
inline constexpr bool kRateInAppReviewEnabled = true;

// What the Java layer starts its services with. These belong to no account.
inline constexpr int kGameTarget = 2;
inline constexpr const char* kUmengKey = "000000000000000000000000";
inline constexpr const char* kTAAppID = "00000000000000000000000000000000";
inline constexpr const char* kTAServerUrl = "https://analytics.example.com";
inline constexpr const char* kGooglePlayBillingBase64Key =
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA"
    "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA";
inline constexpr const char* kAdmobAppID = "ca-app-pub-0000000000000000~0000000000";
inline constexpr const char* kAdmobInterstitialID = "ca-app-pub-0000000000000000/0000000001";
inline constexpr const char* kAdmobInterstitialIDValue = "ca-app-pub-0000000000000000/0000000002";
inline constexpr const char* kAdmobVideoID = "ca-app-pub-0000000000000000/0000000003";
inline constexpr const char* kAdmobVideoIDHigh = "ca-app-pub-0000000000000000/0000000004";
inline constexpr const char* kAdmobVideoIDExtra = "ca-app-pub-0000000000000000/0000000005";
inline constexpr const char* kAdmobVideoIDValue = "ca-app-pub-0000000000000000/0000000006";
// Without one there are no banners.
inline constexpr const char* kAdmobBannerID = "ca-app-pub-0000000000000000/0000000007";
inline constexpr const char* kAdIronSourceAppKey = "000000000";
inline constexpr const char* kAdIronSourceInterstitialID = "0000000000000000";
