#pragma once

#include "events/collect/CollectDialog.h"

// Introduces the treasure collect: what to collect, the next stage, and the grand prize at its end.
class TreasureCollectAlert : public CollectDialog {
public:
    static TreasureCollectAlert* create() { return make<TreasureCollectAlert>(); }
    bool init() override;
    void close() override;

private:
    // Stands on the window's lower edge, beside the frame.
    struct Figure {
        Node* node = nullptr;
        Vec2 place;
        Vec2 hidingPlace;
    };

    // The distance is from the middle, negative to the left.
    Figure addFigure(Node* node, float distance, float hiddenBy);
    void playEntrance() override;
    void playExit() override;
    void playAction();

    std::vector<Figure> figures;
};
