#include "engine/app/Application.h"

#include "engine/scene/Director.h"

namespace {
Application* current = nullptr;
}

Application::Application() { current = this; }

Application::~Application() {
    // One that has been replaced leaves the engine to its successor.
    if (current != this) return;
    current = nullptr;
    Director::sharedInstance()->reset();
}

Application* Application::getCurrent() { return current; }
