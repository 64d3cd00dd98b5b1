#pragma once

// The days of the daily bonus and the daily missions. They end at midnight in a zone of whole hours from UTC, which is
// noted once, so that moving the device's zone does not bring tomorrow any sooner.
namespace DailyZone {

bool isValid(int zone);
// The minutes of the device's offset are ignored.
int ofDevice();
double nextMidnight(double time, int zone);

}
