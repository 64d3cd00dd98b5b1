#pragma once

// The analytics that come with the remote configuration. They count by themselves once started.
class FirebaseManager {
public:
    static void init();
};
