#pragma once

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

// Enciphers the saves and the configuration files. Files written under one key cannot be read under another.
inline constexpr const char* kGameEncryptKey = "0123456789";
