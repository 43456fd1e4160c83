// Light is stored as sqrt(c / (1 + c)), so that eight bits hold lamps and the sun as well as shadows.
// Matrices come as .NET has them: vector * matrix.
uniform vec3 sun, sunLight, skyTop, skyLow, skyGlow;
uniform float time;

vec3 pack(vec3 c) { return sqrt(1.06 * c / (1.0 + c)); }
vec3 unpack(vec3 e) { e *= e; return e / (1.06 - e); }

// The sky without clouds; distant things fade into it.
vec3 haze(vec3 d) {
    float up = max(d.y, 0.0), near = max(dot(d, sun), 0.0);
    near *= near; near *= near;
    return mix(skyLow, skyTop, 1.22 * up / (up + 0.22)) + skyGlow * near * (0.35 + 0.65 * near * near) / (1.0 + 3.0 * up);
}

// From light to what the screen shows.
uniform vec3 warm, cool;
uniform float exposure;
vec3 develop(vec3 c) {
    c *= exposure;
    float most = max(c.r, max(c.g, c.b)) + 1e-4;
    c = mix(1.0 - exp(-c), c * (1.0 - exp(-most)) / most, 0.5);     // highlights roll off and keep half their hue
    float l = dot(c, vec3(0.3, 0.6, 0.1));
    c = sqrt(max(mix(vec3(l), c, 1.12) * mix(cool, warm, l), 0.0)); // cool shadows, warm lights
    return mix(c, c * c * (3.0 - 2.0 * c), 0.55);                   // contrast
}

// What a pass that draws light writes: on the lowest level the picture is finished there and then.
vec3 shown(vec3 c) {
#if FAST
    return develop(c);
#else
    return pack(c);
#endif
}
