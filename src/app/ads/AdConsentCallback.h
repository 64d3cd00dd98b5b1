/*
 * Names the events of the consent form and declares the methods that post them, one for each name.
 */
#pragma once

#include "app/ads/UMPStatus.h"

// These events carry no value. After kAdConsentCallbackEventUMPDidObtain a listener can read the
// new status from AppInfo, where it is stored before the event is posted.
inline constexpr const char* kAdConsentCallbackEventUMPDidCache = "kAdConsentCallbackEventUMPDidCache";
inline constexpr const char* kAdConsentCallbackEventUMPUpdateAlertDidCache =
    "kAdConsentCallbackEventUMPUpdateAlertDidCache";
inline constexpr const char* kAdConsentCallbackEventUMPShowFailed = "kAdConsentCallbackEventUMPShowFailed";
inline constexpr const char* kAdConsentCallbackEventUMPDidObtain = "kAdConsentCallbackEventUMPDidObtain";
inline constexpr const char* kAdConsentCallbackEventATTDidObtain = "kAdConsentCallbackEventATTDidObtain";

// Turns the Java layer's reports about the consent form into events.
class AdConsentCallback {
public:
    static void adConsentUMPDidCache();
    static void adConsentUMPUpdateAlertDidCache();
    static void adConsentUMPShowFailed();
    // Stores the answer first.
    static void adConsentUMPDidObtain(UMPStatus status);
    static void adConsentATTDidObtain();
};
