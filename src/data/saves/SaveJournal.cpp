/*
 * Makes several saves count as one, so that a game that ends midway does not leave some new and
 * others old. `write` collects them in memory, and `finish` puts them all into one journal file,
 * then into their own files, and then removes the journal. A journal still there at the next start
 * is read by `load` and finished. Until that succeeds, the saves stay in memory and `find` answers
 * from them.
 */
#include "data/saves/SaveJournal.h"

#include "BuildSettings.h"
#include "data/saves/DiskSync.h"
#include "data/saves/FileConfig.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/core/coding/QNKeyedArchiver.h"

#include <algorithm>
#include <cstdint>
#include <filesystem>
#include <sstream>

using quarn2d::QNKeyedArchiver;

namespace {

// FNV-1a, on a line of its own.
std::string checksumOf(std::string_view text) {
    std::uint64_t sum = 0xcbf29ce484222325;
    // Read as unsigned, since a negative char would widen with all its upper bits set and change
    // the sum.
    for (const unsigned char byte : text) sum = (sum ^ byte) * 0x100000001b3;
    return std::to_string(sum) + '\n';
}

std::string nameOf(const std::string& path) { return std::filesystem::path(path).filename(); }

}

SaveJournal* SaveJournal::sharedInstance() { return shared<SaveJournal, &SaveJournal::load>(); }

void SaveJournal::load() {
    const std::string path = FileConfig::getJournalFilePath();
    if (!Files::exists(path)) return;
    read(QNKeyedArchiver::unarchiveStringWithFile(path, kGameEncryptKey));
    // What was read back is on the disk already, so `finish` goes straight to the save files.
    isOnDisk = !saves.empty();
    isOnDisk ? finish() : Files::remove(path);
}

void SaveJournal::write(const std::function<void()>& save) {
    collecting = true;
    save();
    // Cleared first, because `finish` does nothing while saves are being collected.
    collecting = false;
    finish();
}

void SaveJournal::add(const SaveFile& file, const std::string& text) {
    std::erase_if(saves, [&file](const Save& older) { return older.file.path == file.path; });
    saves.push_back({file, text});
    // The journal on the disk, if there is one, no longer matches what is held here.
    isOnDisk = false;
}

bool SaveJournal::finish() {
    if (saves.empty() || collecting) return true;
    const std::string path = FileConfig::getJournalFilePath();
    // The journal comes first: if it cannot be written, no save file is touched. Once it is there,
    // a later attempt does not write it again.
    isOnDisk = isOnDisk || bringToDisk({{{path}, asText()}});
    if (!isOnDisk || !bringToDisk(saves)) return false;
    // One that has already gone is as good as removed.
    if (!Files::remove(path) && Files::exists(path)) return false;
    // Brings the removal itself to the disk. Otherwise the journal could reappear after a power
    // cut and put old saves over newer ones.
    Files::sync(Files::getWritablePath());
    saves.clear();
    isOnDisk = false;
    return true;
}

bool SaveJournal::bringToDisk(const std::vector<Save>& saves) {
    DiskSync* disk = DiskSync::sharedInstance();
    // Stops at the first save that fails; all are kept and tried again by the next `finish`.
    const bool areWritten = std::ranges::all_of(saves, [disk](const Save& save) {
        return disk->replace(save.file, [&save](const std::string& path) {
            return QNKeyedArchiver::archiveStringToFile(save.text, path, kGameEncryptKey) && Files::sync(path);
        });
    });
    // Their names and backups are still on their way.
    disk->await();
    return areWritten;
}

const std::string* SaveJournal::find(const SaveFile& file) const {
    const auto found = std::ranges::find(saves, file.path, [](const Save& save) { return save.file.path; });
    return found != saves.end() ? &found->text : nullptr;
}

// Three lines for each: its name, that of its backup, and its text, which has no line breaks.
std::string SaveJournal::asText() const {
    std::string lines;
    for (const auto& [file, text] : saves) lines += nameOf(file.path) + '\n' + nameOf(file.backup) + '\n' + text + '\n';
    return checksumOf(lines) + lines;
}

// Takes nothing from one that is not whole.
void SaveJournal::read(const std::string& text) {
    // Without a line break, `find` gives npos, and adding 1 wraps it to 0. The whole text is then
    // taken as lines and fails the comparison below, as an empty text does.
    const std::string lines = text.substr(text.find('\n') + 1);
    if (text != checksumOf(lines) + lines) return;
    const std::string folder = Files::getWritablePath();
    std::istringstream rest(lines);
    for (std::string name, backup, save; getline(rest, name) && getline(rest, backup) && getline(rest, save);)
        saves.push_back({{folder + name, folder + backup}, save});
}
