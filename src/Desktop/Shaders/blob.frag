// A soft dark disc; Surface.xy runs from 0 to 1 over it.
in vec4 Surface;
flat in vec4 Tone;
out vec4 result;

void main() {
    vec2 at = Surface.xy * 2. - 1.;
    float dark = max(1. - dot(at, at), 0.);
    result = vec4(.08, .03, .10, 1.) * dark * .5 * Tone.a;
}
