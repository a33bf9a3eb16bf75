in vec2 At;
in vec4 Colour;
flat in vec4 Kind;      // grey, ink, slot, glow
out vec4 result;

uniform sampler2D pictures[8];

vec4 texel(int slot) {
#ifdef ONE_PICTURE
    return texture(pictures[0], At);
#else
    switch (slot) {
        case 0: return texture(pictures[0], At);
        case 1: return texture(pictures[1], At);
        case 2: return texture(pictures[2], At);
        case 3: return texture(pictures[3], At);
        case 4: return texture(pictures[4], At);
        case 5: return texture(pictures[5], At);
        case 6: return texture(pictures[6], At);
        default: return texture(pictures[7], At);
    }
#endif
}

void main() {
    vec4 c = texel(int(Kind.z + .5));
    if (Kind.y < .5) c.rgb *= c.a;
    else if (Kind.y < 1.5) c = vec4(c.r);
    c *= vec4(Colour.rgb * Colour.a, Colour.a);
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(.3, .6, .1))), Kind.x / 255.);
    result = vec4(c.rgb, c.a * (1. - Kind.w / 255.));
}
