#pragma once

namespace quarn2d {

class QNSystemMessage;

// Shows messages through the Java layer.
class QNSystemMessageHelper_Android {
public:
    static void showMessage(const QNSystemMessage* message);
};

}
