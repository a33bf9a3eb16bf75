// A figure's shape in one colour.
out vec4 result;

uniform vec4 outline;

void main() { result = vec4(outline.rgb, 1.); }
