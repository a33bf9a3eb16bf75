float speck(vec3 cell) { return fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453); }

// From 0 to 1, wandering softly from one unit cell to the next.
float grain(vec3 at) {
    vec3 cell = floor(at), share = smoothstep(0., 1., at - cell);
    vec2 o = vec2(0., 1.);
    vec4 low = vec4(speck(cell), speck(cell + o.yxx), speck(cell + o.xyx), speck(cell + o.yyx));
    vec4 high = vec4(speck(cell + o.xxy), speck(cell + o.yxy), speck(cell + o.xyy), speck(cell + o.yyy));
    vec4 face = mix(low, high, share.z);
    vec2 line = mix(face.xy, face.zw, share.y);
    return mix(line.x, line.y, share.x);
}

// Above 0 where a decaying surface still holds: it burns away in ragged holes, from the head down.
float holds(vec3 inner, float decay) {
    float ragged = grain(inner * 7.) * .7 + grain(inner * 21.) * .3;
    return ragged * .5 + .5 * clamp(1. - inner.y * .45, 0., 1.) - decay * 1.01;
}
