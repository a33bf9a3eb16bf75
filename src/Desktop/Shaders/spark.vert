#include "scene.glsl"

layout(location = 0) in vec3 middle;
layout(location = 1) in float turn;
layout(location = 2) in vec2 size;
layout(location = 3) in vec2 cell;
layout(location = 4) in vec4 colour;
layout(location = 5) in vec3 along;
layout(location = 6) in float lies;

out vec2 At;
out vec4 Colour;

uniform vec2 sheet;

void main() {
    vec2 side = vec2(gl_VertexID & 1, gl_VertexID >> 1) - .5;
    vec3 x = right.xyz, y = up.xyz;
    if (dot(along, along) > 0.) {
        y = normalize(along);
        x = normalize(cross(y, middle - eye.xyz) + x * 1e-5);
    }
    if (lies > .5) { x = vec3(1., 0., 0.); y = vec3(0., 0., 1.); }
    float c = cos(turn), s = sin(turn);
    vec2 q = vec2(side.x * c - side.y * s, side.x * s + side.y * c);
    q = dot(along, along) > 0. ? side * size : q * size;
    At = (cell + vec2(side.x + .5, .5 - side.y)) / sheet;
    Colour = colour;
    gl_Position = view * vec4(middle + x * q.x + y * q.y, 1.);
}
