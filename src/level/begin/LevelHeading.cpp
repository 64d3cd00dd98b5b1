/*
 * Lays out the title plate, the panel below it and the message line for a level that is about to
 * begin. The public entry makes a short-lived Builder, which settles difficulty, retry and first
 * try once in its constructor, so that the three parts drawn from it agree. Title, panel and
 * message then each pick their layout from that state. Above the builder stand constant tables of
 * places, sizes and colours, many with separate values for single languages. The caller gets back
 * the panel and the title's emblem, and the emblem may be null.
 */
#include "level/begin/LevelHeading.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/progress/SnowItemData.h"
#include "level/LevelLook.h"
#include "level/LevelSkeletons.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/play/Level.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Spot kPlateAt{-12, 586};
constexpr Spot kEmblemAt{-461, 30.5f};
constexpr UISpineAnimationID kEmblemAnimation{247};

// Heights count from the plate's lower edge.
struct Line {
    Fit size;
    Fit height;
};
struct TwoLines {
    Line first;
    Line second;
};
// The first number in a Fit is the common value, and those after it replace it for the languages
// they name: the size here is 108 for the Cjk group and 120 for the rest.
constexpr Line kOnlyLine{.size = Fit(120, Cjk(108)), .height = Fit(124, Zh(120), (Zht | Ja)(116))};
// Smaller than the ordinary title but at its height, so a change to the height of kOnlyLine moves
// this one too.
constexpr Line kTreasureLine{.size = 100, .height = kOnlyLine.height};
constexpr TwoLines kHardLines{
    .first = {.size = Fit(100, Ru(96), Zh(92), Vi(88)), .height = Fit(144, (Ru | Ko)(148), Zht(140))},
    .second = {.size = Fit(56, Ru(50), (Chinese | Tr)(46), Ko(45), Vi(40)),
               .height = Fit(66, (Ru | Zh)(63), (Zht | Ko | Tr)(60), Vi(58))},
};
constexpr TwoLines kOneShotLines{
    .first = {.size = Fit(100, Ru(83), Zh(92), (It | Ko)(98), Vi(97), Th(108), Id(84)),
              .height = Fit(144, Ru(148), (Es | It)(147), (Zht | Ja | Vi)(140), Ko(146))},
    .second = {.size = Fit(56, Ru(50), (Chinese | Tr)(46), Ko(52), Vi(53)),
               .height = Fit(66, Ru(72), (Es | Zh | It | Vi)(60), (Zht | Ja)(56), Ko(59), Tr(64))},
};
constexpr TwoLines kFirstTryLines{
    .first = {.size = Fit(95, Zh(92), Vi(88), (Ru | Pt)(85), Th(100), Id(79)),
              .height = Fit(150, (Ru | Ko)(148), (Zht | Ja)(147), Vi(139), Tr(140), Id(146))},
    .second = {.size = Fit(51, Ru(50), (Chinese | Tr)(46), Ko(45), Vi(40)),
               .height = Fit(66, Ru(73), (Pt | Id)(68), (Chinese | Ja)(63), Ko(60), Vi(64), Tr(65))},
};

constexpr Vec2 kPanelAt(2.5f, 254);
constexpr float kGoalPairDistance = 382;

// A picture of what is tripled, with its name on it.
struct Prize {
    const char* frame;
    Spot at;
    float scale = 1;
    const char* name;
    TextStyle nameStyle;
    Spot nameAt;
};
constexpr Color4 kYellow(255, 234, 0);
constexpr Prize kFlowers{
    .frame = "LevelBeginAlert/TripleFlowers.png",
    .at = {0, -50},
    .name = "SnowRoom.TripleFlowers",
    .nameStyle = {.size = Fit(50, Ru(46), De(45)),
                  .color = kYellow,
                  .outline = {{127, 16, 198}, 5},
                  .shadow = {{102, 0, 166}, {1.2f, -1.2f}}},
    .nameAt = {Fit(-6, Zh(6), Zht(3), Ja(1)), Fit(-79, (Zht | Ja)(-84), Vi(-82), Tr(-83.5f), Th(-87))}};
// The name hangs on the picture and shrinks with it: 50 at a scale of 0.865 comes out at about 43,
// the common size of the name on kChests, which is not scaled.
constexpr Prize kCrowns{
    .frame = "LevelBeginAlert/TripleCrowns.png",
    .at = {-260, -41},
    .scale = 0.865f,
    .name = "OneShot.TripleCrowns",
    .nameStyle = {.size = Fit(50, (Ru | De)(44), (Pt | Th)(53), (Es | Vi)(48), (Chinese | Tr)(52), Fr(46)),
                  .color = kYellow,
                  .outline = {{166, 0, 3}, 5},
                  .shadow = {{166, 0, 3}, {1.2f, -1.2f}}},
    .nameAt = {Fit(0, Zh(18), Zht(14), Ja(11), Tr(4)), Fit(-90, (Zht | Ja)(-93), Vi(-91.5f), Tr(-94))}};
constexpr Prize kChests{
    .frame = "LevelBeginAlert/TripleChests.png",
    .at = {268, -55.5f},
    .name = "OneShot.TripleChests",
    .nameStyle = {.size = Fit(43, Ru(38), Pt(44), Es(42), De(39)),
                  .color = kYellow,
                  .outline = {{0, 99, 204}, 5},
                  .shadow = {{0, 99, 204}, {1.2f, -1.2f}}},
    .nameAt = {Fit(0, Ru(-3), Zh(18), Zht(14), Ja(11), Tr(4)), Fit(-64, (Pt | Tr)(-66), (Zht | Ja)(-67), Vi(-63))}};

constexpr TextStyle kFlowerHint{
    .size = Fit(48, (Chinese | Ko)(54), Ja(51), Th(52)),
    .wrap = Fit(800, (Ru | Es)(1000), (Pt | Fr)(980), Chinese(950), De(900), It(860), (Ja | Ko)(1100), Id(1030)),
    .lineSpacing = -6};
constexpr Spot kFlowerHintAt{Fit(0, Zh(8), (Zht | Ja)(6)), Fit(143, Vi(140), Th(138))};
// Shared by the hint and by the plus sign between the prizes, so a change here shows in both.
constexpr TextStyle kOneShotInk{.color = {176, 23, 1}, .shadow = {{252, 163, 42}, {3, -3}}};
constexpr TextStyle kOneShotHint =
    kOneShotInk.sized(Fit(48, (Ru | Id)(45), (Chinese | Th)(60)))
        .wrapped(Fit(800, (Ru | Id)(1080), (Pt | De)(980), Es(960), (Chinese | Vi)(900), It(920), Fr(950), Tr(880)),
                 Fit(0, Th(-15)));
constexpr Spot kOneShotHintAt{Fit(0, Zh(8), Zht(6)), Fit(135, (Ko | Ja | Th)(130))};
constexpr Spot kPlusAt{8, -65};

struct Ink {
    Color4 face;
    Color4 shadow;

    // Takes the style by value, so the constant passed in stays as it was and can be used with
    // another ink.
    TextStyle on(TextStyle style) const {
        style.color = face;
        style.shadow = {shadow, {3, -3}};
        return style;
    }
};
// These two go by difficulty: normal, hard, super hard, and one shot.
constexpr Ink kFlowerHintInks[] = {
    {.face = {213, 115, 61}, .shadow = {255, 247, 225}},
    {.face = {183, 87, 197}, .shadow = {252, 233, 254}},
    {.face = {214, 86, 32}, .shadow = {255, 246, 215}},
};
constexpr Color4 kPale(255, 255, 255, 240);
constexpr Ink kMessageInks[] = {
    {.face = {213, 115, 61}, .shadow = kPale},
    {.face = {161, 70, 209}, .shadow = kPale},
    {.face = {214, 55, 103}, .shadow = kPale},
    {.face = {197, 63, 26}, .shadow = {255, 226, 79}},
};
constexpr TextStyle kMessage{.size = 80};
constexpr float kMessageY = 7;
// 30 lower than kMessageY, because the panels with prizes are themselves placed lower than the one
// with goals.
constexpr float kMessageUnderPrizesY = -23;

// Looks up an ink by the number of the difficulty and falls back to the first entry where the
// table has none. In the three entries of kFlowerHintInks, index 2 gives the last one and index 3
// gives entry 0. A new difficulty needs its own row in the tables, or it is drawn in the colours
// of a normal level.
template <std::size_t N> const Ink& inkOf(const Ink (&inks)[N], LevelDifficulty difficulty) {
    const auto index = static_cast<std::size_t>(difficulty);
    return inks[index < N ? index : 0];
}

// The name is put on the picture and not on the panel, so nameAt counts from the picture, and
// moving a prize takes its name along.
void putPrize(Node* panel, const Prize& prize) {
    Sprite* sprite = put(panel, frame(prize.frame), prize.at, {.scale = prize.scale});
    put(sprite, text(prize.name, prize.nameStyle), prize.nameAt);
}

// Holds the level by a plain pointer without owning it, so a builder must not outlive the level.
// The put methods are const: they add nodes to the container but leave the builder's state alone.
class Builder {
public:
    Builder(Level* level, LevelBeginTag tag)
        : level(level), difficulty(level->getDisplayDifficulty()), retry(tag == LevelBeginTag::Retry) {
        UserData* user = DataManager::currentUser();
        // Worked out in the body, where isOneShot can read the difficulty that the initializer
        // list has filled. A retry or a one shot level is never a first try, whatever the saved
        // data say, and the methods below rely on that when they test firstTry before isOneShot.
        firstTry = user->getSnowItemData()->isOpen() && user->getLevelBeginData()->isFirstTryForFlower(level) &&
                   !retry && !isOneShot();
    }

    UISpineAnimation* putTitle(Node* container) const {
        Sprite* plate = put(container, picture(levelArt("TitleBG", difficulty)), kPlateAt);
        // Difficulty shapes the title only in the main scene. A level of another scene gets the
        // single line, unless it is a first try.
        const bool isHard = level->getLevelScene() == LevelScene::Main && difficulty != LevelDifficulty::Normal;
        if (!isHard && !firstTry) {
            // A treasure level borrows the super hard colours for its words; any other single line
            // is written in the normal ones.
            putLine(plate, firstLine(), isTreasure() ? kTreasureLine : kOnlyLine,
                    isTreasure() ? LevelDifficulty::SuperHard : LevelDifficulty::Normal);
            return nullptr;
        }
        // The first try is tested first, so a hard level takes that layout on its first try and
        // names its difficulty in the second line instead.
        const TwoLines& lines = firstTry ? kFirstTryLines : isOneShot() ? kOneShotLines : kHardLines;
        putLine(plate, firstLine(), lines.first, difficulty);
        putLine(plate, secondLine(), lines.second, difficulty);
        return putEmblem(plate);
    }

    // Chooses one of three panels: flowers for a first try, crowns and chests for a one shot level
    // that is not a retry, and the level's goals for the rest.
    Node* putPanel(Node* container) const {
        if (firstTry) return putFlowerPanel(container);
        if (isOneShot() && !retry) return putOneShotPanel(container);

        // A one shot level gets this far only as a retry, and then it takes a fixed picture
        // instead of the one that levelArt names.
        const std::string file = isOneShot() ? "Alert/AlertBG/GoalBG4.webp" : levelArt("GoalBG", difficulty);
        Node* panel = put(container, picture(file), kPanelAt);
        // Without a goal config the panel stays empty but is still returned.
        if (const GoalCfg* goal = level->getGoalCfg())
            putGoals(panel, goal->getItems(), kGoalPairDistance, level->getLevelCfg()->getFlowerCountInCfg());
        return panel;
    }

    void putMessage(Node* container) const {
        // Has to match the choice in putPanel: these are the two cases in which prizes are shown.
        const bool underPrizes = firstTry || (isOneShot() && !retry);
        put(container, text("LevelBegin.Message", inkOf(kMessageInks, difficulty).on(kMessage)),
            {0, underPrizes ? kMessageUnderPrizesY : kMessageY});
    }

private:
    bool isOneShot() const { return difficulty == LevelDifficulty::OneShot; }
    bool isTreasure() const { return level->getLevelScene() == LevelScene::TreasureChallenge; }

    // Treasure is tested first, so such a level is titled by the round of the challenge and not by
    // its ID, whatever its difficulty.
    std::string firstLine() const {
        if (isTreasure())
            return uiText("LevelBegin.Title.Treasure", DataManager::currentUser()->getTreasureChallenge()->getRound());
        if (isOneShot()) return uiText("OneShot.Title");
        return firstTry ? uiText("SnowRoom.FirstTry") : uiText("LevelBegin.Title", level->getLevelID());
    }

    // Used only for titles of two lines. A hard level 12 on its first try joins the level's name
    // and the hard title with a space. A one shot level gives its number here, since its first
    // line is taken. putTitle comes here with normal difficulty only on a first try, so the last
    // return has just hard and super hard to tell apart.
    std::string secondLine() const {
        if (firstTry) {
            const std::string name = uiText("Common.Level2", level->getLevelID());
            return difficulty == LevelDifficulty::Normal ? name : name + " " + uiText("LevelBegin.Title.Hard");
        }
        if (isOneShot()) return uiText("LevelBegin.Title", level->getLevelID());
        return uiText(difficulty == LevelDifficulty::Hard ? "LevelBegin.Title.Hard" : "LevelBegin.Title.SuperHard");
    }

    // The words are already looked up and filled in, so they go in as a literal and not as a key.
    // The colours are passed separately because a single line does not follow the level's
    // difficulty.
    static void putLine(Node* plate, const std::string& words, const Line& line, LevelDifficulty colors) {
        put(plate, literal(words, levelTitleStyle(colors, line.size)), {0, line.height}, {.from = At::Bottom});
    }

    UISpineAnimation* putEmblem(Node* plate) const {
        const UISpineFileID file = retry ? LevelSkeletons::PlayOnShootAni : LevelSkeletons::LevelBeginShootAni;
        UISpineAnimation* emblem = putSkeleton(plate, file, kEmblemAt, {.z = 1});
        // Without the skeleton the title simply has no emblem, and the caller gets null as it does
        // for a single line.
        if (!emblem) return nullptr;
        emblem->setAnimation(kEmblemAnimation, retry);
        emblem->setTimeScale(0);
        return emblem;
    }

    Node* putFlowerPanel(Node* container) const {
        Node* panel = put(container, picture(levelArt("GoalLightBG", difficulty)), kPanelAt - Vec2(0, 10));
        putPrize(panel, kFlowers);
        // Three inks are enough for this hint, because a one shot level never gets the flower
        // panel.
        put(panel, text("SnowRoom.FirstTry.Hint", inkOf(kFlowerHintInks, difficulty).on(kFlowerHint)), kFlowerHintAt);
        return panel;
    }

    Node* putOneShotPanel(Node* container) const {
        // 254 less 20 puts this panel at 234, while the flower panel comes to 244.
        Node* panel = put(container, picture(levelArt("GoalBG", difficulty)), kPanelAt - Vec2(0, 20));
        putPrize(panel, kCrowns);
        put(panel, literal("+", kOneShotInk.inFont(kNumberFont).sized(130)), kPlusAt);
        putPrize(panel, kChests);
        put(panel, text("OneShot.OneChance", kOneShotHint), kOneShotHintAt);
        return panel;
    }

    Level* level;
    LevelDifficulty difficulty;
    bool retry;
    // A first try earns more flowers.
    bool firstTry = false;
};

}

LevelHeading LevelHeading::putInto(Node* container, Level* level, LevelBeginTag tag) {
    const Builder builder(level, tag);
    LevelHeading heading;
    heading.titleAnimation = builder.putTitle(container);
    heading.goalPanel = builder.putPanel(container);
    builder.putMessage(container);
    return heading;
}
