/*
 * Composes the pictures of four dialogs by placing ready-made drawings side by side with at() and
 * laying them over each other with +. Larger pictures are stored on their own, and the small parts
 * of the download dialog share a sheet. earning() holds the layout that two pictures have in
 * common and takes the currency that differs.
 */
#include "sample/art/Art.h"

// The small dialogs of the home screen.
namespace {

// From a won level, at the right of which the stamp goes, to what it earns.
Drawing earning(const Drawing& currency) {
    // The currency's square is 320 wide around -385, so its left side falls exactly on the edge of
    // the 1090 wide picture.
    return well() + at({-385, 0}, {320, 320}, light() + inset(0.8f, currency)) +
           at({-205, 0}, {100, 100}, symbol(sign::arrow(270), kOrange)) + at({180, 0}, {640, 460}, [](Canvas& canvas) {
               tray()(canvas);
               // Three rows of four gems. The kind grows by one with each column and starts one
               // higher in the middle row: 1 2 3 4, then 2 3 4 5, then 1 2 3 4. So no gem has its
               // like beside, above or below it.
               for (int cell = 0; cell < 12; ++cell)
                   canvas.draw(gem(cell * 5 % 4 + cell / 4 % 2 + 1),
                               {-216 + 144.0f * (cell % 4), 140 - 140.0f * (cell / 4)}, 124);
           });
}

void addPrompts(Content& content) {
    content.picture("Alert/CrownNotEnough/Info1.webp", {1090, 600}, earning(thing::crown()));
    content.picture("Alert/CrownNotEnough/Info2.webp", {1090, 600}, earning(thing::flower()));

    content.picture("Alert/ComingSoon/ComingSoon.webp", {1240, 720},
                    framed(landscape(Sky::Sunset) + at({0, 60}, {440, 440}, castle())));
    content.picture("Alert/ComingSoon/HintBG.webp", {1160, 136}, pill(kOrange));

    // The parts are laid in reading order, each over those before it; the green button must follow
    // the white pill it lies on.
    content.picture("Alert/Notifications/Info.webp", {1420, 660},
                    at({}, {1320, 660}, panel(kOrange)) +
                        at({-440, 0}, {380, 380}, light() + inset(0.8f, symbol(sign::bell(), kGold))) +
                        at({230, -52}, {720, 130}, pill(kWhite)) +
                        at({440, -52}, {150, 84}, button(kGreen, sign::check())));

    Sheet& download = content.sheet("Alert/DownloadAlert/DownloadAlert");
    download.add("DownloadAlert/InfoBG.png", {1320, 600}, well() + at({-390, 0}, {480, 480}, house()));
    download.add("DownloadAlert/Box.png", {280, 280}, thing::crate());
    download.add("DownloadAlert/Bubble.png", {132, 132}, badge(kGreen));
    download.add("DownloadAlert/Right.png", {76, 76}, glyph(sign::check()));
    // Besides the digits, single letters stand for the other signs: 'm', for one, draws " MB" with
    // its space.
    download.digits("DownloadAlert/Num/", 42, {kWood}, {{'P', "."}, {'C', ","}, {'-', " / "}, {'m', " MB"}});
    content.picture("Alert/DownloadAlert/DownloadBG.webp", {209, 107}, barTrack());
    content.picture("Alert/DownloadAlert/DownloadBar.webp", {82, 77}, barFill());
    // Slanted by 45 degrees, stripes that repeat every 50.9 meet the edge every 72, which is the
    // picture's side. So the pattern goes on without a break when it is tiled, and a new size
    // needs a new distance.
    content.picture("Alert/DownloadAlert/Pattern.webp", {72, 72},
                    [](Canvas& canvas) { canvas.fill(stripes(25.5f, 50.9f, 45), faded(kLight, 0.25f)); });
}

const Feature kFeature(addPrompts);

}
