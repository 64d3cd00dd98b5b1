#pragma once

#include "rooms/model/config/skins/ParticleItemCfg.h"
#include "rooms/model/config/skins/SkinInvocationCfg.h"
#include "rooms/model/config/skins/SkinItemCfg.h"

// One way to furnish a slot: what it costs beyond the slot's price, what it is made of and how it appears.
class SkinCfg : public Ref {
public:
    // What a slot shows before the player has chosen anything.
    static constexpr int kOldSkinID = 0;

    explicit SkinCfg(ConfigRecord record);

    int getID() const { return id; }
    int getVideoPrice() const { return videoPrice; }
    bool needExtraVideo() const { return videoPrice > 0; }
    // In coins.
    int getExtraPrice() const { return extraPrice; }
    bool needExtraCoin() const { return extraPrice > 0; }
    bool isGift() const { return gift; }

    const RefMap<int, SkinItemCfg>& getSkinItemCfgs() const { return items; }
    SkinItemCfg* getSkinItem(int itemID) const { return items.get(itemID); }
    bool isContainSkinItem(int itemID) const { return items.contains(itemID); }
    int getTotalSkinItemCount() const { return static_cast<int>(items.size()); }
    // −1 without items.
    int getMinZOrder() const;

    const ParticleItemCfgs& getParticleItemCfgs() const { return particles; }
    ParticleItemCfg* getParticleItem(int itemID) const { return particles.get(itemID); }
    float getParticleDelayTime() const { return particleDelay; }
    // The wait before this skin when a finished room shows all its slots one after another.
    float getContinuousDelayTime() const { return continuousDelay; }
    SkinInvocationCfg* getSkinInvocationCfg() const { return invocation; }

private:
    int id;
    int videoPrice;
    int extraPrice;
    bool gift;
    float particleDelay;
    float continuousDelay;
    RefMap<int, SkinItemCfg> items;
    ParticleItemCfgs particles;
    RefPtr<SkinInvocationCfg> invocation;
};
