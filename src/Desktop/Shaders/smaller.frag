in vec2 At;
out vec4 result;

uniform sampler2D picture;
uniform vec2 texel;

void main() {
    result = .25 * (texture(picture, At + texel) + texture(picture, At - texel)
                  + texture(picture, At + texel * vec2(1., -1.)) + texture(picture, At + texel * vec2(-1., 1.)));
}
