#include air.glsl
in vec3 at;
out vec4 color;
uniform vec3 eye, paint;
uniform float fog;
void main() {
    vec3 way = at - eye;
    float far = length(way), t = time;
    vec3 d = way / far;
    vec2 p = at.xz;
    // The wind bends long waves and those the shorter ones, or they would lie across each other like a cloth's threads.
    float gust = cos(p.x * 0.052 + p.y * 0.031);
    vec2 swell = cos(vec2(p.x * 0.31 + p.y * 0.73 + t * 0.7, p.y * 0.37 - p.x * 0.81 + t * 0.8) + gust * vec2(3.0, -2.0));
    vec2 wave = cos(vec2(p.x * 1.1 + p.y * 0.6 + swell.y * 2.4 + t, p.y * 1.7 - p.x * 0.7 + swell.x * 2.4 + t * 1.2));
    vec2 slope = (swell * 0.016 + wave * 0.04) * (1.0 + 0.3 * gust);
#if !FAST
    vec2 ripple = cos(vec2(p.x * 4.1 + p.y * 2.3 + wave.y * 1.6 - t * 2.1, p.y * 5.3 + p.x * 1.1 + wave.x * 1.6 + t * 1.7));
    slope += ripple * 0.032 + cos(vec2(p.x * 11.0 - p.y * 6.0 + ripple.y + t * 3.0, p.y * 13.0 + p.x * 5.0 + ripple.x - t * 2.6)) * 0.02;
#endif
    slope /= 1.0 + far * 0.008;
    vec3 n = normalize(vec3(slope.x, 1.0, slope.y)), r = reflect(d, n);
    r.y = abs(r.y);
    float edge = 1.0 - max(-dot(n, d), 0.0), spark = max(dot(r, sun), 0.0), clear = exp2(-far * fog * 0.3);
    for (int i = 0; i < 6; i++) spark *= spark;
    vec3 c = mix(paint, haze(r), 0.12 + 0.6 * edge * edge * edge * edge) + sunLight * spark * 3.0;
    c = mix(haze(d), c, clear);
#if FAST
    color = vec4(shown(c), 1.0);
#else   // half clear where one looks into it rather than along it: the upside-down things below show
    float a = mix(1.0, 0.62 + (slope.x + slope.y) * 2.0, clear);
    color = vec4(pack(c) * a, a);
#endif
}
