/*
 * Adds examples of portraits, full figures and animals to the catalogue, with SHOW taking title
 * and picture from the same call. The guide appears in several moods, and the other portraits vary
 * the hair alone.
 */
#include "sample/art/catalogue/Catalogue.h"

namespace {

void addExamples(Content& content) {
    SHOW(400, 400, portrait());
    SHOW(400, 400, portrait(kGuide, Mood::Laughing));
    SHOW(400, 400, portrait(kGuide, Mood::Surprised));
    SHOW(400, 400, portrait(kGuide, Mood::Sad));
    SHOW(400, 400, portrait(kGuide, Mood::Thinking));
    SHOW(400, 400, portrait(kGuide, Mood::Winking));
    SHOW(400, 400, portrait({Hair::Bun}));
    SHOW(400, 400, portrait({Hair::Pigtails}));
    SHOW(400, 400, portrait({Hair::Short}));
    SHOW(400, 400, portrait({Hair::Curls}));
    SHOW(700, 1150, figure());
    SHOW(700, 1150, figure(kGuide, Mood::Sad));
    SHOW(300, 300, cat());
    SHOW(300, 300, dog());
    SHOW(300, 300, bear());
    SHOW(300, 300, rabbit());
    SHOW(300, 300, bird());
}

const Feature kFeature(addExamples);

}
