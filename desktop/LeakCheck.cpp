// Read by the leak checker of the sanitizer build. What the game keeps for good can still be reached at the end and is
// no leak. The Java machine's own memory cannot, since a process never gets rid of the machine; what the game loses
// while Java calls it goes unseen with it, and is found by the tests that need no Java and by the soak.
extern "C" const char* __lsan_default_suppressions();
extern "C" const char* __lsan_default_suppressions() { return "leak:/jvm/"; }

// GCC 12's checker guesses where a library's thread-local values lie. For a block that starts 16 bytes into a page it
// guesses wrong, and crashes when it looks for leaks there at the end. It finds those blocks without the guess too.
extern "C" const char* __asan_default_options();
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
