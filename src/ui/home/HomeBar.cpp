/*
 * Passes the bar's static notifications on to the shared event centre.
 */
#include "ui/home/HomeBar.h"

#include "framework/core/events/QNEventCenter.h"

void HomeBar::post(const char* event, Ref* object) {
    quarn2d::QNEventCenter::sharedInstance()->postEvent(event, object);
}
