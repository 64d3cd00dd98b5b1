#pragma once

#include <span>
#include <vector>

class ElementCfg;
class TileCfg;
enum class SoundEffect : int;
enum class UISpineFileID : int;

// The skeletons and sounds that a level's blockers need, each once and in the order in which they were met.
class LevelRes {
public:
    struct Needs;

    const std::vector<UISpineFileID>& getLevelSpineFileIDs() const { return spineFileIDs; }
    const std::vector<SoundEffect>& getLevelSoundEffects() const { return soundEffects; }

    void addSpecialSpineFileID(UISpineFileID file);
    void addSpecialSoundEffect(SoundEffect sound);
    void addNeedsOf(const TileCfg& tile);
    void addNeedsOf(const ElementCfg& element);
    void addNeedsOfMinecarts();

private:
    void add(std::span<const UISpineFileID> files, std::span<const SoundEffect> sounds);
    void add(const Needs& needs);

    std::vector<UISpineFileID> spineFileIDs;
    std::vector<SoundEffect> soundEffects;
};
