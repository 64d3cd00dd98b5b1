#pragma once

#include "engine/scene/Layer.h"

namespace quarn2d {

// A layer that can take the back key. It goes to the top-most layer shown that wants it.
class QNLayerBase : public Layer {
public:
    static QNLayerBase* create() { return make<QNLayerBase>(); }

    virtual void enableKeyboard();
    virtual void disableKeyboard();
    // True when the layer has handled the key, which then reaches none below.
    virtual bool onKeyBackAction() { return false; }

    void onKeyReleased(KeyCode code, Event* event) override;

protected:
    bool keyboardEnabled = false;
    RefPtr<KeyListener> keyboardListener;
};

}
