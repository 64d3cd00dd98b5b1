/*
 * Holds the GLSL text that is handed in pairs, a vertex and a fragment stage, to Program::create.
 * Both stages of a pair must agree on their varyings; the gradient and the shine have vertex
 * stages of their own because they also pass on a place. Other files set the uniforms by name as
 * strings, so a uniform renamed here must be renamed there too. The text uses u_texture, u_time
 * and the matrices without declaring them, so they have to come from whatever compiles it.
 */
#pragma once

#include "engine/render/Program.h"

// What the game's own programs are built from. Sprites and colour layers send places in the window and premultiplied
// colours, labels places of their own and straight colours.

inline constexpr const char* ccShader_Tiled_vert = Program::kPictureVertex;
inline constexpr const char* ccShader_TiledSlope_vert = ccShader_Tiled_vert;
// Premultiplied white has the alpha in all four channels, so the veil mixes towards vec4(color.a)
// and leaves the alpha as it was. A channel of 0.2 at alpha 0.5 becomes 0.2 * 0.55 + 0.5 * 0.45 =
// 0.335.
inline constexpr const char* ccShader_WhiteMask_vert = ccShader_Tiled_vert;
// The fragment stage cuts the saturation to 0.4 of itself, darkens the result and lifts it by a
// grey that is scaled by the alpha, so that transparent pixels stay empty. Opaque red (1, 0, 0)
// turns into (1, 0.6, 0.6) and ends as (0.579, 0.399, 0.399).
inline constexpr const char* ccShader_RoomCardGray_vert = ccShader_Tiled_vert;
// Serves the masks of all three kinds. Their fragment stages find how far a pixel lies from the
// capsule's middle line or from the triangle, take off the radius and divide by the soft edge,
// whose lower limit of 0.001 prevents a division by 0. The square makes the darkness begin gently:
// with a radius of 0.3 and an edge of 0.1, a distance of 0.35 gives 0.5 and so a shade of 0.25.
inline constexpr const char* ccShader_RoundMask_vert = ccShader_Tiled_vert;
inline constexpr const char* ccShader_WaveLight_vert = ccShader_Tiled_vert;

// The whole picture, again and again.
inline constexpr const char* ccShader_Tiled_frag = R"(
uniform vec2 u_texSize;
uniform vec2 u_imgSize;
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_FragColor = v_color * texture2D(u_texture, fract(v_texCoord * u_imgSize / u_texSize));
}
)";

// A parallelogram of the picture, again and again along its two edges, as often as the area is wider than the picture.
inline constexpr const char* ccShader_TiledSlope_frag = R"(
uniform vec2 u_texOrigin;
uniform vec2 u_texUnitX;
uniform vec2 u_texUnitY;
uniform vec2 u_texSize;
uniform vec2 u_imgSize;
varying vec4 v_color;
varying vec2 v_texCoord;

float areaOf(vec2 a, vec2 b) {
    return a.x * b.y - a.y * b.x;
}

void main() {
    vec2 place = (v_texCoord - u_texOrigin) * u_imgSize;
    vec2 cell = vec2(areaOf(place, u_texUnitY), areaOf(u_texUnitX, place)) / areaOf(u_texUnitX, u_texUnitY);
    vec2 inside = step(0.0, cell) * step(cell, vec2(u_imgSize.x / u_texSize.x));
    vec2 part = fract(cell);
    vec2 texCoord = u_texOrigin + (part.x * u_texUnitX + part.y * u_texUnitY) / u_texSize;
    gl_FragColor = inside.x * inside.y * v_color * texture2D(u_texture, texCoord);
}
)";

// A white veil.
inline constexpr const char* ccShader_WhiteMask_frag = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    vec4 color = v_color * texture2D(u_texture, v_texCoord);
    gl_FragColor = mix(color, vec4(color.a), 0.45);
}
)";

// The weights add up to 1, so white stays white, while pure green becomes a grey of 0.587. As the
// sum is linear, a premultiplied colour stays premultiplied.
inline constexpr const char* ccShader_NormalGray_frag = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    vec4 color = v_color * texture2D(u_texture, v_texCoord);
    gl_FragColor = vec4(vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), color.a);
}
)";

// Pale and dark, yet not without colour.
inline constexpr const char* ccShader_RoomCardGray_frag = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

// Hue, saturation and value, each from 0 to 1.
vec3 toHsv(vec3 rgb) {
    vec4 p = rgb.b > rgb.g ? vec4(rgb.bg, -1.0, 2.0 / 3.0) : vec4(rgb.gb, 0.0, -1.0 / 3.0);
    vec4 q = p.x > rgb.r ? vec4(p.xyw, rgb.r) : vec4(rgb.r, p.yzx);
    float spread = q.x - min(q.w, q.y);
    float hue = spread > 0.0 ? abs(q.z + (q.w - q.y) / (6.0 * spread)) : 0.0;
    return vec3(hue, q.x > 0.0 ? spread / q.x : 0.0, q.x);
}

vec3 toRgb(vec3 hsv) {
    vec3 ramp = abs(mod(hsv.x * 6.0 + vec3(0.0, 4.0, 2.0), 6.0) - 3.0) - 1.0;
    return hsv.z * mix(vec3(1.0), smoothstep(0.0, 1.0, ramp), hsv.y);
}

void main() {
    vec4 color = v_color * texture2D(u_texture, v_texCoord);
    vec3 pale = toRgb(toHsv(color.rgb) * vec3(1.0, 0.4, 1.0));
    gl_FragColor = vec4(pale * 0.45 + 0.129 * color.a, color.a);
}
)";

// Darkness around a capsule, which lies in the middle and is as long as its length tells, its round ends apart.
inline constexpr const char* ccShader_RoundMask1_frag = R"(
uniform float u_length;
uniform float u_radius;
uniform float u_interim;
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    vec2 place = abs(v_texCoord - 0.5);
    float way = length(vec2(max(place.x - u_length / 2.0, 0.0), place.y));
    float shade = clamp((way - u_radius) / max(u_interim, 0.001), 0.0, 1.0);
    gl_FragColor = vec4(0.0, 0.0, 0.0, shade * shade * v_color.a);
}
)";

// A circle is a capsule whose length nobody sets.
inline constexpr const char* ccShader_RoundMask0_frag = ccShader_RoundMask1_frag;

// Darkness around a triangle with equal sides, round corners and a corner on the right.
inline constexpr const char* ccShader_RoundMask2_frag = R"(
uniform float u_length;
uniform float u_radius;
uniform float u_interim;
varying vec4 v_color;
varying vec2 v_texCoord;

const vec2 kRight = vec2(1.0, 0.0);
const vec2 kUpperLeft = vec2(-0.5, 0.8660254);
const vec2 kUpperRight = vec2(0.5, 0.8660254);

// Beyond a corner: within 60 degrees of the way that leads there from the middle.
bool isBeyond(vec2 fromCorner, vec2 direction) {
    return dot(fromCorner, direction) >= 0.5 * length(fromCorner);
}

void main() {
    vec2 place = vec2(v_texCoord.x - 0.5, abs(v_texCoord.y - 0.5));
    float cornerWay = u_length / 1.7320508;
    vec2 fromRight = place - cornerWay * kRight;
    vec2 fromUpperLeft = place - cornerWay * kUpperLeft;
    float way;
    if (isBeyond(fromRight, kRight)) {
        way = length(fromRight);
    } else if (isBeyond(fromUpperLeft, kUpperLeft)) {
        way = length(fromUpperLeft);
    } else {
        way = max(dot(place, kUpperRight), -place.x) - cornerWay / 2.0;
    }
    float shade = clamp((way - u_radius) / max(u_interim, 0.001), 0.0, 1.0);
    gl_FragColor = vec4(0.0, 0.0, 0.0, shade * shade * v_color.a);
}
)";

// Every line of a text runs from one colour to another.
inline constexpr const char* ccShader_Vertical_Gradient_vert = R"(
varying vec4 v_color;
varying vec2 v_texCoord;
varying float v_height;

void main() {
    gl_Position = u_modelViewProjection * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
    v_height = a_position.y;
}
)";
// Splits the text's height into u_line equal lines and runs the gradient anew in each. With a
// height of 80 and 2 lines, a pixel at 60 gives 60 * 2 / 80 = 1.5, whose fraction puts it halfway
// down the upper line. The smoothstep keeps the pure colours for the outermost 4% of a line. The
// outline takes red without the part that alpha covers, so it doesn't paint over the letters; the
// shadow takes all of red.
inline constexpr const char* ccShader_Vertical_Gradient_frag = R"(
uniform vec4 u_textColor;
uniform vec4 u_topColor;
uniform vec4 u_bottomColor;
uniform float u_textHeight;
uniform float u_line;
uniform vec4 u_effectColor;
// 0 the text, 1 its outline, else its shadow.
uniform int u_effectType;
varying vec4 v_color;
varying vec2 v_texCoord;
varying float v_height;

void main() {
    vec4 page = texture2D(u_texture, v_texCoord);
    if (u_effectType == 0) {
        float down = smoothstep(0.04, 0.96, 1.0 - fract(v_height * u_line / u_textHeight));
        gl_FragColor = v_color * vec4(mix(u_topColor, u_bottomColor, down).rgb, u_textColor.a * page.a);
    } else {
        float shape = u_effectType == 1 ? page.r * (1.0 - page.a) : page.r;
        gl_FragColor = v_color * vec4(u_effectColor.rgb, u_effectColor.a * shape);
    }
}
)";

// A band of light that sweeps across the picture along an axis in the window.
inline constexpr const char* ccShader_shine_vert = R"(
varying vec4 v_color;
varying vec2 v_texCoord;
varying vec2 v_place;

void main() {
    gl_Position = u_projection * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
    v_place = a_position.xy;
}
)";
// Instead of the band, the pixel's place is shifted, from minus the axis's width at time 0 to plus
// CC_shineWidth at time 1. With both at 200, the shift is -200, 0 and 200 at times 0, 0.5 and 1,
// so the light enters from the left and leaves on the right. The way is the projection on the
// axis, 0 at its start and 1 at its end: on an axis of (200, 100) the point (100, 50) gives 125 /
// 1.25 / 200 = 0.5. The axis needs some width and the positions must rise, since both serve as
// divisors.
inline constexpr const char* ccShader_shine_frag = R"(
uniform float CC_shineWidth;
uniform float CC_shineTime;
uniform vec2 CC_shineXY1;
uniform vec2 CC_shineXY2;
uniform vec4 CC_shineColor1;
uniform vec4 CC_shineColor2;
uniform vec4 CC_shineColor3;
uniform vec3 CC_shinePositions;
uniform bool CC_opacityEnable;
uniform float CC_controlOpacity;
varying vec4 v_color;
varying vec2 v_texCoord;
varying vec2 v_place;

vec4 lightAt(float way) {
    vec3 stops = CC_shinePositions;
    if (way < stops.x || way > stops.z) return vec4(0.0);
    if (way <= stops.y) return mix(CC_shineColor1, CC_shineColor2, (way - stops.x) / (stops.y - stops.x));
    return mix(CC_shineColor2, CC_shineColor3, (way - stops.y) / (stops.z - stops.y));
}

void main() {
    vec4 color = v_color * texture2D(u_texture, v_texCoord);
    vec2 axis = CC_shineXY2 - CC_shineXY1;
    float bandWidth = abs(axis.x);
    vec2 shift = vec2(CC_shineTime * (bandWidth + CC_shineWidth) - bandWidth, 0.0);
    vec2 place = v_place - shift;
    vec2 margin = vec2(bandWidth, 0.0);
    vec2 low = min(CC_shineXY1, CC_shineXY2) - margin;
    vec2 high = max(CC_shineXY1, CC_shineXY2) + margin;
    if (all(greaterThanEqual(place, low)) && all(lessThanEqual(place, high))) {
        // Squared lengths would be too large for some phones.
        vec2 slope = axis / bandWidth;
        vec4 light = lightAt(dot(slope, place - CC_shineXY1) / dot(slope, slope) / bandWidth);
        color.rgb += (CC_opacityEnable ? color.a : CC_controlOpacity) * light.a * light.rgb;
    }
    gl_FragColor = color;
}
)";

// Light that drifts over the picture, flickers with three sources and is bent by rings.
inline constexpr const char* ccShader_WaveLight_frag = R"(
uniform sampler2D u_lightTexture;
uniform vec2 u_lightOffset;
// Place, amplitude and frequency.
uniform vec4 u_lightSource1;
uniform vec4 u_lightSource2;
uniform vec4 u_lightSource3;
uniform vec2 u_scale;
uniform vec4 u_range;
// The middle of each ring; an x of -1 stands for none.
uniform vec2 u_wave1;
uniform vec2 u_wave2;
uniform vec2 u_wave3;
uniform vec2 u_wave4;
// Its radius, amplitude and width.
uniform vec3 u_para1;
uniform vec3 u_para2;
uniform vec3 u_para3;
uniform vec3 u_para4;
varying vec4 v_color;
varying vec2 v_texCoord;

// How far the light is moved, how far the outer half of the rings lets it through, and how many rings do so.
vec4 ringAt(vec2 place, vec2 source, vec3 ring) {
    float way = distance(place, source);
    float depth = ring.z - abs(ring.x - way);
    if (source.x == -1.0 || depth <= 0.0) return vec4(0.0);
    float bent = way + ring.y * sin(3.14159 * (way + depth));
    vec2 moved = place / max(way, 0.001) * bent;
    return depth < ring.z / 2.0 ? vec4(moved, depth / (ring.z / 2.0), 1.0) : vec4(moved, 0.0, 0.0);
}

float flickerOf(vec4 source, vec2 place, float density, float time) {
    return source.z * sin(distance(place, source.xy) * density + source.w * time);
}

// Repeated here, since some phones repeat only textures whose sides are powers of two.
vec3 lightAt(vec2 place) {
    return texture2D(u_lightTexture, fract(place * u_scale + u_lightOffset)).rgb;
}

void main() {
    vec4 color = texture2D(u_texture, v_texCoord);
    vec2 place = (v_texCoord - u_range.xy) / (u_range.zw - u_range.xy);
    vec4 rings = ringAt(place, u_wave1, u_para1) + ringAt(place, u_wave2, u_para2) +
                 ringAt(place, u_wave3, u_para3) + ringAt(place, u_wave4, u_para4);
    vec2 bent = rings.xy == vec2(0.0) ? place : rings.xy + 0.5;
    vec3 light = lightAt(bent);
    if (rings.z > 0.0) light = mix(lightAt(place), light, rings.z / rings.w);

    float flicker = flickerOf(u_lightSource1, bent, 30.0, u_time.w) + flickerOf(u_lightSource2, bent, 40.0, u_time.z) +
                    flickerOf(u_lightSource3, bent, 50.0, u_time.y);
    flicker /= u_lightSource1.z + u_lightSource2.z + u_lightSource3.z;
    gl_FragColor = v_color * vec4(color.rgb + light * max(flicker + 0.8, 0.0) / 1.8 * color.a, color.a);
}
)";
