// The camera's last pass: blur, glow, plum shadows, warm lights, dark corners, overlay. Colours are premultiplied.
in vec2 At;
out vec4 result;

uniform sampler2D picture, small;
uniform vec4 overlay;
uniform vec4 amount;    // blur, glow, vignette, 1 = the target's rows run from the top

void main() {
    vec2 at = amount.w > .5 ? vec2(At.x, 1. - At.y) : At;
    vec4 whole = texture(picture, at);
#ifndef PLAIN       // a processor that draws walks through every branch, taken or not
    if (amount.x > 0.) whole = mix(whole, texture(small, at), smoothstep(0., .3, amount.x));
    if (amount.y > 0.) {
        vec3 spilt = vec3(0.);
        for (int level = 0; level < 4; level++) spilt += max(textureLod(small, at, float(level)).rgb - .78, 0.) * (level < 2 ? 1. : .7);
        whole.rgb += spilt * .42 * amount.y;
    }
#endif
    vec3 c = whole.rgb;
    float bright = dot(c, vec3(.3, .6, .1));
    c = mix(c, c * c * (3. - 2. * min(c, 1.)), .30);
    c = mix(vec3(bright), c, 1.06);
    c += (1. - smoothstep(0., .45, bright)) * vec3(.030, .006, .042) * whole.a;
    c *= mix(vec3(1.), vec3(1.03, .995, .965), smoothstep(.35, .9, bright));
    c *= 1. - amount.z * smoothstep(.30, .82, length((At - .5) * vec2(1.05, 1.)));
    result = vec4(mix(c, overlay.rgb * max(whole.a, overlay.a), overlay.a), mix(whole.a, 1., overlay.a));
}
