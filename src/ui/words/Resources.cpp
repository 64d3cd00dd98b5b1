/*
 * Takes the things a screen needs and gives them back when this object is destroyed. Each load()
 * notes names and ids in sets, and unload() walks those sets, so several loads add up to one list
 * to give back.
 */
#include "ui/words/Resources.h"

#include "engine/render/TextureCache.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineLoader.h"

#include <utility>

Resources::~Resources() { unload(); }

void Resources::load(const List& list) {
    for (const Sheet& sheet : list.sheets) {
        loader.load(sheet.name, sheet.format, sheet.pack);
        sheets.insert(sheet.name);
    }
    for (const std::string& file : list.pictures) TextureCache::add(file);
    pictures.insert(list.pictures);
    pictures.insert(list.dropOnly);
    spines.insert(list.spines);
    armatures.insert(list.armatures);
    particles.insert(list.particles);
}

void Resources::unload() {
    // std::exchange leaves the set empty, so a second call, such as the destructor's after an
    // early unload(), finds nothing to give back.
    for (const std::string& file : std::exchange(pictures, {})) TextureCache::remove(file);
    for (UISpineFileID file : std::exchange(spines, {})) UISpineLoader::sharedInstance()->unload(file);
    for (UIAnimationID armature : std::exchange(armatures, {})) UIAnimationLoader::sharedInstance()->unload(armature);
    for (UIAnimationParticle particle : std::exchange(particles, {})) {
        UIAnimationLoader::sharedInstance()->unloadPartcile(particle);
    }
    for (const std::string& name : std::exchange(sheets, {})) loader.unload(name);
}
