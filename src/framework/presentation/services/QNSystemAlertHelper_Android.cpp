/*
 * Sends an alert's texts to Java under a fresh number and keeps the alert in a shared map until a
 * button is reported under that number. The report enters through the JNI function at the bottom,
 * which leads to the button's action and then to the removal of the map's entry.
 */
#include "framework/presentation/services/QNSystemAlertHelper_Android.h"

#include "engine/base/RefMap.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "framework/presentation/services/QNSystemAlert.h"

#include <string>
#include <vector>

namespace quarn2d {

namespace {

constexpr const char* kClass = "Quarn2D/Utility/QNSystemAlertHelper";
constexpr const char* kShowAlert = "showAlert";
constexpr const char* kShowAlertSignature = "(ILjava/lang/String;Ljava/lang/String;[Ljava/lang/String;)V";

struct Alerts {
    RefMap<std::int32_t, QNSystemAlert> shown;
    std::int32_t nextId = 0;
};

Alerts& alerts() { return *shared<Alerts>(); }

}

void QNSystemAlertHelper_Android::showAlert(QNSystemAlert* alert) {
    // One that cannot be shown would wait for its button for good.
    if (!alert || !Java::hasMethod(kClass, kShowAlert, kShowAlertSignature)) return;
    std::vector<std::string> titles;
    // Java gets only the titles, in the order of the buttons, so the index it reports can be used
    // on the same list.
    for (const QNSystemAlertButton* button : alert->getButtons()) titles.push_back(button->getTitle());
    std::int32_t alertId = alerts().nextId++;
    // Entered before Java is called, so that a press finds its alert however early it comes.
    alerts().shown.set(alertId, alert);
    Java::call(kClass, kShowAlert, kShowAlertSignature, alertId, alert->getTitle(), alert->getMessage(), titles);
}

void QNSystemAlertHelper_Android::buttonPressed(std::int32_t alertId, std::int32_t buttonIndex) {
    // Holds a reference of its own, so the alert outlives its action whatever that does to the
    // map.
    RefPtr<QNSystemAlert> alert = alerts().shown.get(alertId);
    if (!alert) return;
    if (QNSystemAlertButton* button = alert->getButton(buttonIndex)) button->callback(alert, button);
    alerts().shown.erase(alertId);
}

}

extern "C" JNIEXPORT void JNICALL Java_Quarn2D_Utility_QNSystemAlertHelper_jniAlertCallback(JNIEnv*, jclass,
                                                                                            jint alertId,
                                                                                            jint buttonIndex) {
    quarn2d::QNSystemAlertHelper_Android::buttonPressed(alertId, buttonIndex);
}
