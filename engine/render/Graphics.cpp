/*
 * Keeps whether there is a GL context and counts the contexts, so that the count tells one from
 * the next.
 */
#include "engine/render/Graphics.h"

#include "engine/render/ProgramCache.h"

#include <utility>

namespace {

bool available = false;
unsigned contexts = 0;
std::function<void()> programHook;

}

bool Graphics::isAvailable() { return available; }

unsigned Graphics::getContext() { return contexts; }

void Graphics::contextCreated() {
    available = true;
    contexts++;
    // Needs both values above: Program::compile does nothing without a context and remembers its
    // number.
    ProgramCache::rebuildOwn();
    if (programHook) programHook();
}

void Graphics::contextLost() { available = false; }

std::function<void()> Graphics::setProgramHook(std::function<void()> hook) {
    return std::exchange(programHook, std::move(hook));
}
