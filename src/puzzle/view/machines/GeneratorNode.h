#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A machine that counts three hits and lets out gems of its colour, or waits armed until there is room for them.
class GeneratorNode : public ElementNode {
public:
    static GeneratorNode* create(Element* element) { return make<GeneratorNode>(element); }

    void updateElementSprite() override;
    void runMatchGeneratorAction();
    void runClearGeneratorAction(bool lowerDisplay);

    void playReadyAnimation();
    void backFromReady();
    bool isReady() const { return ready; }

private:
    void didClearGeneratorAction();

    RefPtr<UISpineAnimation> generatorSpine;
    bool clearing = false;
    bool ready = false;
};
