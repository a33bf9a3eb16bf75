// The swollen back of a figure, which shows round its edge.
out vec4 result;

uniform vec4 outline;

void main() { result = vec4(outline.rgb, 1.); }
