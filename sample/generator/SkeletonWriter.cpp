/*
 * Turns the rows of a skeleton into JSON text and a page of its pictures. The constructor lines up
 * the slots (glow, parts, debris, sparks), then works out a scene for every animation: the
 * motions, and the looks that fit. Animations with equal scenes share one timeline. What a slot
 * shows is named by a row of "+" and "-", one for each look. Timelines mention such a name and
 * skins turn it into a picture, so both depend on the same order of looks.
 */
#include "sample/generator/SkeletonWriter.h"

#include "sample/families/Lights.h"
#include "sample/generator/ListText.h"
#include "sample/generator/PackJson.h"
#include "sample/generator/Package.h"
#include "sample/generator/Screens.h"

#include "ui/animation/UISpineAnimationNames.h"

#include <fnmatch.h>

#include <cmath>
#include <set>
#include <sstream>

namespace {

using enum Motion::Ease;
using Sparkle = Motion::Sparkle;
using Effect = std::map<Sparkle, Motion>;
using Strings = std::vector<std::string>;

// The skins that the game asks for. A skeleton has them all, so that each of them undoes the one before.
constexpr const char* kSkins =
    "Glint1 Glint2 Glint3 Glint4 Glint5 Glint6 Color1 Color2 Color3 Color4 Color5 Color6 Lantern1 Lantern2 Lantern3 "
    "Lantern4 Lantern5 Lantern6 Bush1 Bush2 Bush3 Lv0 Lv1 Lv2 Lv3 Lv4 Lv5 Skin1 Skin2 Skin3 Skin4 Skin5 Skin6 Stage1 "
    "Stage2 Stage3 Stage4 Stage5 Box1 Box2 Box3 Boat0 Boat1 knight0 knight1 Jackpot Prize Normal 1 2 3 4 Red Green "
    "Yellow Blue Purple Cyan Bule Burple Reward10 Reward20 Reward21 Reward30 Reward31 Reward35 Reward40 Reward41 "
    "Reward42 Reward50 Reward51 Reward52 Reward60 Reward61 Reward62 Reward70 Reward71 Reward72 Reward110 Reward111";
// Picked by the number of the Ease, so the order has to be that of the enum.
constexpr const char* kEaseNames[] = {"inOut", "in", "out", "linear", "step"};

// How far across sparks fly: without pictures, and otherwise for each unit of the largest one.
constexpr float kPlainReach = 260;
// A largest side of 200 gives a reach of 320; one of 600 would give 960 and is held at 900.
constexpr float kReachOfPicture = 1.6f;
constexpr float kWidestReach = 900;
// How far each piece goes sideways, and how hard it is thrown up. Every entry costs a slot of its
// own in a skeleton with debris.
constexpr Vec2 kDebrisFlights[] = {{-95, 45}, {80, 60}, {-40, 85}, {35, 95}, {110, 15}, {-70, 5}};
constexpr float kDebrisFall = 150;

// Slots keep the address of an effect, and getSlots recognises the glow by it, so there must be
// just one object. None and Twinkle are absent, which leaves the glow out of such scenes.
const Effect& glowEffect() {
    static const Motion kBurst{.scale = {{0, {0.4f, 0.4f}, Out}, {0.6f, {1, 1}}},
                               .opacity = {{0, 0, Out}, {0.15f, 0.9f}, {0.7f, 0}}};
    static const Effect kEffect = {{Sparkle::Glow, {.opacity = {{0, 0}, {0.5f, 0.8f}, {1, 0}}}},
                                   {Sparkle::Burst, kBurst},
                                   {Sparkle::Shatter, kBurst}};
    return kEffect;
}

// The sparks twinkle along with a glow. In both kinds of burst they grow from a quarter of their
// reach to slightly beyond it.
const Effect& sparkEffect() {
    static const Motion kTwinkle{.scale = {{0, {0.62f, 0.62f}, Linear}, {1, {0.78f, 0.78f}}},
                                 .rotation = {{0, 0, Linear}, {1, 12}},
                                 .opacity = {{0, 0}, {0.5f, 0.85f}, {1, 0}}};
    static const Motion kBurst{.scale = {{0, {0.25f, 0.25f}, Out}, {1, {1.05f, 1.05f}}},
                               .rotation = {{0, 0, Out}, {1, 25}},
                               .opacity = {{0, 0, Out}, {0.15f, 1}, {0.5f, 1}, {1, 0}}};
    static const Effect kEffect = {
        {Sparkle::Twinkle, kTwinkle}, {Sparkle::Glow, kTwinkle}, {Sparkle::Burst, kBurst}, {Sparkle::Shatter, kBurst}};
    return kEffect;
}

// Each piece is thrown up, turns, and falls.
const std::vector<Effect>& debrisEffects() {
    static const std::vector<Effect> kEffects = [] {
        std::vector<Effect> effects;
        for (const Vec2& top : kDebrisFlights) {
            // The pieces may share one picture, so each starts at an angle of its own: {80, 60}
            // turns from 240 to 480.
            Motion flight{.scale = {{0.5f, {1, 1}}, {1, {0.6f, 0.6f}}},
                          .rotation = {{0, top.y * 4, Linear}, {1, top.y * 4 + top.x * 3}},
                          .opacity = {{0, 1}, {0.65f, 1}, {1, 0}}};
            // Steps of 0.125 are exact in binary, so the ninth key falls on 1 precisely. The piece
            // {80, 60} starts at (20, 0), is at (60, 15) halfway and ends at (100, -90).
            for (float time = 0; time <= 1; time += 0.125f)
                flight.position.push_back(
                    {time, {top.x * (0.25f + time), top.y * 2.5f * time - kDebrisFall * 1.6f * time * time}, Linear});
            effects.push_back({{Sparkle::Shatter, flight}});
        }
        return effects;
    }();
    return kEffects;
}

Strings wordsOf(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

bool fits(const std::string& patterns, const std::string& animation) {
    if (patterns == "*") return true;
    // "Idle* *Lv2" is tried as "Idle*" and then as "*Lv2". After the last pattern the end is the
    // length of the text, which finishes the loop.
    for (std::size_t first = 0, end; first < patterns.size(); first = end + 1) {
        end = std::min(patterns.find(' ', first), patterns.size());
        if (fnmatch(patterns.substr(first, end - first).c_str(), animation.c_str(), 0) == 0) return true;
    }
    return false;
}

// The search runs from the back, so that the last row wins. The result points into the rows, which
// must not change while a scene holds it.
const Motion* lastFitting(const std::vector<Skeleton::Move>& moves, const std::string& animation) {
    const auto move =
        std::find_if(moves.rbegin(), moves.rend(), [&](const auto& row) { return fits(row.animations, animation); });
    return move == moves.rend() ? nullptr : &move->motion;
}

// The game's animations, each with the motion that fits it.
const std::map<std::string, const Motion*>& gameAnimations() {
    // The map sorts the names and drops repeated ones, and writeSkeleton takes its list of
    // animations from it in that order.
    static const auto kAnimations = [] {
        std::map<std::string, const Motion*> animations;
        for (const char* name : kUISpineAnimationNames) {
            if (*name) animations[name] = &motion::fitting(name);
        }
        return animations;
    }();
    return kAnimations;
}

std::string listed(const Strings& entries, char open, char close) {
    std::string text(1, open);
    // Every entry brings a comma and the last one is taken back; an empty list has none to lose.
    for (const std::string& entry : entries) text += entry + ',';
    if (!entries.empty()) text.pop_back();
    return text + close;
}
std::string list(const Strings& entries) { return listed(entries, '[', ']'); }
std::string object(const Strings& members) { return listed(members, '{', '}'); }
// Nothing is escaped, so a text must hold neither quotation marks nor backslashes.
std::string inQuotes(const std::string& text) { return '"' + text + '"'; }
std::string member(const std::string& name, const std::string& value) { return inQuotes(name) + ':' + value; }

// A value may yield several numbers joined by commas, which then stand side by side in the list of
// the key. With 2 seconds, the pair (3, 4) at 0.5 with the ease In gives the time 1, then 3, 4 and
// "in".
template <class Key, class Values> std::string keysOf(const std::vector<Key>& keys, float seconds, Values values) {
    Strings entries;
    for (const Key& key : keys)
        entries.push_back(
            list({textOf(key.time * seconds), values(key.value), inQuotes(kEaseNames[static_cast<int>(key.ease)])}));
    return list(entries);
}

std::string placeOf(const Rect& place, char between) {
    return textOf(place.minX()) + between + textOf(place.minY()) + between + textOf(place.size.width) + between +
           textOf(place.size.height);
}

std::string fileNameOf(const std::string& path) { return path.substr(path.rfind('/') + 1); }

}

SkeletonWriter::SkeletonWriter(const Skeleton& skeleton, Strings names, float unit, Package& package)
    : skeleton(skeleton), unit(unit), animations(std::move(names)) {
    // The slots have to come first: the warnings read their looks, and the roles of a scene follow
    // their order.
    addSlots();
    warnOfUnusedRows(package);
    std::map<Scene, std::size_t> known;
    for (const std::string& animation : animations) {
        // Leads from a scene to its index in `scenes`, so an animation that comes out like an
        // earlier one only adds its name there.
        const auto [place, isNew] = known.try_emplace(sceneOf(animation), scenes.size());
        if (isNew) scenes.emplace_back(place->first, Strings());
        scenes[place->second].second.push_back(animation);
    }
}

// The writer's own bones begin with "_", so that a part may have any name.
void SkeletonWriter::addSlots() {
    static const Look kGlow{std::make_shared<Picture>(Canvas::record(kSparkSize, light(kYellow.light)))};
    static const Look kSparks{std::make_shared<Picture>(Canvas::record(kSparkSize, sparkles(kGold)))};
    float largest = 0;
    for (const Skeleton::Part& part : skeleton.parts) {
        for (const Look& look : part.looks)
            largest = std::max({largest, look.picture->size.width, look.picture->size.height});
    }
    // Only the pictures of parts are measured, not debris. A negative reach means that none was
    // set, and a reach of 0 gives a scale of 0, with which both glow and sparks are left out.
    const float fitting = largest > 0 ? std::min(largest * kReachOfPicture, kWidestReach) : kPlainReach;
    const float scale = (skeleton.sparkReach < 0 ? fitting : skeleton.sparkReach) / kSparkSize.width;

    if (scale > 0) slots.push_back({"_glow", {kGlow}, nullptr, &glowEffect(), scale});
    for (const Skeleton::Part& part : skeleton.parts)
        slots.push_back({part.name, {part.looks.begin(), part.looks.end()}, &part});
    const auto& debris = skeleton.debrisPart.looks;
    // Each flight gets a slot with all the looks of the debris. The number of slots grows with
    // every one, which keeps their names apart.
    for (const Effect& flight : debrisEffects()) {
        if (!debris.empty())
            slots.push_back(
                {"_debris" + std::to_string(slots.size()), {debris.begin(), debris.end()}, nullptr, &flight});
    }
    if (scale > 0) {
        slots.push_back({"_sparks", {kSparks}, nullptr, &sparkEffect(), scale});
        // These come after the gold sparks, and the last fitting look is shown, so they replace
        // the gold just where their animations and skins apply.
        std::ranges::copy(skeleton.sparkPart.looks, std::back_inserter(slots.back().looks));
    }
    for (const Slot& slot : slots) {
        for (const Look& look : slot.looks) {
            // The result equals the number of pictures when the look's picture is not among them
            // yet. One that several slots share, as debris is, thus takes its place on the page
            // once.
            if (regionOf(look) == pictures.size()) pictures.push_back(look.picture);
        }
    }
}

void SkeletonWriter::warnOfUnusedRows(Package& package) const {
    // Being a set, it spares repeated warnings for a row that is given several times.
    std::set<std::string> rows;
    for (const auto& move : skeleton.motions) rows.insert(move.animations);
    for (const auto& event : skeleton.events) rows.insert(event.animations);
    for (const Slot& slot : slots) {
        for (const Look& look : slot.looks) rows.insert(look.animations);
    }
    for (const auto& part : skeleton.parts) {
        for (const auto& move : part.motions) rows.insert(move.animations);
    }
    for (const std::string& row : rows) {
        for (const std::string& pattern : wordsOf(row)) {
            if (std::ranges::none_of(animations, [&](const std::string& name) { return fits(pattern, name); }))
                package.warn(skeleton.name + ": no animation is called " + pattern);
        }
    }
}

SkeletonWriter::Scene SkeletonWriter::sceneOf(const std::string& animation) const {
    // The skeleton's own rows come first. An armature's animation need not be among the game's,
    // and then a motion is fitted to its name directly.
    Scene scene{lastFitting(skeleton.motions, animation), {}, {}};
    if (!scene.motion) {
        const auto known = gameAnimations().find(animation);
        scene.motion = known != gameAnimations().end() ? known->second : &motion::fitting(animation);
    }
    // With neither parts nor motions of its own, a skeleton would show nothing in an animation
    // without sparkle, so it twinkles there.
    const bool isPlain = scene.motion->sparkle == Sparkle::None && skeleton.parts.empty() && skeleton.motions.empty();
    const Sparkle sparkle = isPlain ? Sparkle::Twinkle : scene.motion->sparkle;
    for (const Slot& slot : slots) {
        Role& role = scene.roles.emplace_back(Role{nullptr, ""});
        if (slot.part) role.motion = lastFitting(slot.part->motions, animation);
        if (slot.effect && slot.effect->contains(sparkle)) role.motion = &slot.effect->at(sparkle);
        // The picture stays empty, by which getAnimation knows that this slot is to be left out.
        if (slot.effect && !role.motion) continue;
        // With looks for "*" and "Idle*", the animation "IdleLv1" gives "++" and "BoxClearLv1"
        // gives "+-". Skins play no role yet; getSkin settles them.
        for (const Look& look : slot.looks) role.picture += fits(look.animations, animation) ? '+' : '-';
    }
    for (const Skeleton::Event& event : skeleton.events) {
        if (fits(event.animations, animation)) scene.events.push_back(event.name);
    }
    return scene;
}

std::size_t SkeletonWriter::regionOf(const Look& look) const {
    return std::ranges::find(pictures, look.picture) - pictures.begin();
}

std::string SkeletonWriter::getBones() const {
    Strings bones = {R"({"name":"_whole"})", R"({"name":"_clock"})"};
    for (const Slot& slot : slots) {
        const Vec2 pivot = (slot.part ? slot.part->pivot : skeleton.sparkOrigin) * unit;
        Strings bone = {member("name", inQuotes(slot.name)), member("x", textOf(pivot.x)), member("y", textOf(pivot.y)),
                        member("scaleX", textOf(slot.scale)), member("scaleY", textOf(slot.scale))};
        // Glow, debris and sparks get no parent: they stay at the origin of the sparks while the
        // whole moves.
        if (slot.part) bone.push_back(R"("parent":"_whole")");
        bones.push_back(object(bone));
    }
    return list(bones);
}

// At rest a part shows the looks that belong to all animations.
static std::string restingPicture(const std::vector<Skeleton::Look>& looks) {
    std::string picture;
    for (const Skeleton::Look& look : looks) picture += look.animations == "*" ? '+' : '-';
    return picture;
}

std::string SkeletonWriter::getSlots() const {
    Strings entries;
    for (const Slot& slot : slots) {
        // A part decides for itself; of the effects only the glow adds light. Effects have no
        // picture at rest, so they appear in animations only.
        const bool addsLight = slot.part ? slot.part->addsLight : slot.effect == &glowEffect();
        entries.push_back(object({member("name", inQuotes(slot.name)), member("bone", inQuotes(slot.name)),
                                  member("picture", inQuotes(slot.part ? restingPicture(slot.looks) : "")),
                                  member("additive", addsLight ? "true" : "false")}));
    }
    return list(entries);
}

// The default skin has the empty name. Another one tells only where it differs.
std::string SkeletonWriter::getSkin(const std::string& skin) const {
    Strings members;
    for (std::size_t index = 0; index < slots.size(); ++index) {
        const Slot& slot = slots[index];
        if (std::ranges::find(slot.looks, skin, &Look::skinName) == slot.looks.end()) continue;
        // Takes in every name that the slot may be asked for: the one at rest, which getSlots
        // writes, and those of all scenes.
        std::set<std::string> names = {restingPicture(slot.looks)};
        for (const auto& [scene, sceneNames] : scenes) names.insert(scene.roles[index].picture);
        Strings choices;
        for (const std::string& name : names) {
            const Look* shown = nullptr;
            for (std::size_t i = 0; i < name.size(); ++i) {
                const Look& look = slot.looks[i];
                // The last look wins. If a plain one is followed by one for "Lv2", the name "++"
                // means the first in the default skin and the second in "Lv2".
                if (name[i] == '+' && (look.skinName.empty() || look.skinName == skin)) shown = &look;
            }
            // When a plain look wins, the default skin already tells of it. A name without any
            // look to show gets no entry either.
            if (!shown || shown->skinName != skin) continue;
            const Size size = shown->picture->size * unit;
            choices.push_back(member(
                name, object({member("region", inQuotes(std::to_string(regionOf(*shown)))),
                              member("x", textOf(shown->offset.x * unit)), member("y", textOf(shown->offset.y * unit)),
                              member("width", textOf(size.width)), member("height", textOf(size.height))})));
        }
        members.push_back(member(slot.name, object(choices)));
    }
    return object(members);
}

std::string SkeletonWriter::getBoneKeys(const Motion& motion, float seconds) const {
    const auto pairText = [](const Vec2& pair) { return textOf(pair.x) + ',' + textOf(pair.y); };
    Strings members;
    if (!motion.scale.empty()) members.push_back(member("scale", keysOf(motion.scale, seconds, pairText)));
    if (!motion.rotation.empty()) members.push_back(member("rotation", keysOf(motion.rotation, seconds, textOf)));
    if (!motion.position.empty()) {
        // Places are lengths and take the unit; scale and rotation are free of it.
        const auto placeText = [&](const Vec2& place) { return pairText(place * unit); };
        members.push_back(member("position", keysOf(motion.position, seconds, placeText)));
    }
    return object(members);
}

std::string SkeletonWriter::getAnimation(const Scene& scene, const Strings& names) const {
    const float seconds = scene.motion->seconds;
    // The bone "_clock" carries nothing: its one key gives the animation its length.
    Strings bones = {member("_whole", getBoneKeys(*scene.motion, seconds)),
                     member("_clock", getBoneKeys({.rotation = {{1, 0}}}, seconds))};
    Strings shown;
    for (std::size_t index = 0; index < slots.size(); ++index) {
        const Slot& slot = slots[index];
        const auto& [motion, picture] = scene.roles[index];
        if (picture.empty()) continue;
        if (motion) bones.push_back(member(slot.name, getBoneKeys(*motion, seconds)));
        Strings keys = {member("picture", "[[0," + inQuotes(picture) + "]]")};
        // The bones carry no opacity, so that of the whole is written to each slot. A slot's own
        // replaces it; the two are not multiplied.
        const auto& opacity = motion && !motion->opacity.empty() ? motion->opacity : scene.motion->opacity;
        // Only the last number varies: an opacity of 0.5 is 127.5 of 255 and is rounded to 128.
        const auto colorText = [](float alpha) { return "255,255,255," + textOf(std::round(alpha * 255)); };
        if (!opacity.empty()) keys.push_back(member("color", keysOf(opacity, seconds, colorText)));
        shown.push_back(member(slot.name, object(keys)));
    }
    Strings events;
    for (const std::string& event : scene.events) events.push_back(list({textOf(seconds), inQuotes(event)}));
    Strings others;
    // The first name carries the timelines and the others are listed as its equals. There is
    // always a first one, since the constructor adds a name with every scene.
    std::transform(names.begin() + 1, names.end(), std::back_inserter(others), inQuotes);
    return member(names.front(), object({member("also", list(others)), member("bones", object(bones)),
                                         member("slots", object(shown)), member("events", list(events))}));
}

std::string SkeletonWriter::getMembers() const {
    static const Strings kGameSkins = wordsOf(kSkins);
    std::set<std::string> skinNames(kGameSkins.begin(), kGameSkins.end());
    for (const Slot& slot : slots) {
        for (const Look& look : slot.looks) skinNames.insert(look.skinName);
    }
    Strings skins;
    // The empty name sorts before all others, so the default skin is written first.
    for (const std::string& skin : skinNames) skins.push_back(member(skin.empty() ? "default" : skin, getSkin(skin)));
    Strings timelines;
    for (const auto& [scene, names] : scenes) timelines.push_back('\n' + getAnimation(scene, names));
    return member("bones", getBones()) + ",\n" + member("slots", getSlots()) + ",\n" + member("skins", object(skins)) +
           ",\n" + member("animations", object(timelines));
}

// One set of files serves all screens, since it tells its pictures' sizes itself.
void SkeletonWriter::writeSkeleton(const Skeleton& skeleton, bool asJson, Package& package) {
    Strings names;
    for (const auto& [name, motion] : gameAnimations()) names.push_back(name);
    const SkeletonWriter writer(skeleton, std::move(names), 1, package);
    const Page page(writer.pictures, kScreen1080.pixelsPerUnit);
    std::string atlas = "page " + fileNameOf(skeleton.name) + ".webp\n";
    // A region is called by its picture's number, the same that getSkin writes through regionOf.
    for (std::size_t i = 0; i < writer.pictures.size(); ++i)
        atlas += "region " + placeOf(page.getPlace(i), ' ') + ' ' + std::to_string(i) + '\n';
    package.add(skeleton.name + ".webp", page);
    package.add(skeleton.name + ".atlas", atlas + "end\n");

    const std::string text = object({writer.getMembers()});
    if (asJson) return package.add(skeleton.name + ".json", text);
    // The packed form is made by parsing the same text, so both formats hold one tree.
    rapidjson::Document tree;
    package.add(skeleton.name + ".skel", JsonPacker::pack(tree.Parse(text.c_str())));
}

void SkeletonWriter::writeArmature(const Skeleton& skeleton, Package& package) {
    const std::string name = fileNameOf(skeleton.name);
    // An armature has an animation of its own name and those that its motions name in full. "Door"
    // with motions for "Open Idle*" has "Door" and "Open"; a pattern only chooses among the names
    // and adds none.
    std::set<std::string> names = {name};
    for (const Skeleton::Move& move : skeleton.motions) {
        for (const std::string& word : wordsOf(move.animations)) {
            if (word.find_first_of("*?[") == std::string::npos) names.insert(word);
        }
    }
    // Lengths are divided by 3.375, so a picture 337.5 wide is told as 100. The page keeps its
    // pixels, as they do not depend on this unit.
    const SkeletonWriter writer(skeleton, {names.begin(), names.end()}, 1 / kDesignUnit, package);
    const Page page(writer.pictures, kScreen1080.pixelsPerUnit);
    Strings regions;
    // The four numbers come as one entry with commas inside, so the list holds x, y, width and
    // height.
    for (std::size_t i = 0; i < writer.pictures.size(); ++i)
        regions.push_back(member(std::to_string(i), list({placeOf(page.getPlace(i), ',')})));
    const std::string picture = object({member("file", inQuotes(name + "0.webp")), member("regions", object(regions))});
    package.add(skeleton.name + "0.webp", page);
    package.add(skeleton.name + ".ExportJson",
                object({member("name", inQuotes(name)), member("pictures", list({picture})), writer.getMembers()}));
}
