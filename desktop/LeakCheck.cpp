// Read by the leak checker of the sanitizer build. What the game keeps for good can still be reached at the end and is
// no leak. The Java machine's own memory cannot, since a process never gets rid of the machine; what the game loses
// while Java calls it goes unseen with it, and is found by the tests that need no Java and by the soak.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() { return "leak:/jvm/"; }
