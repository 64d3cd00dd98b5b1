#include "showcase/ShowcaseApplication.h"

#include "showcase/ShowcaseScene.h"

#include "engine/app/Platform.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"

namespace {
constexpr const char* kViewName = "Oakhallow";
constexpr Size kDesignSize(1280, 720);
}

Application* createApplication() { return new ShowcaseApplication; }

bool ShowcaseApplication::applicationDidFinishLaunching() {
    Director* director = Director::sharedInstance();
    View* view = View::create(kViewName, Platform::getSurfaceSize());
    view->setDesignSize(kDesignSize);
    director->setView(view);
    director->runScene(ShowcaseScene::create());
    return true;
}

void ShowcaseApplication::applicationDidEnterBackground() { Director::sharedInstance()->stop(); }

void ShowcaseApplication::applicationWillEnterForeground() { Director::sharedInstance()->start(); }
