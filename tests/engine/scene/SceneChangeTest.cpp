/*
 * Checks how the director changes scenes: directly, through a fade and through a cover that builds
 * the next scene late. The scenes write each step of their lives into one story, from entering to
 * destruction, so a test can compare the exact order across two or three of them. A request is
 * only noted when made and carried out in a later frame, so the tests run frames before they read
 * the story.
 */
#include "engine/actions/Actions.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/FadeTransition.h"
#include "tests/support/Stage.h"

#include <functional>
#include <string>
#include <utility>

namespace {

// Tells its life: "A+" entered, "A!" entry transition finished, "A?" exit transition starts, "A-" left, "A~" cleaned
// up, "A." destroyed.
class Told : public Scene {
public:
    static Told* create(char name, std::string& story) { return make<Told>(name, story); }
    // Shows when the last reference has gone; the story has to outlive the scene for this.
    ~Told() override { tell('.'); }
    bool init(char newName, std::string& newStory) {
        name = newName;
        story = &newStory;
        return Scene::init();
    }

    void onEnter() override {
        tell('+');
        Scene::onEnter();
        if (entered) entered();
    }
    // The signs are written before the base calls and the hooks run after them, so a hook finds
    // the work of the base done.
    void onEnterTransitionDidFinish() override {
        tell('!');
        Scene::onEnterTransitionDidFinish();
        if (finished) finished();
    }
    void onExitTransitionDidStart() override {
        tell('?');
        Scene::onExitTransitionDidStart();
    }
    void onExit() override {
        tell('-');
        Scene::onExit();
        if (left) left();
    }
    void cleanup() override {
        tell('~');
        Scene::cleanup();
    }

    std::function<void()> entered;
    std::function<void()> finished;
    std::function<void()> left;

private:
    void tell(char what) { *story += {name, what, ' '}; }

    char name = 0;
    std::string* story = nullptr;
};

// The game's long way from scene to scene: a cover closes over the old one, the new one is built while nobody sees it,
// and the cover opens again.
class Loading : public TransitionScene {
public:
    using Builder = std::function<Scene*()>;

    static Loading* create(const Builder& builder) { return make<Loading>(builder); }
    using Scene::init;
    // Reads the running scene at once, so the cover must be created while the scene that it is to
    // close over is running.
    bool init(const Builder& newBuilder) {
        builder = newBuilder;
        if (!Scene::init()) return false;
        outgoingScene = Director::sharedInstance()->getRunningScene();
        sceneOrder();
        return true;
    }

    // Calls the version of Scene, not that of TransitionScene, because incomingScene is not set
    // before build(). Input stays off until onExit() switches it on again.
    void onEnter() override {
        Scene::onEnter();
        Director::sharedInstance()->getEventDispatcher()->setEnabled(false);
        outgoingScene->onExitTransitionDidStart();
        runAction(sequence({delay(0.2f), call([this] { build(); }), delay(0.2f), call([this] { finish(); })}));
    }
    // Here the new scene hears that the transition is over. It needs the scene from build(), so
    // the cover must not leave earlier.
    void onExit() override {
        Node::onExit();
        Director::sharedInstance()->getEventDispatcher()->setEnabled(true);
        incomingScene->onEnterTransitionDidFinish();
    }

private:
    // The old scene leaves, is cleaned up and let go before the builder runs, so that the two need
    // not be in memory together. The new one enters here, under the cover, and not when the
    // director takes it over.
    void build() {
        outgoingScene->onExit();
        outgoingScene->cleanup();
        outgoingScene = nullptr;
        incomingScene = builder();
        incomingScene->onEnter();
    }
    // Leaves the replacement to the scheduler instead of asking for it within the running action.
    void finish() { scheduleOnce(&Loading::enterNewScene, 0); }
    void enterNewScene(float) { Director::sharedInstance()->replaceScene(incomingScene); }

    Builder builder;
};

class SceneChange : public Stage {
protected:
    // Each test starts with A running and an empty story. The stage's own pointer to its scene is
    // dropped, since that scene has been replaced.
    SceneChange() {
        director.replaceScene(told('A'));
        frames(1);
        scene = nullptr;
        story.clear();
    }

    Told* told(char name) { return Told::create(name, story); }
    // What has been told since the last question.
    std::string news() { return std::exchange(story, ""); }
};

}

TEST_F(SceneChange, EndsTheOldSceneBeforeTheNewOneEnters) {
    Told* next = told('B');
    director.replaceScene(next);
    EXPECT_EQ(story, "") << "callers still use the old scene after asking";
    EXPECT_NE(director.getRunningScene(), next);
    frames(1);
    EXPECT_EQ(news(), "A? A- A~ A. B+ B! ");
    EXPECT_EQ(director.getRunningScene(), next);
    // Neither no scene nor the one already running counts as a request.
    director.replaceScene(nullptr);
    director.replaceScene(next);
    frames(1);
    EXPECT_EQ(news(), "");
}

TEST_F(SceneChange, TakesTheFirstOfSeveralRequests) {
    director.replaceScene(told('B'));
    // Comes second, so C is dropped and destroyed without ever having entered.
    director.replaceScene(told('C'));
    frames(1);
    EXPECT_EQ(news(), "A? A- A~ A. B+ B! C. ");

    Told* next = told('D');
    Scene* readWhileLeaving = nullptr;
    // B is leaving at this point, and the director must already name its successor. E is asked for
    // here, before F, and so wins the next frame.
    static_cast<Told*>(director.getRunningScene())->left = [&] {
        readWhileLeaving = director.getRunningScene();
        director.replaceScene(told('E'));
    };
    next->entered = [&] { director.replaceScene(told('F')); };
    director.replaceScene(next);
    frames(1);
    EXPECT_EQ(readWhileLeaving, next);
    EXPECT_EQ(news(), "B? B- B~ B. D+ D! F. ");
    frames(1);
    EXPECT_EQ(news(), "D? D- D~ D. E+ E! ") << "what a hook asks for waits for the next frame";
}

TEST_F(SceneChange, ThroughAFadeLetsBothScenesRun) {
    Scene* old = director.getRunningScene();
    Told* next = told('B');
    for (Scene* each : {old, static_cast<Scene*>(next)}) {
        // Both scenes write a letter every 6 frames, which shows that neither is paused during the
        // fade.
        each->runAction(repeatForever(sequence({delay(0.1f), call(note(each == old ? 'a' : 'b'))})));
    }
    director.replaceScene(FadeTransition::create(0.5f, next));
    frames(1);
    EXPECT_EQ(news(), "A? B+ ");
    // The director names the new scene from the start, although the fade is still on.
    EXPECT_EQ(director.getRunningScene(), next);
    EXPECT_TRUE(old->isVisible() && !next->isVisible());
    EXPECT_FALSE(director.getEventDispatcher()->isEnabled());
    director.replaceScene(told('C'));

    // Just past the middle of the 30 frames, where the scenes swap their visibility. Both have
    // written at frames 6 and 12.
    frames(16);
    EXPECT_EQ(news(), "abab");
    EXPECT_TRUE(!old->isVisible() && next->isVisible());
    // The letters of frames 18, 24 and 30 still come before A leaves.
    frames(14);
    EXPECT_EQ(news(), "abababA- A~ A. B! ");
    EXPECT_TRUE(director.getEventDispatcher()->isEnabled());
    frames(1);
    EXPECT_EQ(news(), "B? B- B~ B. C+ C! ") << "a request of others waits until the fade has ended";
    EXPECT_EQ(FadeTransition::create(1, nullptr), nullptr);
}

TEST_F(SceneChange, ThroughACoverBuildsTheNewSceneAfterTheOldOneHasGone) {
    director.replaceScene(Loading::create([this] {
        story += "build ";
        return told('B');
    }));
    frames(1);
    EXPECT_EQ(news(), "A? ");
    // Enough for the two delays of 0.2 seconds and the change from the cover to B, which must not
    // make B enter again.
    seconds(0.5);
    EXPECT_EQ(news(), "A- A~ A. build B+ B! ");
    EXPECT_TRUE(director.getEventDispatcher()->isEnabled());
}

// A scene may ask for the next one while it is still being built under the cover, when the running scene that a fade
// would read is the cover itself.
TEST_F(SceneChange, AskedForWhileBuildingEndsTheSceneThatWasBuilt) {
    director.replaceScene(Loading::create([this] {
        // The fade must end B, which has not been returned yet: the story expects "B?" and no
        // second exit of A.
        director.replaceScene(FadeTransition::create(0.1f, told('C')));
        return told('B');
    }));
    seconds(1);
    EXPECT_EQ(news(), "A? A- A~ A. B+ B! B? C+ B- B~ B. C! ");
}

TEST_F(SceneChange, FollowsFromTheEndOfATransition) {
    Told* next = told('B');
    // B is the running scene by the time it hears "!", so the cover closes over B and not over the
    // fade.
    next->finished = [&] { director.replaceScene(Loading::create([this] { return told('C'); })); };
    director.replaceScene(FadeTransition::create(0.1f, next));
    seconds(1);
    EXPECT_EQ(news(), "A? B+ A- A~ A. B! B? B- B~ B. C+ C! ");
}

TEST_F(SceneChange, EndsEverythingOnAReset) {
    director.replaceScene(FadeTransition::create(0.5f, told('B')));
    seconds(0.2);
    // In the middle of the fade both scenes are alive. B still gets its "!" before it leaves, and
    // both are destroyed.
    director.reset();
    EXPECT_EQ(news(), "A? B+ A- A~ A. B! B- B~ B. ");
}
