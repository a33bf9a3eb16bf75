// Surface.xy is the place in the picture.
in vec4 Colour, Surface;
flat in vec4 Tone, Team, Look;
out vec4 result;

uniform sampler2D picture;
uniform vec2 sheet;     // columns and rows
uniform vec4 tiling;    // repeats across and down, and how far the picture has slid

void main() {
    float cell = floor(Look.w + .5);
    vec2 at = (Surface.xy * tiling.xy - tiling.zw + vec2(mod(cell, sheet.x), floor(cell / sheet.x))) / sheet;
    vec4 c = texture(picture, at) * vec4(Colour.rgb, 1.) * Tone * Team;
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(.3, .6, .1))), Look.y) + Look.x;
    result = vec4(c.rgb * c.a, c.a);
}
