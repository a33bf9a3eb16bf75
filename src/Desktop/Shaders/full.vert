out vec2 At;    // from the bottom left

void main() {
    At = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.;
    gl_Position = vec4(At * 2. - 1., 1., 1.);
}
