#include air.glsl
in vec3 at;
out vec4 color;
uniform vec3 eye, middle, above, below;
uniform vec2 size;
uniform float fog, clear, near, dry;    // near: how much of the place is mirrored, rather than only the sky; dry: 1 for a mere stain
uniform sampler2D scene;                // the place upside down
uniform vec2 part, picture;
uniform int mirrored;
uniform vec3 mirroredAt[4], mirroredLight[4];
void main() {
    vec2 p = (at.xz - middle.xz) / size;
    float own = middle.x * 2.3 + middle.z * 1.7, c = cos(own), s = sin(own);
    p = vec2(c * p.x - s * p.y, s * p.x + c * p.y);
    // Bays and tongues: no two of them are alike.
    float r = length(p * vec2(1.0, 1.55) + 0.15 * cos(p.yx * 4.1 + own) + 0.04 * cos(p.yx * 11.0 + own * 3.0));
    vec3 way = at - eye;
    float far = length(way), clarity = exp2(-max(far - clear, 0.0) * fog);
    if (dry > 0.0) {        // faint, with the line up to which it stood: anything darker would be a shadow
        float stood = r + 0.05 * cos(p.x * 17.0 + own) * cos(p.y * 13.0), line = (stood - 0.66) * 16.0;
        color = vec4(0.0, 0.0, 0.0, (0.07 * (1.0 - smoothstep(0.6, 0.72, stood)) + 0.1 * max(1.0 - line * line, 0.0)) * clarity);
        return;
    }
    vec3 d = way / far;
    vec2 slope = cos(vec2(at.x * 5.0 + at.z * 3.0 + time * 0.9, at.z * 6.0 - at.x * 2.0 + time * 1.1)) * 0.004;
    vec3 m = reflect(d, normalize(vec3(slope.x, 1.0, slope.y)));
    m.y = abs(m.y);
    float wet = 1.0 - smoothstep(0.54, 0.72, r), water = 1.0 - smoothstep(0.54, 0.58, r);
    if (wet <= 0.0) discard;
    float gleam = 0.3 - 0.15 * near;        // with only the sky in it, it would else be a shadow
    float edge = 1.0 - abs(d.y), mirror = gleam + 0.62 * edge * edge * edge;
    // Roofs that nobody looks up to compare: they move past as one walks, and so it is water.
    float run = length(m.xz) + 0.01;
    vec2 block = floor((at.xz + m.xz / run * 9.0) * 0.31);
    float roof = 0.14 + 0.3 * fract(sin(block.x * 12.9 + block.y * 78.2) * 437.58);
    vec3 air = haze(m * vec3(1.0, 0.5, 1.0)), sky = shown(air), image = shown(mix(below * 0.3 + air * 0.2, air, smoothstep(-0.02, 0.02, m.y / run - roof)));
#if !FAST
    vec4 place = texture(scene, (gl_FragCoord.xy / picture + slope) * part);
    image = mix(image, place.rgb + sky * (1.0 - place.a), near);
#endif
    vec3 light = vec3(0.0);
    vec2 aside = normalize(vec2(-d.z, d.x) + 1e-5);
    for (int i = 0; i < mirrored; i++) {    // drawn out towards the eye, as on all water
        vec3 off = normalize(mirroredAt[i] - at) - m;
        float x = dot(off.xz, aside), y = off.y;
        light += mirroredLight[i] * (3.0 * exp(-x * x * 2200.0 - y * y * 260.0) + 0.2 * exp(-x * x * 160.0 - y * y * 24.0)) * mirror;
    }
    // Wet ground is dark, and the water on it adds only what it mirrors. Where it meets the far bank, it shines.
    float brim = (r - 0.535) * 30.0, bank = max(dot(normalize(at.xz - middle.xz), d.xz / length(d.xz)), 0.0);
    light += above * max(1.0 - brim * brim, 0.0) * bank * gleam;
    color = vec4((image * mirror + shown(light)) * water, mix(0.2 * wet, 1.0 - 0.64 * (1.0 - mirror), water)) * clarity;
}
