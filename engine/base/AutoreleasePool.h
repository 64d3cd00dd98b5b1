#pragma once

class Ref;

// Keeps the autoreleased objects of one thread until its current piece of work is done. The main thread's pool is
// drained by the director at the end of each frame; a foreign thread opens a Scope for the length of its outermost
// call.
class AutoreleasePool {
public:
    static void add(Ref* object);

    // Releases everything that the calling thread has put in since the outermost scope began.
    static void drain();

    // Drains the calling thread's pool when the outermost scope ends. On the main thread it does nothing, since the
    // frame owns that pool.
    class Scope {
    public:
        Scope();
        ~Scope();
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;
    };

    // The thread that calls this is the main one from now on.
    static void setMainThread();
};
