/*
 * Gives the game one entrance to the player's profile. Pictures and frames take the same paths
 * through two collections, which differ in a flag and a default id. Selecting and unlocking hand
 * the collection's answer to changedIf, so a call without effect does not report a change. The
 * nickname stands apart, with its own file and its own saved state.
 */
#pragma once

#include "data/player/profile/AvatarCollection.h"
#include "data/saves/SaveRoot.h"

inline constexpr const char* kDefaultNickName = "Player01";

// The player's profile: a name, a picture and its frame.
class PlayerInfo : public SaveRoot {
public:
    // Worn when the save names no other picture, and unlocked from the start.
    static constexpr int kDefaultAvatarID = 4;
    static constexpr int kDefaultFrameID = 1;

    // Not const, because the first call may read the name from its file.
    const std::string& getNickName();
    // Is written at once, to a file of its own. One that finds no room is written with the next save.
    void confirmNickName(const std::string& name);

    AvatarItemData* getCurrentAvatar() { return avatars.getCurrent(); }
    AvatarItemData* getAvatarItem(int id) { return avatars.getItem(id); }
    AvatarItemData* getAvatarItem(AvatarItemCfg* cfg) { return avatars.getItem(cfg); }
    const RefVector<AvatarItemData>& getAvatarList() { return avatars.getList(); }
    const RefVector<AvatarItemData>& getAvatarNPCList() { return avatars.getNPCList(); }
    // Null, or the picture that is already worn, changes nothing. The lock is not checked here, so
    // the caller decides whether the picture may be worn.
    void selectAvatar(AvatarItemData* avatar) { changedIf(avatars.select(avatar)); }
    void unlockAvatar(int id) { changedIf(avatars.unlock(id)); }
    bool needHintNewAvatar() const { return avatars.needsHint(); }

    AvatarItemData* getCurrentFrame() { return frames.getCurrent(); }
    AvatarItemData* getAvatarFrame(int id) { return frames.getItem(id); }
    AvatarItemData* getFrameItem(AvatarItemCfg* cfg) { return frames.getItem(cfg); }
    const RefVector<AvatarItemData>& getFrameList() { return frames.getList(); }
    const RefVector<AvatarItemData>& getFrameNPCList() { return frames.getNPCList(); }
    void selectFrame(AvatarItemData* frame) { changedIf(frames.select(frame)); }
    void unlockFrame(int id) { changedIf(frames.unlock(id)); }
    bool needHintNewFrame() const { return frames.needsHint(); }

    // The badge on the settings button.
    bool needHintMainSettingButton() const { return settingsHint || needHintNewAvatar() || needHintNewFrame(); }
    // Sets only one of the three reasons for the badge, which stays on while a picture or a frame
    // still has a hint.
    void setHintNewAvater(bool hint) { change(settingsHint, hint); }

    bool save() override;
    bool isCoderNeed() const override;
    void coderCompleted() override;

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    void changedIf(bool changed);
    void saveNickName();

    // Empty until it is asked for.
    std::string nickName;
    // False after a failed write, which makes the next save try the name again.
    bool isNickNameSaved = true;
    // The flag tells the collection which configured list to search: false for pictures, true for
    // frames.
    AvatarCollection avatars{false, kDefaultAvatarID};
    AvatarCollection frames{true, kDefaultFrameID};
    bool settingsHint = false;
};
