in vec2 At;
in vec4 Colour;
out vec4 result;

uniform sampler2D pictures[8];
uniform vec4 _Distance;

const int STEPS = 3;

void main() {
    vec2 texel = _Distance.x / float(STEPS) / vec2(textureSize(pictures[0], 0));
    vec4 sum = vec4(0.);
    float weights = 0.;
    for (int y = -STEPS; y <= STEPS; y++)
        for (int x = -STEPS; x <= STEPS; x++) {
            float weight = exp(-float(x * x + y * y) / float(STEPS * STEPS));
            vec4 c = texture(pictures[0], At + vec2(x, y) * texel);
            sum += vec4(c.rgb * c.a, c.a) * weight;
            weights += weight;
        }
    result = sum / weights * vec4(Colour.rgb, 1.) * Colour.a;
}
