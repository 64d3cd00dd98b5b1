/*
 * Describes one help page as a table of picture, entrance, title and three texts, and leaves
 * layout and motion to initPage().
 */
#include "merge/dialogs/help/MergeBuildHelpAlert.h"
#include "merge/view/MergeSkeletons.h"

namespace {
constexpr Fit kSize(66, Th(72), Chinese(70));
// A step lists its text key, x, text size and wrap width; each number can differ by language.
constexpr MergeHelpAlert::Page kPage{
    MergeSkeletons::MergeBuildHelpAni,
    UISpineAnimationID{761},
    "MergeBuildPrompt.Title",
    {{"MergeBuildPrompt.Help_1", Fit(-965, Zh(-950), Zht(-955)), kSize,
      Fit(600, (Ru | Th)(800), (Pt | It | Fr)(700), (Es | Vi)(650), (De | Ja)(730), Ko(820))},
     {"MergeBuildPrompt.Help_2", Fit(-23, Zh(-8), Zht(-13)), kSize,
      Fit(670, (Ru | Fr)(800), (Chinese | Ko)(770), (It | Ja)(730), Th(890))},
     {"MergeBuildPrompt.Help_3", Fit(913, Zh(928), Zht(923)), kSize,
      Fit(700, Ru(800), Pt(710), Chinese(840), De(770), (It | Fr)(730), Vi(780), Th(850))}},
};
}

bool MergeBuildHelpAlert::init() { return initPage(kPage); }
