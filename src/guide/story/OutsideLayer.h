#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "ui/words/Resources.h"

class Scene;

// The intro in front of the castle: one dialogue, after which the castle or the garden opens.
class OutsideLayer : public quarn2d::QNLayerBase {
public:
    static Scene* scene();
    static OutsideLayer* create() { return make<OutsideLayer>(); }

    bool init() override;
    void onEnterTransitionDidFinish() override;
    bool onKeyBackAction() override { return true; }

private:
    void showDialog();
    void onDialogDidDismiss();

    Resources resources;
};
