// Everything solid. What moves finds its bones in a texture: three numbers of light, then three rows for each bone.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 facing;
layout(location = 2) in float bone;
layout(location = 3) in vec4 paint;     // and how open it is
layout(location = 4) in vec4 lit;       // by lamps, and its gloss
#include air.glsl
#if FAST
#include light.glsl
#endif
uniform mat4 view, shadowView;
uniform float lift;                     // clear of the surface's own shadow
uniform float front;                    // what is held before the eye has the front of all depth for itself

#if MOVING
uniform sampler2D bones;
uniform int rows[160];
vec4 row(int i) { return texelFetch(bones, ivec2(i & 1023, i >> 10), 0); }
#elif MIRROR
uniform float level;
#endif

out vec3 shadowed;
#if FAST
vec3 at, normal, tint, lamplight;
vec4 extra;
out vec3 shade, sunlit;
out float alpha;
#else
out vec3 at, normal, tint, lamplight;
out vec4 extra;                         // open, gloss, rim, alpha
#endif

void main() {
    vec3 p = corner, n = facing;
    tint = paint.rgb * paint.rgb;
    lamplight = unpack(lit.rgb);
#if CLEAR   // how clear it is stands in place of its shade
    extra = vec4(1.0, lit.a, 0.0, paint.a);
#else
    extra = vec4(paint.a, lit.a, 0.0, 1.0);
#endif
#if MOVING
    int first = rows[gl_InstanceID], i = first + 3 + int(bone) * 3;
    vec4 x = row(i), y = row(i + 1), z = row(i + 2), color = row(first), glow = row(first + 1);
    p = x.xyz * corner.x + y.xyz * corner.y + z.xyz * corner.z + vec3(x.w, y.w, z.w);
    n = normalize(x.xyz * facing.x + y.xyz * facing.y + z.xyz * facing.z);
    tint *= color.rgb;
    lamplight += glow.rgb + row(first + 2).rgb;
    extra.x *= glow.w;
    extra.z = color.w;
#elif MIRROR
    p.y = min(level * 2.0 - p.y, level);
    n.y = -n.y;
    p.x += 0.05 * (sin(p.y * 9.0 + time * 2.0) + sin(p.y * 4.0 - time * 1.3 + p.z));
#endif
    at = p;
    normal = n;
    shadowed = (vec4(p + n * lift, 1.0) * shadowView).xyz;
    gl_Position = vec4(p, 1.0) * view;
    gl_Position.z = gl_Position.z * front - gl_Position.w * (1.0 - front);
#if FAST
    vec3 direct, c = shine(at, normal, tint, extra.x, lamplight, extra.y, extra.z, direct);
    shade = develop(c);
    sunlit = develop(c + direct);
    alpha = extra.w;
#endif
}
