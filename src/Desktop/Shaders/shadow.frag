#include "crumble.glsl"
in vec3 Inner;
flat in vec4 Look;
void main() { if (Look.z > 0. && holds(Inner, Look.z) < 0.) discard; }
