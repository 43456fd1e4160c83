// Everything solid.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 facing;
layout(location = 2) in float bone;
layout(location = 3) in vec4 paint;     // and how open it is, or how clear
layout(location = 4) in vec4 lit;       // by lamps, and its gloss
layout(location = 5) in vec4 made;      // where it lies in what it is made of, and which that is
#include air.glsl
#include place.glsl
#if FAST
#include light.glsl
#endif
uniform mat4 shadowView;
uniform float lift;                     // clear of the surface's own shadow
#if !MOVING
uniform float settled;                  // how much of the place's shade and lamplight is there yet
#endif
#if MIRROR
uniform float level;
#endif

out vec3 shadowed;
#if FAST
vec3 at, normal, tint, lamplight;
vec4 extra;
out vec3 shade, sunlit;
flat out float alpha;
uniform vec2 aside;                     // how far this frame is seen aside
#else
out vec3 at, normal, tint, lamplight;
out vec4 extra;                         // open, gloss, rim, alpha
out vec3 within;
flat out int grain;
#endif

void main() {
    at = moved(corner, bone, 1.0);
    normal = normalize(moved(facing, bone, 0.0));
    tint = paint.rgb * paint.rgb;
    lamplight = unpack(lit.rgb);
#if CLEAR
    extra = vec4(1.0, lit.a, 0.0, paint.a);
#else
    extra = vec4(paint.a, lit.a, 0.0, 1.0);
#endif
#if !FAST
    grain = int(made.w);
    within = made.xyz / (grain >= CLOTH ? 2048.0 : 256.0);
#endif
#if !MOVING
    lamplight *= max(settled, bone);    // what glows does so at once
    extra.x = mix(1.0, extra.x, settled);
#endif
#if MOVING
    int first = rows[gl_InstanceID];
    vec4 color = row(first), glow = row(first + 1);
    tint *= color.rgb;
    lamplight += glow.rgb + row(first + 2).rgb;
    extra.x *= glow.w;
    extra.z = int(made.w) == HAIR ? color.w * 0.25 : color.w;       // or each lock has a bright edge
#elif MIRROR
    bool bottom = normal.y < -0.7 && at.y < level + 0.1;    // what stands or lies there would cover the mirror with its underside
    at.y = min(level * 2.0 - at.y, level);
    at.x += 0.05 * (sin(at.y * 9.0 + time * 2.0) + sin(at.y * 4.0 - time * 1.3 + at.z));
    normal.y = -normal.y;
#endif
    shadowed = (vec4(at + normal * lift, 1.0) * shadowView).xyz;
    gl_Position = seen(at);
#if MIRROR
    if (bottom) gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
#endif
#if FAST
    vec3 direct, c = shine(at, normal, tint, extra.x, lamplight, extra.y, extra.z, direct);
    shade = develop(c);
    sunlit = develop(c + direct);
    alpha = extra.w;
#if MOVING && !CLEAR
    if (color.w > 0.0) {    // people stay where they are, and are marked
        gl_Position.xy -= aside * gl_Position.w;
        alpha = 0.0;
    }
#endif
#endif
}
