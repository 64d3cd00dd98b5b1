#pragma once

// Starts the process's Java machine and lets the engine call the classes that lie among the tests, and behind them
// those that stand in for the phone. Like those of an application, they belong to a loader that the system does not
// know.
void startJavaWithTestClasses();
