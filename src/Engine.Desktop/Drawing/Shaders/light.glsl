// All light on a point. What the sun adds is kept apart, for shadows to take away.
uniform vec3 eye, above, below;
uniform float fog, clear;
uniform vec2 sea;                       // how high it stands, and how murky it is
uniform vec4 lampAt[5];                 // with their reach
uniform vec3 lampLight[5];
uniform int lamps;

vec3 shine(vec3 at, vec3 n, vec3 tint, float open, vec3 lamplight, float gloss, float rim, out vec3 sunny) {
    vec3 way = at - eye;
    float far = length(way);
    vec3 d = way / far;
    float facing = dot(n, sun);
    // The sky is brighter towards the sun, and a little to one side: so surfaces in the shade keep their shape.
    float sky = 1.0 + 0.16 * facing + 0.14 * dot(n.xz, vec2(sun.z, -sun.x));
    vec3 light = mix(below, above, n.y * 0.5 + 0.5) * sky * open * open + lamplight, direct = sunLight * max(facing, 0.0);
    sunny = tint * direct * min(0.5 + 0.5 * open, 8.0 * open);      // none where nothing is open, such as in a tunnel
    for (int i = 0; i < lamps; i++) {
        vec3 bolt = lampAt[i].xyz - at;
        float reach = dot(bolt, bolt), edge = max(1.0 - reach / (lampAt[i].w * lampAt[i].w), 0.0);
        light += lampLight[i] * edge * max(dot(n, bolt) * inversesqrt(reach + 1e-4) * 0.7 + 0.3, 0.0) / (0.15 + reach);
    }
    vec3 c = tint * light;
    float edge = 1.0 - max(-dot(n, d), 0.0);
    edge *= edge * edge;
#if !FAST
    vec3 r = reflect(d, n);
    r.y = abs(r.y);
    float spark = max(dot(r, sun), 0.0), mirror = gloss * gloss;
    spark *= spark; spark *= spark; spark *= spark;
    c += mirror * open * haze(r) * (0.06 + 0.6 * edge);
    sunny += mirror * open * direct * spark * spark * 1.5;
#endif
    c += rim * edge * open * (above * 0.5 + sunLight * max(dot(d, sun), 0.0) * max(facing + 0.3, 0.0));
#if FAST || MIRROR
    float clarity = exp2(-max(far - clear, 0.0) * fog);
#else   // what is under water is lost in it, or hulls would seem to float above
    float clarity = exp2(-max(far - clear, 0.0) * fog - max(sea.x - at.y, 0.0) * sea.y);
#endif
    sunny *= clarity;
    return mix(haze(d), c, clarity);
}
