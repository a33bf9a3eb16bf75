#include "scene.glsl"

layout(location = 0) in vec3 corner;
layout(location = 1) in vec2 at;
layout(location = 2) in vec4 colour;

out vec2 At;
out vec4 Colour;

void main() {
    At = at;
    Colour = colour;
    gl_Position = view * vec4(corner, 1.);
}
