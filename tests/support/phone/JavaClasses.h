#pragma once

// Starts the process's Java machine and lets the engine call the classes that lie among the tests, and behind them
// those that stand in for the phone. Like those of an application, they belong to a loader that the system does not
// know. Each test has a loader of its own, and so finds their static fields untouched.
void startJavaWithTestClasses();

// A process cannot end its Java machine and start another. So the phone forgets what a test has done to it, and the
// engine is without Java until the next test asks for it.
void leaveJava();
