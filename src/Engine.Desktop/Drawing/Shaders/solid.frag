#extension GL_ARB_texture_gather : enable
in vec3 shadowed;
uniform sampler2D shadows;
uniform float texel;
#if FAST
in vec3 shade, sunlit;
#if LINES
in vec3 across;                         // pixels from its middle, from there to its edge, and how much of one it covers
#else
flat in float alpha;
#endif
#else
in vec3 at, normal, tint, lamplight;
in vec4 extra;
#include air.glsl
#include light.glsl
#include grain.glsl
#include worn.glsl
#endif
out vec4 color;

float open(vec2 offset) { return step(shadowed.z, texture(shadows, shadowed.xy + offset * texel).r); }

// How much of the sun is seen. Beyond the map there are no shadows.
float sunny() {
#if SHADOWS == 0
    return 1.0;
#else
    vec2 p = abs(shadowed.xy - 0.5);
    float beyond = step(0.497, max(p.x, p.y));
    // Taps are weighed by where the point lies between texels: soft edges without noise.
    vec2 f = fract(shadowed.xy / texel - 0.5);
#if SHADOWS == 2
#ifdef GL_ARB_texture_gather
    vec4 four = step(shadowed.z, textureGather(shadows, shadowed.xy + (0.5 - f) * texel));
#else
    vec4 four = vec4(open(vec2(0, 1) - f), open(vec2(1, 1) - f), open(vec2(1, 0) - f), open(-f));
#endif
    vec2 two = mix(four.wx, four.zy, f.x);
    return max(mix(two.x, two.y, f.y), beyond);
#else
    float sum = 0.0;
    for (int y = -1; y <= 2; y++)
        sum += (y < 0 ? 1.0 - f.y : y == 2 ? f.y : 1.0) * (open(vec2(-1, y) - f) * (1.0 - f.x) + open(vec2(0, y) - f) + open(vec2(1, y) - f) + open(vec2(2, y) - f) * f.x);
    return max(sum / 9.0, beyond);
#endif
#endif
}

void main() {
#if LINES
    color = vec4(mix(shade, sunlit, sunny()), 1.0) * across.z * clamp(across.y - abs(across.x), 0.0, 1.0);
#elif FAST
    color = vec4(mix(shade, sunlit, sunny()), alpha);
#if CLEAR
    color.rgb *= alpha;
#endif
#else
    vec3 direct, stuff = tint * grained(extra.x), n = worn(at, normalize(normal), stuff), c = shine(at, n, stuff, extra.x, lamplight, extra.y, extra.z, direct);
    color = vec4(pack(c + direct * sunny()), 1.0);
#if CLEAR   // it mirrors the sky where one looks along it
    vec3 d = normalize(at - eye), r = reflect(d, n);
    float edge = 1.0 - abs(dot(n, d)), mirror = 0.06 + 0.7 * edge * edge * edge * edge;
    color *= extra.w;
    color = vec4(color.rgb + pack(haze(vec3(r.x, abs(r.y), r.z))) * mirror * extra.y, min(color.a + mirror * extra.y, 1.0));
#endif
#endif
}
