#pragma once

// Starts the process's Java machine and lets the engine call the classes that lie among the tests. Like those of an
// application on the phone, they belong to a loader of their own that the system does not know.
void startJavaWithTestClasses();
