/*
 * Draws the images of the settings dialog and of the dialogs around it, for languages, avatars,
 * consent to ads, free coins, the envelope and the rating. Functions fetch sheets, pictures and a
 * skeleton from Content by path and fill them with drawings composed of shared shapes and tones. A
 * canvas has its origin in the middle, and y grows upwards. One function also writes a JSON list,
 * whose entries name the pictures made beside it. The functions share no state but the Content
 * passed in, and an array of Feature objects ties them together.
 */
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

// The settings, and what is reached from them.
namespace {

constexpr Size kIconSize(120, 120);

// The name becomes part of a path, of an id and of JSON text, where nothing escapes it, so it must
// hold neither quotes nor backslashes. The title is merely painted and is free of that rule.
struct Game {
    const char* name;
    const char* title;
    Sky sky;
    Drawing hero;
};

void addSettings(Content& content) {
    Sheet& sheet = content.sheet("Alert/SettingsAlert/SettingsAlert");
    // Puts the folder and the ending around the name, so Close becomes SettingsAlert/Close.png. It
    // holds the sheet by reference and must not outlive this function.
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("SettingsAlert/" + name + ".png", size, drawing);
    };
    add("Close", {140, 140}, closeButton());
    // The banner is 160 high and sits 20 above the middle, so it spans −60 to 100: flush with the
    // top of the 200 high canvas, with 40 left empty below.
    add("PageSelect", {740, 200}, at({0, 20}, {740, 160}, banner(kCream)));
    add("PageNormal", {740, 200}, at({0, 22}, {700, 140}, pill(kSand)));
    add("NameBG", {1060, 170}, well());
    add("IconEdit", {130, 130}, roundButton(kOrange, sign::pencil()));
    add("ButtonGreen", {750, 200}, button(kGreen));
    add("ButtonGreenCircle", {210, 210}, roundButton(kGreen));
    add("HintBG", {520, 150}, tray(40));

    const Ink ink{kWhite, kGreen.deep};
    add("IconLanguage", kIconSize, glyph(sign::globe(), ink));
    add("IconContactUs", kIconSize, glyph(sign::mail(), ink));
    add("IconAboutGame", kIconSize, glyph(sign::info(), ink));
    // A name here makes two files: Music gives IconMusicOn.png and IconMusicOff.png.
    const std::pair<std::string, Shape> switches[] = {{"Notifications", sign::bell()},
                                                      {"Effect", sign::speaker()},
                                                      {"Music", sign::note()},
                                                      {"Hints", sign::bulb()},
                                                      {"Shake", sign::vibration()}};
    for (const auto& [name, shape] : switches) {
        add("Icon" + name + "On", kIconSize, glyph(shape, ink));
        // Derived from the same shape as the On icon and of the same size, so that either fits the
        // place of the other.
        add("Icon" + name + "Off", kIconSize, faded(0.75f, glyph(sign::off(shape), ink)));
    }

    add("MoreGameBG", {1690, 990}, well());
    add("MoreGameButton", {480, 160}, button(kGreen));
    add("CornerMark", {1500, 10}, flat(faded(kSand.deep, 0.35f), 5));
    // The std::string is needed because two C strings cannot be joined with a plus.
    for (const char* corner : {"LB", "LT", "RB", "RT"}) add(std::string("Corner") + corner, {36, 36}, badge(kGold));
}

// None of them exists.
void addOtherGames(Content& content) {
    const Game games[] = {{"Harbour", "Little Harbour", Sky::Day, thing::boat(kRed)},
                          {"Lanterns", "Pumpkin Nights", Sky::Night, thing::pumpkin()},
                          {"Snow", "Snowy Hills", Sky::Winter, snowman()}};
    // Holds the JSON array while it grows. The opening bracket comes with the first entry, so
    // there must be at least one game.
    std::string list;
    for (const auto& [name, title, sky, hero] : games) {
        // Painted from back to front. The hero spans −690 to −310 across and the title −310 to
        // 490, so the two meet without overlapping.
        content.picture(std::string("Alert/SettingsAlert/") + name + ".webp", {1480, 520},
                        framed(landscape(sky) + at({-500, -10}, {380, 380}, hero) +
                               at({90, 110}, {800, 150}, word(title, {kWhite, kPlum.deep}))));
        const std::string id = std::string("sample.") + name;
        // The first entry begins with [{"AppID":"sample.Harbour" and ends with "image":"Harbour"},
        // and the later ones start with a comma. The image is the bare name of the picture above,
        // without folder or ending.
        list += (list.empty() ? "[" : ",") + (R"({"AppID":")" + id + R"(","UrlScheme":")" + id + R"(","MarketID":")" +
                                              id + R"(","image":")" + name + R"("})");
    }
    content.file("Promotion-GooglePlay.json", list + "]");
}

void addLanguages(Content& content) {
    Sheet& sheet = content.sheet("Alert/LanguageAlert/LanguageAlert");
    sheet.add("LanguageAlert/SelectBG.png", {1600, 940}, well());
    sheet.add("LanguageAlert/ButtonNormal.png", {500, 170}, button(kCream));
    sheet.add("LanguageAlert/ButtonSelect.png", {500, 170}, button(kYellow));
    sheet.add("LanguageAlert/Mark.png", {100, 100}, symbol(sign::check(), kGreen));
}

void addProfile(Content& content) {
    Sheet& sheet = content.sheet("Alert/AvatarAlert/AvatarAlert");
    sheet.add("AvatarAlert/NameBG.png", {410, 120}, well(kSand, 36));
    sheet.add("AvatarAlert/Edit.png", {100, 100}, roundButton(kOrange, sign::pencil()));
    // The well spans −425 to 235 on a canvas from −430 to 430, which keeps the top 195 clear.
    sheet.add("AvatarAlert/ContentBG.png", {1260, 860}, at({0, -95}, {1220, 660}, well()));
    sheet.add("AvatarAlert/MaskUp.png", {1160, 8}, flat(faded(kSand.deep, 0.3f), 4));
    sheet.add("AvatarAlert/MaskDown.png", {1160, 8}, flat(faded(kSand.deep, 0.3f), 4));
    sheet.add("AvatarAlert/Selected.png", {530, 140}, button(kOrange));
    sheet.add("AvatarAlert/Unselected.png", {530, 140}, button(kCream));
    sheet.add("AvatarAlert/Right.png", {96, 96}, badge(kGreen, sign::check()));
    sheet.add("AvatarAlert/Lock.png", {84, 84}, thing::padlock());
    sheet.add("AvatarAlert/Gift.png", {120, 120}, thing::gift(kRed));
    sheet.add("AvatarAlert/HintBG.png", {440, 150}, tray(24));
    content.picture("Alert/NameAlert/NameBG.webp", {1080, 220}, well());
}

void addConsent(Content& content) {
    Sheet& sheet = content.sheet("Alert/PersonalizedAds/PersonalizedAdsAlert");
    sheet.add("PersonalizedAdsAlert/Girl.png", {820, 1340}, figure());
    sheet.add("PersonalizedAdsAlert/Right.png", {84, 84}, badge(kGreen, sign::check()));
    sheet.add("PersonalizedAdsAlert/Close.png", {140, 140}, closeButton());
}

void addFreeCoins(Content& content) {
    Sheet& sheet = content.sheet("Alert/FreeCoinAlert/FreeCoinAlert");
    sheet.add("FreeCoinAlert/GreenButtonBig.png", {700, 230}, button(kGreen));
    // The rays reach from −310 to 250 and so touch the lower edge of the picture. The chest comes
    // last, in front of them.
    content.picture("Alert/FreeCoinAlert/SceneBG.webp", {1300, 620},
                    well() + at({0, -30}, {560, 560}, rays()) + at({0, -40}, {460, 460}, thing::openChest()));
}

void addEnvelope(Content& content) {
    Sheet& sheet = content.sheet("Alert/EnvelopAlert/EnvelopAlert");
    sheet.add("EnvelopAlert/Close.png", {140, 140}, closeButton());
    // Shrunk before the turn, to give the tilted ends more room inside the canvas.
    sheet.add("EnvelopAlert/TitleBG.png", {1080, 290}, turned(-5, inset(0.86f, ribbon(kRed))));
    sheet.add("EnvelopAlert/RewardBGBig.png", {980, 200}, well());
    sheet.add("EnvelopAlert/RewardBGSmall.png", {800, 180}, well());
    sheet.add("EnvelopAlert/Coin.png", {130, 130}, thing::coin());
    sheet.digits("EnvelopAlert/Num/", 96, {kGold, kBrown.deep});

    // One landscape serves as the backdrop of both cards.
    const Drawing view = landscape(Sky::Day);
    content.picture("Alert/EnvelopAlert/CardUpdate.webp", {1780, 680},
                    framed(view + at({0, 30}, {520, 520}, castle()) + at({600, -90}, {440, 440}, portrait())),
                    Scaled::From720);
    content.picture("Alert/EnvelopAlert/CardClaim.webp", {860, 1160},
                    framed(view + at({0, -40}, {600, 940}, figure(kGuide, Mood::Laughing))), Scaled::From720);
    content.skeleton(SharedSkeletons::EnvelopAni).add({2100, 1400}, dialog(kRed));
}

void addRating(Content& content) {
    Sheet& sheet = content.sheet("Alert/RateAlert/RateAlert");
    sheet.add("RateAlert/InfoBG.png", {1360, 600}, well());
    sheet.add("RateAlert/Girl1.png", {380, 620}, figure(kGuide, Mood::Sad));
    sheet.add("RateAlert/Girl2.png", {380, 620}, figure(kGuide, Mood::Laughing));
    sheet.add("RateAlert/Star.png", {190, 190}, thing::star());
    sheet.add("RateAlert/BtnBlue.png", {620, 220}, button(kBlue));
    sheet.add("RateAlert/BtnRed.png", {620, 220}, button(kRed));
    sheet.add("RateAlert/Like.png", {104, 104}, glyph(sign::thumb(), {kWhite, kGreen.deep}));
    // The same thumb turned upside down, so a change of the sign shows in both answers.
    sheet.add("RateAlert/Dislike.png", {104, 104}, turned(180, glyph(sign::thumb(), {kWhite, kRed.deep})));
}

// The functions lie in an unnamed namespace and are reached through this array, so a new one has
// to be listed here. The elements are constructed in this order, but their order relative to
// objects of other source files is not fixed, so none of the functions may count on that.
const Feature kFeatures[] = {Feature(addSettings), Feature(addOtherGames), Feature(addLanguages), Feature(addProfile),
                             Feature(addConsent),  Feature(addFreeCoins),  Feature(addEnvelope),  Feature(addRating)};

}
