#pragma once

#include "framework/presentation/resources/QNSpriteFrameLoader.h"
#include "ui/animation/UIAnimationID.h"

#include <initializer_list>
#include <set>
#include <string>

enum class UISpineFileID : int;

// The pictures and animations of one screen, which holds this as a member: they are given back when the screen goes.
//
//     resources.load({.sheets = {"Alert/PropAlert/PropAlert", {"GameLayer/Goals", Resources::PvrCcz}},
//                     .dropOnly = {"Alert/LivesStore/Light.webp"},
//                     .spines = {SharedSkeletons::TreasureCountdownAni}});
class Resources {
public:
    static constexpr quarn2d::QNTextureFormat PvrCcz = quarn2d::QNTextureFormat::PvrCcz;

    struct Sheet {
        Sheet(const char* name) : name(name) {}
        Sheet(std::string name, quarn2d::QNTextureFormat format = quarn2d::QNTextureFormat::WebP,
              quarn2d::QNAssetPack* pack = nullptr)
            : name(std::move(name)), format(format), pack(pack) {}

        std::string name;
        quarn2d::QNTextureFormat format = quarn2d::QNTextureFormat::WebP;
        quarn2d::QNAssetPack* pack = nullptr;
    };

    struct List {
        // Loaded at once.
        std::initializer_list<Sheet> sheets = {};
        std::initializer_list<std::string> pictures = {};
        // Loaded by whoever first shows them.
        std::initializer_list<std::string> dropOnly = {};
        std::initializer_list<UISpineFileID> spines = {};
        std::initializer_list<UIAnimationID> armatures = {};
        std::initializer_list<UIAnimationParticle> particles = {};
    };

    Resources() = default;
    ~Resources();
    Resources(const Resources&) = delete;
    Resources& operator=(const Resources&) = delete;

    // May be called again for more.
    void load(const List& list);
    // Gives all back ahead of time. What is shown goes on.
    void unload();

private:
    quarn2d::QNSpriteFrameLoader loader;
    std::set<std::string> sheets;
    std::set<std::string> pictures;
    std::set<UISpineFileID> spines;
    std::set<UIAnimationID> armatures;
    std::set<UIAnimationParticle> particles;
};
