// The whole upper half of the sky in one square texture, painted once for each place.
#include air.glsl
in vec2 uv;
out vec4 color;
uniform float clouds;
uniform vec3 cloudLit, cloudDark;

float hash(vec2 p) { p = fract(p * vec2(0.1031, 0.1130)); p += dot(p, p.yx + 33.3); return fract((p.x + p.y) * p.x * 17.0); }
float noise(vec2 p) {
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(hash(i), hash(i + vec2(1, 0)), f.x), mix(hash(i + vec2(0, 1)), hash(i + vec2(1, 1)), f.x), f.y);
}
float billow(vec2 p, int steps) {
    float s = 0.0, a = 0.5;
    for (int i = 0; i < steps; i++) { s += a * noise(p); p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.0; a *= 0.5; }
    return s;
}

void main() {
    vec2 p = (uv * 2.0 - 1.0) * 1.05;
    float r = dot(p, p);
    vec3 d = vec3(2.0 * p.x, 1.0 - r, 2.0 * p.y) / (1.0 + r), c = haze(d);
    float up = max(d.y, 0.0), disc = dot(d, sun);
    vec2 q = d.xz / (up + 0.14) * vec2(0.9, 1.6) + 3.0;
    float body = billow(q, 6), lit = clamp((body - billow(q + sun.xz * 0.25, 4)) * 5.0 + 0.45, 0.0, 1.0);
    vec3 cloud = mix(cloudDark, cloudLit * (0.7 + 1.3 * pow(max(disc, 0.0), 3.0)), lit);
    c = mix(c, cloud, smoothstep(1.0 - clouds, 1.25 - clouds, body) * smoothstep(0.0, 0.07, up) * 0.85);
    float glare = (1.0 - disc) * 2600.0;        // it has no edge that one could see
    c += skyGlow * (0.5 * smoothstep(0.97, 1.0, disc) + 2.0 * smoothstep(0.993, 1.0, disc)) + sunLight * 3.0 / (1.0 + glare * glare);
    color = vec4(shown(c), 1.0);
}
