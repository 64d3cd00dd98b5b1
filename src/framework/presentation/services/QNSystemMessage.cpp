/*
 * Hands the message to the helper, which shows it through Java.
 */
#include "framework/presentation/services/QNSystemMessage.h"

#include "framework/presentation/services/QNSystemMessageHelper_Android.h"

namespace quarn2d {

void QNSystemMessage::show() { QNSystemMessageHelper_Android::showMessage(this); }

}
