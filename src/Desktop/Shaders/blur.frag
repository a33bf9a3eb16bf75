in vec2 At;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel;     // one step along or across

void main() {
    result = texture(picture, At) * .2270270270;
    for (int side = -1; side < 2; side += 2)
        result += texture(picture, At + texel * 1.3846153846 * float(side)) * .3162162162
                + texture(picture, At + texel * 3.2307692308 * float(side)) * .0702702703;
}
