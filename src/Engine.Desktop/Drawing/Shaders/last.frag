// Edges are blurred, light becomes colours, and the lens adds what it adds.
#include air.glsl
#include part.glsl
in vec2 uv;
out vec4 color;
uniform sampler2D bloom;
uniform float glow, vignette, wide, near;
uniform sampler2D before1, before2, before3;

float luma(vec3 c) { return dot(c, vec3(0.3, 0.6, 0.1)); }
vec3 pick(vec2 p, float x, float y) { return seen(p + vec2(x, y) * texel); }

// Finds the direction of least change from four corners, and averages along it.
vec3 smoothed(vec2 p) {
    vec3 e = seen(p);
    float a = luma(pick(p, -1, -1)), b = luma(pick(p, 1, -1)), c = luma(pick(p, -1, 1)), d = luma(pick(p, 1, 1)), m = luma(e);
    float top = max(max(a, b), max(c, max(d, m))), low = min(min(a, b), min(c, min(d, m)));
    if (top - low < 0.04) return e;
    vec2 run = vec2(c + d - a - b, a + c - b - d);
    run = clamp(run / (min(abs(run.x), abs(run.y)) + 0.02), -6.0, 6.0);
    vec3 two = 0.5 * (pick(p, run.x * 0.17, run.y * 0.17) + pick(p, -run.x * 0.17, -run.y * 0.17));
    vec3 four = 0.5 * two + 0.25 * (pick(p, run.x * 0.5, run.y * 0.5) + pick(p, -run.x * 0.5, -run.y * 0.5));
    return luma(four) < low || luma(four) > top ? two : four;
}

// Light: how much of it comes through the lens there. What is as bright as the sun stays white at any edge.
vec3 developed(vec2 p, float light) {
#if REST    // people are only taken from the last frame, and leave no trail
    p = clamp(p, texel * 0.5, 1.0 - texel * 0.5) * part;
    vec4 now = texture(scene, p), a = texture(before1, p), b = texture(before2, p), c = texture(before3, p);
    vec3 w = vec3(a.a, b.a, c.a) * now.a;
    return (now.rgb + a.rgb * w.x + b.rgb * w.y + c.rgb * w.z) / (1.0 + w.x + w.y + w.z) * light;
#elif FAST
    return seen(p) * light;
#else
    return develop((unpack(smoothed(p)) + unpack(texture(bloom, p).rgb) * glow) * light * light);
#endif
}

// The lens of a scope: a dark tube with a lit edge, and the world around it out of focus. As the eye comes near, the tube closes in from beyond the corners.
vec3 scoped(vec2 q, float r) {
    r /= mix(2.6, 1.0, near);
    if (r < 0.474) {
        vec3 c = developed(uv - (uv - 0.5) * smoothstep(0.30, 0.47, r) * 0.05, 1.0) * (1.0 - smoothstep(0.37, 0.475, r) * 0.75);
        float glint = smoothstep(0.395, 0.435, r) * (1.0 - smoothstep(0.435, 0.455, r)) * smoothstep(0.72, 1.0, dot(normalize(q), vec2(-0.6, 0.8)));
        return c + glint * vec3(0.13, 0.17, 0.20);
    }
#if FAST
    vec3 around = texture(bloom, uv).rgb;
#else
    vec3 around = develop(unpack(texture(bloom, uv).rgb));
#endif
    vec3 tube = vec3(0.010, 0.013, 0.018) + around * smoothstep(0.50, 0.86, r) * 0.42;
    return tube + (1.0 - smoothstep(0.0, 0.010, abs(r - 0.487))) * (0.3 + 0.7 * max(q.y / length(q), 0.0)) * vec3(0.18, 0.21, 0.25);
}

void main() {
    vec2 q = (uv - 0.5) * vec2(wide, 1.0);
    float r = length(q);
#if SCOPE
    vec3 c = scoped(q, r);
#else
    vec3 c = developed(uv, 1.0 - min(vignette * r * r, 1.0) * 0.55);
#endif
#if !FAST
    c += (fract(sin(dot(gl_FragCoord.xy, vec2(12.99, 78.23))) * 43758.5) - 0.5) / 255.0;   // grain against banding
#endif
    color = vec4(c, 1.0);
}
