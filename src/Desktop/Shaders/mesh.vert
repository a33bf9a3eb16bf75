#include "scene.glsl"

layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 direction;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 surface;
layout(location = 4) in vec4 bones;
layout(location = 5) in vec4 rowX;      // where the copy stands
layout(location = 6) in vec4 rowY;
layout(location = 7) in vec4 rowZ;
layout(location = 8) in vec4 tone;
layout(location = 9) in vec4 team;
layout(location = 10) in vec4 look;     // brightness, desaturation, decay, cell of a sheet or grain of stone
layout(location = 11) in vec4 motion;   // x: frame of the baked motion, or first texel of the pose

out vec3 Place, Normal, Inner;
out vec4 Colour, Surface;
out float Lamplight;
flat out vec4 Tone, Team, Look;

#if defined(BAKED)
uniform sampler2D baked;
uniform vec4 low;       // w: frames
uniform vec4 size;      // w: corners in a block
vec3 unfold(float share) {
    float bits = floor(share * 65535. + .5), y = floor(bits / 256.);
    vec3 n = vec3(vec2(bits - y * 256., y) / 127.5 - 1., 0.);
    n.z = 1. - abs(n.x) - abs(n.y);
    float over = max(-n.z, 0.);
    n.xy += vec2(n.x < 0. ? over : -over, n.y < 0. ? over : -over);
    return n;
}
void bend(out vec3 place, out vec3 normal) {
    int wide = int(size.w), frames = int(low.w), frame = int(motion.x), block = gl_VertexID / wide * frames, column = gl_VertexID % wide;
    vec4 a = texelFetch(baked, ivec2(column, block + frame), 0);
    vec4 b = texelFetch(baked, ivec2(column, block + min(frame + 1, frames - 1)), 0);
    place = low.xyz + size.xyz * mix(a.xyz, b.xyz, motion.x - float(frame));
    normal = unfold(a.w);
}
#elif defined(BENT)
uniform samplerBuffer poses;
vec3 posed(float bone, vec4 what) {
    int at = int(motion.x) + int(bone + .5) * 3;
    return vec3(dot(texelFetch(poses, at), what), dot(texelFetch(poses, at + 1), what), dot(texelFetch(poses, at + 2), what));
}
void bend(out vec3 place, out vec3 normal) {
    vec4 p = vec4(corner, 1.), n = vec4(direction, 0.);
    place = mix(posed(bones.y, p), posed(bones.x, p), bones.z);
    normal = mix(posed(bones.y, n), posed(bones.x, n), bones.z);
}
#else
// Places stir: a share above 1 is cloth that swings so far, one below 0 is water that rises so high.
void bend(out vec3 place, out vec3 normal) {
    place = corner;
    normal = direction;
    float cloth = max(bones.z - 1., 0.), water = max(-bones.z, 0.), beat = eye.w * 1.7 + dot(corner, vec3(.35, .8, .2));
    place += vec3(.5, 0., 1.) * cloth * (sin(beat) + .4 * sin(beat * 2.3));
    if (water == 0.) return;
    vec2 swell = vec2(eye.w * .9 + corner.x * .8 + corner.z * .3, eye.w * 1.2 - corner.x * .3 + corner.z * .9);
    place.y += water * (sin(swell.x) + sin(swell.y));
    normal = normalize(normal - 4. * water * vec3(cos(swell.x), 0., cos(swell.y)));
}
#endif

#ifdef SHIFTED
uniform vec2 shift;
#endif

void main() {
    vec3 place, normal;
    bend(place, normal);
    vec4 p = vec4(place, 1.);
    Place = vec3(dot(rowX, p), dot(rowY, p), dot(rowZ, p));
    Normal = vec3(dot(rowX.xyz, normal), dot(rowY.xyz, normal), dot(rowZ.xyz, normal));
#ifdef SHIFTED      // aside as the eye sees it, and back, so that it shows only beyond the figure's edge
    vec3 sight = normalize(Place - eye.xyz), side = normalize(cross(vec3(0., 1., 0.), sight));
    Place += side * shift.x + cross(sight, side) * shift.y + sight;
#endif
    Inner = place;
    Colour = colour;
    Surface = surface;
    Lamplight = bones.w;
    Tone = tone;
    Team = team;
    Look = look;
#ifdef SHADOW
    gl_Position = sun * vec4(Place, 1.);
#else
    gl_Position = view * vec4(Place, 1.);
#endif
}
