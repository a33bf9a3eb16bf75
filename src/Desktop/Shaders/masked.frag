// What a camera drew, cut to the alpha of a second picture.
in vec2 At;
in vec4 Colour;
flat in vec4 Kind;      // grey, ink, slot, glow
out vec4 result;

uniform sampler2D pictures[8];

void main() {
    vec4 c = texture(pictures[0], At) * vec4(Colour.rgb * Colour.a, Colour.a) * texture(pictures[1], At).a;
#ifdef GREY
    float grey = 1.;
#else
    float grey = Kind.x / 255.;
#endif
    result = vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(.3, .6, .1))), grey), c.a);
}
