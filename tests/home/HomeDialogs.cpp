/*
 * Lists dialogs of the home screen as rows of a table for EveryDialog. A row has a name, a
 * function that makes the dialog and the ways in which it can be left; the back key and a tap
 * outside are among them in every row. The helpers write the rows of dialogs that come in several
 * kinds. The table is a static object and is built before main() runs, so a row must only describe
 * its dialog and leave the making to create.
 */
#include "app/assets/QNAssetInfo.h"
#include "home/download/DownloadAlert.h"
#include "prompts/ComingSoonAlert.h"
#include "prompts/CrownNotEnoughAlert.h"
#include "prompts/NotificationsAlert.h"
#include "tests/support/EveryDialog.h"

using namespace quarn2d;

namespace {

DialogRow notEnough(const char* name, CrownNotEnoughAlert::DisplayType type) {
    return {.name = name,
            .create = [type] { return CrownNotEnoughAlert::create(type); },
            .leftBy = {"Close0.webp", "Common.Button.PlayNow", Way::backKey, Way::tapOutside}};
}

DialogRow comingSoon(const char* name, ComingSoonTag tag, const char* button) {
    return {.name = name,
            .create = [tag] { return ComingSoonAlert::create(tag); },
            .leftBy = {"Close0.webp", button, Way::backKey, Way::tapOutside}};
}

DialogRow download(const char* name, QNAssetStatus status, const char* button) {
    const auto create = [status] {
        // Made inside the function, hence when the dialog is wanted and not while the table is
        // being built.
        auto* pack = makeValue<QNAssetInfo>("Pack");
        pack->setStatus(status);
        // The same figures for each status, 5 of 12 million bytes or about 42 percent, and the
        // same error. The rows differ in nothing but the status, which has to pick the right look.
        pack->setTotalBytes(12'000'000);
        pack->setBytesDownloaded(5'000'000);
        pack->setErrorCode(QNAssetErrorCode::InsufficientStorage);
        return DownloadAlert::create(pack);
    };
    return {.name = name, .create = create, .leftBy = {button, Way::backKey, Way::tapOutside}};
}

const EveryDialog kDialogs("HomeDialogs",
                           {
                               notEnough("CrownNotEnough", CrownNotEnoughAlert::DisplayType::Crown),
                               notEnough("FlowerNotEnough", CrownNotEnoughAlert::DisplayType::Flower),
                               comingSoon("ComingSoon", ComingSoonTag::ComingSoon, "Common.Button.Continue"),
                               comingSoon("NewLevels", ComingSoonTag::NewVersion, "Common.Update"),
                               {.name = "Notifications",
                                .create = NotificationsAlert::create,
                                .leftBy = {"Close0.webp", "Common.Button.Continue", Way::backKey, Way::tapOutside}},
                               download("Downloading", QNAssetStatus::Downloading, "Common.OK"),
                               download("DownloadFailed", QNAssetStatus::Failed, "Close0.webp"),
                               download("Downloaded", QNAssetStatus::Ready, "Common.OK"),
                           });

}
