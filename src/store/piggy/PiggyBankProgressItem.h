#pragma once

#include "engine/scene/Node.h"

class LoadingBar;

// The bar under the piggy bank. Its middle is the amount from which the bank can be bought, its end all that fits.
class PiggyBankProgressItem : public Node {
public:
    static PiggyBankProgressItem* create() { return make<PiggyBankProgressItem>(); }
    bool init() override;

    void setDisplayNum(int coins);
    float getPercent() const;

private:
    LoadingBar* bar = nullptr;
    int minimum = 0;
    int maximum = 0;
};
