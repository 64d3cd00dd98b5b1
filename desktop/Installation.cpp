/*
 * Finds the game's folder by asking the dynamic linker which file holds setLogSink; the path is
 * made absolute, with symbolic links resolved.
 */
#include "desktop/Installation.h"

#include "engine/app/Log.h"

#include <dlfcn.h>

#include <filesystem>
#include <stdexcept>

std::string Installation::library() {
    Dl_info info = {};
    if (!dladdr(reinterpret_cast<void*>(&setLogSink), &info)) throw std::runtime_error("the library is not loaded");
    return std::filesystem::canonical(info.dli_fname);
}

std::string Installation::folder() { return std::filesystem::path(library()).parent_path().string() + '/'; }
