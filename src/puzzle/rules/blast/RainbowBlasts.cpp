#include "puzzle/rules/blast/BombBlasts.h"

#include "framework/core/QNRandom.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/Draw.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "ui/util/Fitted.h"

#include <map>

using quarn2d::QNRandom;

namespace {

// Of the wave of two rainbows, and how long the first stays after the wave's last hit.
constexpr float kWaveSpeed = 3800;
constexpr float kWaveLinger = 0.2f;

using Gems = RefVector<ElementNode>;
using GemsByColor = std::map<ElementColor, Gems>;

// What a rainbow could take in the window, row by row.
GemsByColor arrangeColorElements(const Blast& blast, bool onlyPlainGems) {
    GemsByColor colors;
    for (TilePos pos : blast.page.getCurrentWindow()) {
        const Element* element = blast.page.isTileMatchable(pos) ? blast.elementAt(pos) : nullptr;
        if (!element || element->getMatchColor() == ElementColor::None || !element->isStatusMatchable(false)) continue;
        if (onlyPlainGems && !element->isNormalElement()) continue;
        colors[element->getColor()].append(blast.layer.getElementLayer()->getElementAt(pos));
    }
    return colors;
}

// Those of which there are most, in the order of the colours.
std::vector<ElementColor> commonestColors(const GemsByColor& colors) {
    std::vector<ElementColor> commonest;
    std::size_t most = 0;
    for (const auto& [color, gems] : colors) {
        if (gems.size() > most) commonest.clear();
        if (gems.size() >= most) commonest.push_back(color);
        most = std::max(most, gems.size());
    }
    return commonest;
}

// Puts the rainbow's targets in a random order, and tells when each ray has done its work. Targets that are not among
// the views need no flight.
std::vector<float> castRays(const ElementNode& rainbow, const Gems& views) {
    MatchInfo& info = matchInfoOf(rainbow);
    info.randomExplodedElements();
    std::vector<float> arrivals;
    for (const Element* target : info.getExplodedElements()) {
        auto view = std::ranges::find(views, target, &ElementNode::getElement);
        float length = 0;
        if (view != views.end()) {
            length = rainbow.getPosition().distance((*view)->getPosition() - Vec2(0, fitted(kOffsetYBombRainbowAnim)));
        }
        float start = kTimeBombRainbowExplodePrepare + arrivals.size() * kTimeBombRainbowExplodeTileDelay;
        float flight = length / (kLengthBombRainbowLight * tileSide()) * kTimeBombRainbowLightMoveTotal;
        arrivals.push_back(info.getMatchDelayTime() + start + flight + kTimeBombRainbowDisapear);
    }
    return arrivals;
}

// Each colour that ties takes the lead by the toss of a coin, so later ones have the better chance.
Gems chooseGemsToTint(const Blast& blast) {
    GemsByColor colors = arrangeColorElements(blast, true);
    ElementColor chosen = ElementColor::None;
    for (ElementColor color : commonestColors(colors)) {
        if (chosen == ElementColor::None || QNRandom::randomBool()) chosen = color;
    }
    return colors[chosen];
}

BombType tintOf(BombType partner) {
    if (!isLineBomb(partner)) return partner;
    return QNRandom::randomBool() ? BombType::Row : BombType::Column;
}

}

void checkExplodingRainbow(Blast blast, const ElementNode& rainbow) {
    MatchInfo& info = matchInfoOf(rainbow);
    GemsByColor colors = arrangeColorElements(blast, false);
    if (info.getExplodeColor() == ElementColor::None && !colors.empty()) {
        info.setColorExplode(randomOf(commonestColors(colors)), ElementColor::None);
    }
    const Gems& gems = colors[info.getExplodeColor()];
    for (ElementNode* gem : gems) {
        info.addExplodedElement(gem->getElement());
        matchInfoOf(*gem).setExplode(BombType::Rainbow);
        blast.group.addMatchingElement(gem, MatchType::Explosion);
    }

    // They all burst together, when the last ray has arrived.
    std::vector<float> arrivals = castRays(rainbow, gems);
    for (Element* target : info.getExplodedElements()) {
        target->getMatchInfo()->setMatchDelayTime(std::ranges::max(arrivals));
        blast.covers.handTo(*target);
    }
    info.setClearDelayTime(kTimeBombRainbowClear);
}

void checkMatchingRainbowBomb(BombPair& pair) {
    ElementNode& rainbow = *pair.find(BombType::Rainbow);
    ElementNode& partner = pair.partnerOf(rainbow);
    MatchInfo& info = matchInfoOf(rainbow);
    // The partner stays out of the group: it goes off among the new bombs, when its own ray arrives.
    Blast blast = pair.ignite({&rainbow});
    partner.getElement()->setStatus(MatchStatus::Matched);
    info.addExplodedElement(partner.getElement());

    Gems views = chooseGemsToTint(blast);
    for (ElementNode* gem : views) {
        matchInfoOf(*gem).setExplode(blast.bomb1, blast.bomb2);
        matchInfoOf(*gem).setTintBomb(tintOf(bombTypeOf(&partner)));
        blast.group.addMatchingElement(gem, MatchType::Combination);
        info.addExplodedElement(gem->getElement());
    }
    views.append(&partner);

    std::vector<float> arrivals = castRays(rainbow, views);
    for (std::size_t i = 0; i < arrivals.size(); ++i) {
        Element* target = info.getExplodedElements()[i];
        target->getMatchInfo()->setMatchDelayTime(arrivals[i]);
        blast.covers.handTo(*target);
    }
    float raysStart = info.getMatchDelayTime() + kTimeBombRainbowExplodePrepare;
    info.setClearDelayTime(std::ranges::max(arrivals) - raysStart + kTimeBombRainbowDisapear);
}

void checkMatchingRainbowRainbow(BombPair& pair) {
    Blast blast = pair.ignite({&pair.first, &pair.second}, true);
    if (!blast.page.isUnderMinecart(blast.origin)) blast.hitAllWalls(blast.origin, kTimeBombMixRainbowPrepare);
    float lastHit = 0;
    for (TilePos pos : blast.page.getCurrentWindow()) {
        if (pos == blast.origin) continue;
        float delay = kTimeBombMixRainbowPrepare + ringTime({blast.origin, blast.origin}, pos, kWaveSpeed);
        if (pair.standsOn(pos) && blast.page.isTileFallable(pos)) {
            blast.hitAllWalls(pos, delay);
        } else if (blast.hitWithWalls(pos, delay)) {
            lastHit = std::max(lastHit, delay);
        }
    }
    matchInfoOf(pair.first).setClearDelayTime(lastHit + kWaveLinger);
}
