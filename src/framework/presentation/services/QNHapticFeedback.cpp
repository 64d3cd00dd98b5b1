#include "framework/presentation/services/QNHapticFeedback.h"

#include "framework/presentation/services/QNHapticFeedback_Android.h"

namespace quarn2d {

QNHapticFeedback::Status QNHapticFeedback::m_status = Status::Unknown;

bool QNHapticFeedback::isAvailable() {
    if (m_status == Status::Unknown) {
        m_status = QNHapticFeedback_Android::isAvailable() ? Status::Available : Status::Unavailable;
    }
    return m_status == Status::Available;
}

void QNHapticFeedback::hapticOccurred(QNHapticStyle style) {
    if (isAvailable()) QNHapticFeedback_Android::hapticOccurred(style);
}

}
