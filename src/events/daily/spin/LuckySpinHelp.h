/*
 * Keeps pointers to the parts that init creates, so that playEntrance can set them moving later
 * without looking them up.
 */
#pragma once

#include "ui/dialogs/HelpOverlay.h"

#include <array>

class UISpineAnimation;

// Explains the lucky spin in three steps.
class LuckySpinHelp : public HelpOverlay {
public:
    static LuckySpinHelp* create() { return make<LuckySpinHelp>(); }
    bool init() override;

private:
    void playEntrance() override;

    Node* titleLabel = nullptr;
    Node* infoLabel = nullptr;
    Node* tapLabel = nullptr;
    std::array<Node*, 3> stepLabels{};
    UISpineAnimation* animation = nullptr;
};
