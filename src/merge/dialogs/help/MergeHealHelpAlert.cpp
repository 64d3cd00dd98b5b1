/*
 * Supplies the content of one three-step help page, which initPage() lays out.
 */
#include "merge/dialogs/help/MergeHealHelpAlert.h"
#include "merge/view/MergeSkeletons.h"

namespace {
constexpr Fit kSize(66, Th(73), Chinese(68));
// In the third step Fit(kSize, Pt(63)) keeps the sizes of kSize and changes only the one for Pt.
constexpr MergeHelpAlert::Page kPage{
    MergeSkeletons::MergeUnlockHelpAni,
    UISpineAnimationID{760},
    "MergeLandPrompt.Title",
    {{"MergeLandPrompt.Help_1", -935.5f, kSize, Fit(750, Ko(600), Ru(820), Es(840), Ja(800))},
     {"MergeLandPrompt.Help_2", -5, kSize, Fit(750, Vi(890), Id(880), (It | Ja)(800))},
     {"MergeLandPrompt.Help_3", 919, Fit(kSize, Pt(63)),
      Fit(890, (Vi | Th)(800), Tr(850), Id(860), Ru(760), Pt(870), Chinese(700))}},
};
}

bool MergeHealHelpAlert::init() { return initPage(kPage); }
