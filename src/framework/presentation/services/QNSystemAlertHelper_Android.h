#pragma once

#include <cstdint>

namespace quarn2d {

class QNSystemAlert;

// Shows alerts through the Java layer, which reports the pressed button by the alert's number.
class QNSystemAlertHelper_Android {
public:
    static void showAlert(QNSystemAlert* alert);
    // An unknown number is ignored; an unknown button only closes the alert.
    static void buttonPressed(std::int32_t alertId, std::int32_t buttonIndex);
};

}
