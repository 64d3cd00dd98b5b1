/*
 * Passes a message's text to a Java method that takes one string and returns nothing; a null
 * message is ignored.
 */
#include "framework/presentation/services/QNSystemMessageHelper_Android.h"

#include "engine/java/Java.h"
#include "framework/presentation/services/QNSystemMessage.h"

namespace quarn2d {

void QNSystemMessageHelper_Android::showMessage(const QNSystemMessage* message) {
    if (!message) return;
    Java::call("Quarn2D/Utility/QNSystemMessageHelper", "showMessage", "(Ljava/lang/String;)V", message->getMessage());
}

}
