/*
 * Saves the profile, with both collections in one save file under separate keys and the nickname
 * in a text file of its own. The collections are plain members, so loading, the coder calls and
 * the reports of a change have to be passed between them and the save root here. A collection left
 * out of one of these steps would miss it.
 */
#include "data/player/profile/PlayerInfo.h"

#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "engine/files/Files.h"
#include "framework/presentation/resources/QNFileHelper.h"

SaveFile PlayerInfo::getSaveFile() const {
    return {FileConfig::getPlayerInfoFilePath(), FileConfig::getPlayerInfoFilePathBackup()};
}

void PlayerInfo::describe(SavedFields& fields) {
    avatars.describeCurrent(fields, "1");
    frames.describeCurrent(fields, "2");
    fields.field("5", settingsHint);
    avatars.describeUnlocked(fields, "6", "3");
    frames.describeUnlocked(fields, "7", "4");
}

void PlayerInfo::didRead() {
    avatars.didRead();
    frames.didRead();
}

bool PlayerInfo::isCoderNeed() const {
    return SaveRoot::isCoderNeed() || avatars.isCoderNeed() || frames.isCoderNeed();
}

void PlayerInfo::coderCompleted() {
    SaveRoot::coderCompleted();
    avatars.coderCompleted();
    frames.coderCompleted();
}

void PlayerInfo::changedIf(bool changed) {
    if (changed) dataChanged();
}

const std::string& PlayerInfo::getNickName() {
    // The file is read on first use. If it yields no text, the default name is used but not
    // written.
    if (nickName.empty()) nickName = Files::readText(FileConfig::getPlayerNickNameFilePath());
    if (nickName.empty()) nickName = kDefaultNickName;
    return nickName;
}

void PlayerInfo::confirmNickName(const std::string& name) {
    if (name == nickName) return;
    nickName = name;
    saveNickName();
}

// It has no backup, so the old name stays until the new one is on the disk.
void PlayerInfo::saveNickName() {
    // The name counts as saved only when the file was replaced, which needs both the write and the
    // sync to succeed.
    isNickNameSaved =
        quarn2d::QNFileHelper::replaceFile(FileConfig::getPlayerNickNameFilePath(), [this](const std::string& path) {
            return Files::writeText(nickName, path) && Files::sync(path);
        });
}

bool PlayerInfo::save() {
    // A nickname that fails again does not alter the result, which is that of the profile's own
    // save.
    if (!isNickNameSaved) saveNickName();
    return SaveRoot::save();
}
