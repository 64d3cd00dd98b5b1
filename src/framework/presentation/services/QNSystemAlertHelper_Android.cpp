#include "framework/presentation/services/QNSystemAlertHelper_Android.h"

#include "engine/java/Java.h"
#include "framework/presentation/services/QNSystemAlert.h"

#include <string>
#include <vector>

namespace quarn2d {

namespace {

constexpr const char* kClass = "Quarn2D/Utility/QNSystemAlertHelper";
constexpr const char* kShowAlert = "showAlert";
constexpr const char* kShowAlertSignature = "(ILjava/lang/String;Ljava/lang/String;[Ljava/lang/String;)V";

}

RefMap<std::int32_t, QNSystemAlert> QNSystemAlertHelper_Android::shownAlerts;
std::int32_t QNSystemAlertHelper_Android::nextAlertId = 0;

void QNSystemAlertHelper_Android::showAlert(QNSystemAlert* alert) {
    // One that cannot be shown would wait for its button for good.
    if (!alert || !Java::hasMethod(kClass, kShowAlert, kShowAlertSignature)) return;
    std::vector<std::string> titles;
    for (const QNSystemAlertButton* button : alert->getButtons()) titles.push_back(button->getTitle());
    std::int32_t alertId = nextAlertId++;
    shownAlerts.set(alertId, alert);
    Java::call(kClass, kShowAlert, kShowAlertSignature, alertId, alert->getTitle(), alert->getMessage(), titles);
}

void QNSystemAlertHelper_Android::buttonPressed(std::int32_t alertId, std::int32_t buttonIndex) {
    RefPtr<QNSystemAlert> alert = shownAlerts.get(alertId);
    if (!alert) return;
    if (QNSystemAlertButton* button = alert->getButton(buttonIndex)) button->callback(alert, button);
    shownAlerts.erase(alertId);
}

}

extern "C" JNIEXPORT void JNICALL Java_Quarn2D_Utility_QNSystemAlertHelper_jniAlertCallback(JNIEnv*, jclass,
                                                                                            jint alertId,
                                                                                            jint buttonIndex) {
    quarn2d::QNSystemAlertHelper_Android::buttonPressed(alertId, buttonIndex);
}
