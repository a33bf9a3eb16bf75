layout(std140) uniform Scene {
    mat4 view;          // world to clip space
    mat4 sun;           // world to shadow map
    vec4 eye;           // w: seconds, which begin anew every 200 pi: speeds in whole hundredths go on without a jump
    vec4 keyFrom, key;
    vec4 rimFrom, rim;
    vec4 zenith, horizon, ground;
    vec4 lamp;
    vec4 spotFrom, spotAlong;   // w: intensity; cosine of half the cone
    vec4 fog;           // colour; w = how much, 0 without fog
    vec4 mist;          // density; 0 for linear fog, 1 for exponential, 2 for its square
    vec4 skyTop, skyLow;    // w: how high each lies
    vec4 reach;         // fog begins, fog ends; a shadow texel's share of the map, 0 without shadows; how far shadows keep off
    vec4 right, up;     // of the camera
};
