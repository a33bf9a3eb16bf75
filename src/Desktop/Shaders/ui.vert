layout(location = 0) in vec2 corner;
layout(location = 1) in vec2 at;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 kind;      // grey, ink, slot, glow

out vec2 At;
out vec4 Colour;
flat out vec4 Kind;

uniform vec4 screen;    // pixels to clip space: scale, shift

void main() {
    At = at;
    Colour = colour;
    Kind = kind;
    gl_Position = vec4(corner * screen.xy + screen.zw, 0., 1.);
}
