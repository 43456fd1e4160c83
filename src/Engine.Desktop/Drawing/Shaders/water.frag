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
    vec2 slope = vec2(cos(p.x * 1.3 + p.y * 0.4 + t), cos(p.y * 1.7 - p.x * 0.5 + t * 1.2)) * 0.04
        + vec2(cos(p.x * 4.1 + p.y * 2.3 - t * 2.1), cos(p.y * 5.3 + p.x * 1.1 + t * 1.7)) * 0.035;
#if !FAST
    slope += vec2(cos(p.x * 11.0 - p.y * 6.0 + t * 3.0), cos(p.y * 13.0 + p.x * 5.0 - t * 2.6)) * 0.02;
#endif
    slope /= 1.0 + far * 0.008;
    vec3 n = normalize(vec3(slope.x, 1.0, slope.y)), r = reflect(d, n);
    r.y = abs(r.y);
    float edge = 1.0 - max(-dot(n, d), 0.0), spark = pow(max(dot(r, sun), 0.0), 64.0), clear = exp2(-far * fog * 0.3);
    vec3 c = mix(paint, haze(r), 0.12 + 0.6 * edge * edge * edge * edge) + sunLight * spark * 3.0;
    c = mix(haze(d), c, clear);
#if FAST
    color = vec4(shown(c), 1.0);
#else   // half clear where one looks into it rather than along it: the upside-down things below show
    float a = mix(1.0, 0.62 + (slope.x + slope.y) * 2.0, clear);
    color = vec4(pack(c) * a, a);
#endif
}
