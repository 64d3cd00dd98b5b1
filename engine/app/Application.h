#pragma once

struct ContextAttributes {
    int red = 8;
    int green = 8;
    int blue = 8;
    int alpha = 8;
    int depth = 24;
    int stencil = 8;
};

// What the platform calls: the game derives one class from it and creates its object in `createApplication`. The engine
// itself neither stops the frames nor pauses sound when the game goes to the background: the application does, in its
// own order.
class Application {
public:
    Application();
    // Tears the engine down, unless another application has taken over.
    virtual ~Application();
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;

    // The one made last.
    static Application* getCurrent();

    // Asked before the surface exists.
    virtual ContextAttributes getContextAttributes() const { return {}; }
    // Once, with a context. False ends the program.
    virtual bool applicationDidFinishLaunching() = 0;
    // In turn.
    virtual void applicationDidEnterBackground() = 0;
    virtual void applicationWillEnterForeground() = 0;
};

// Defined by the game, and called when the library is loaded. Whoever calls it owns the application.
Application* createApplication();
