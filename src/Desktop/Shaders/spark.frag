in vec2 At;
in vec4 Colour;     // premultiplied; alpha 0 adds light
out vec4 result;

uniform sampler2D picture;
uniform vec4 tint;

void main() {
    vec4 c = texture(picture, At) * tint;
    result = vec4(c.rgb * c.a, c.a) * Colour;
}
