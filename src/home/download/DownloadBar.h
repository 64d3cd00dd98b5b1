#pragma once

#include "ui/words/Resources.h"
#include "ui/words/Texts.h"

class ProgramState;
namespace quarn2d {
class QNAssetInfo;
}

// How much of a pack has arrived: a bar with running stripes, the per cent on it and the megabytes below.
class DownloadBar : public Node {
public:
    static DownloadBar* create() { return make<DownloadBar>(); }
    ~DownloadBar() override;
    bool init() override;

    void showProgressOf(const quarn2d::QNAssetInfo* pack);

private:
    void addStripes();

    Resources resources;
    Node* fill = nullptr;
    Node* stripesOutline = nullptr;
    ProgramState* stripesShader = nullptr;
    Node* caption = nullptr;
    LabelExt* word = nullptr;
    LabelExt* percentLabel = nullptr;
    Digits* sizeLabel = nullptr;
};
