/*
 * Draws two colours into an offscreen surface and reads them back, to prove that row 0 of a
 * captured picture is its lower edge.
 */
#include "desktop/OffscreenSurface.h"
#include "desktop/Picture.h"

#include <GLES2/gl2.h>
#include <gtest/gtest.h>

TEST(OffscreenSurface, ShowsWhatIsDrawnWithItsLowerEdgeFirst) {
    OffscreenSurface surface(40, 20);
    glClearColor(1, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
    glScissor(0, 0, 40, 5);
    glClearColor(0, 0, 1, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glDisable(GL_SCISSOR_TEST);

    const Picture picture = Picture::capture(40, 20);
    // The scissor covers rows 0 to 4, so row 4 is the last blue one and row 5 the first red.
    EXPECT_EQ(picture.at(39, 4), Color4(0, 0, 255, 255));
    EXPECT_EQ(picture.at(0, 5), Color4(255, 0, 0, 255));
}
