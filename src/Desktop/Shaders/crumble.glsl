// Above 0 where a decaying surface still holds: it crumbles in little cells, from the head down.
float holds(vec3 inner, float decay) {
    vec3 cell = floor(inner * 24.);
    float grain = fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
    return grain * .6 + .4 * clamp(1. - inner.y * .5, 0., 1.) - decay * 1.01;
}
