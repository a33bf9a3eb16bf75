#include "scene.glsl"
#include "crumble.glsl"

in vec3 Place, Normal, Inner;
in vec4 Colour, Surface;        // shade in Colour.w; Surface: metal, gloss, glow, team
in float Lamplight;
flat in vec4 Tone, Team, Look;
out vec4 result;

uniform sampler2DShadow shadows;
#ifdef DYED
uniform vec4 red, green, blue;      // what the painted channels are dyed with
#endif

vec3 dome(vec3 d) { return d.y > 0. ? mix(horizon.rgb, zenith.rgb, sqrt(d.y)) : mix(horizon.rgb, ground.rgb, sqrt(-d.y)); }

float haze(float far) {
    if (mist.y == 0.) return smoothstep(reach.x, reach.y, far);
    float depth = far * mist.x;
    return 1. - exp(mist.y == 1. ? -depth : -depth * depth);
}

float sunlight(vec3 normal) {
    if (reach.z == 0.) return 1.;
    vec3 at = (sun * vec4(Place + normal * .03, 1.)).xyz * .5 + .5;
    if (any(lessThan(at, vec3(0.))) || any(greaterThan(at, vec3(1.)))) return 1.;
    at.z -= reach.w;
    vec2 d = vec2(.75, -.75) * reach.z;
    return (texture(shadows, vec3(at.xy + d.xx, at.z)) + texture(shadows, vec3(at.xy + d.xy, at.z))
          + texture(shadows, vec3(at.xy + d.yx, at.z)) + texture(shadows, vec3(at.xy + d.yy, at.z))) * .25;
}

float spotlight(vec3 normal) {
    if (spotFrom.w == 0.) return 0.;
    vec3 ray = normalize(Place - spotFrom.xyz);
    float inside = smoothstep(spotAlong.w, mix(spotAlong.w, 1., .4), dot(ray, spotAlong.xyz));
    return spotFrom.w * inside * max(-dot(normal, ray), 0.);
}

// What was painted shows only as lighter and darker veins.
vec3 stone(vec3 paint, float grains) {
    float mottle = grain(Inner * grains * .5) * .6 + grain(Inner * grains * 3.) * .4;
    return mix(vec3(.47, .45, .44), vec3(.66, .63, .57), mottle) * (.82 + .3 * dot(paint, vec3(.3, .6, .1)));
}

void main() {
    float edge = 1.;
    if (Look.z > 0.) { edge = holds(Inner, Look.z); if (edge < 0.) discard; }

    vec3 normal = normalize(Normal), sight = normalize(eye.xyz - Place);
    float shade = Colour.a, metal = Surface.x, gloss = Surface.y;
#ifdef DYED
    vec3 paint = (Colour.r * red.rgb + Colour.g * green.rgb + Colour.b * blue.rgb) * Tone.rgb;
#else
    vec3 paint = Colour.rgb * Tone.rgb;
#endif
    float glow = Surface.z;
    if (Surface.w > .5) paint = mix(vec3(.42, .4, .38), Team.rgb, Team.a) * (.45 + dot(paint, vec3(.3, .6, .1)) * 1.25);
    if (Look.w > 0.) { paint = stone(Colour.rgb, Look.w); metal = glow = 0.; gloss = .08; }
    paint = pow(max(paint, 0.), vec3(2.2));

    float facing = dot(normal, keyFrom.xyz), lit = facing > -.2 ? sunlight(normal) : 0.;
    vec3 around = mix(dome(normal), (zenith.rgb + horizon.rgb) * .5, .35) * (shade * shade * .75 + shade * .35);
    vec3 direct = key.rgb * clamp((facing + .18) / 1.18, 0., 1.) * mix(.06, 1., lit * smoothstep(.12, .55, shade));
    vec3 light = paint * (1. - metal * .55) * (direct * .36 + around * 1.05 + ground.rgb * shade * .25 * (1. - normal.y));
    light += paint * (lamp.rgb * Lamplight + spotlight(normal) * .36);

    vec3 middle = normalize(keyFrom.xyz + sight), mirrored = reflect(-sight, normal);
    float shine = pow(max(dot(normal, middle), 0.), mix(8., 90., gloss)) * (1. + gloss * 5.);
    float graze = 1. - max(dot(normal, sight), 0.);
    light += (mix(vec3(.035), paint, metal) + pow(graze, 4.) * .10 * gloss) * key.rgb * shine * lit * max(facing, 0.) * .55;
    light += paint * metal * dome(mirrored) * shade * 1.35 * (.55 + .6 * smoothstep(-.2, .7, mirrored.y));
    light += rim.rgb * (paint * .5 + .12) * max(dot(normal, rimFrom.xyz), 0.) * pow(graze, 1.6) * shade * .9;

    light = mix(light, paint * (1.55 + .55 * normal.y), min(glow * 1.1, 1.));
    light = mix(light, vec3(1.6, 1.5, 1.35), clamp(Look.x, 0., 1.));
    light *= mix(.12, 1., smoothstep(.02, .11, edge));      // charred, and glowing where it breaks
    light = mix(light, vec3(2.6, .7, .12), 1. - smoothstep(.01, .035, edge));
    light = mix(light, fog.rgb, haze(length(eye.xyz - Place)) * fog.w);

    float grey = dot(light, vec3(.25, .62, .13));
    light = mix(vec3(grey), light, .92 * (1. - Look.y)) * .95;
    light = clamp(light * (2.51 * light + .03) / (light * (2.43 * light + .59) + .14), 0., 1.);
    result = vec4(pow(light, vec3(1. / 2.2)), 1.);
#ifdef CLEAR
    result *= Tone.a;
#endif
}
