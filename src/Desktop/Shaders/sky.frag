#include "scene.glsl"
in vec2 At;
out vec4 result;

uniform mat4 back;      // clip space to world

void main() {
    vec4 far = back * vec4(At * 2. - 1., 1., 1.);
    float height = normalize(far.xyz / far.w - eye.xyz).y;
    result = vec4(mix(skyLow.rgb, skyTop.rgb, smoothstep(skyLow.w, skyTop.w, height)), 1.);
}
