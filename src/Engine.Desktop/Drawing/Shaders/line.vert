// Ropes, bars and joints between boards: at least as wide as a pixel with soft edges, and the fainter, the thinner they are.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 along;
layout(location = 3) in vec4 paint;     // and how open it is
layout(location = 4) in vec4 lit;
layout(location = 5) in vec4 made;      // what a joint's surface faces, and how wide it is: below 0 to its other side
#include air.glsl
#include place.glsl
#include light.glsl
uniform mat4 shadowView;
uniform float lift, settled;
uniform float pixel;                    // metres that it covers, a metre away

out vec3 shadowed, shade, sunlit, across;

void main() {
    vec3 d = normalize(eye - corner), t = normalize(along), n = made.xyz / 256.0;
    float one = pixel * max((vec4(corner, 1.0) * view).w, 0.05), wide = abs(made.w) * 1e-4, slant = 1.0;
    vec3 side = normalize(cross(t, d)), lifted = d * (wide * 0.5);
    if (dot(n, n) > 0.5) {              // it lies flat, and is seen aslant
        slant = clamp(dot(n, d) * inversesqrt(max(1.0 - dot(t, d) * dot(t, d), 1e-4)), 0.0, 1.0);
        side = cross(n, t);
        lifted = n * 0.004;
    }
    else n = normalize(cross(side, t));
    float covered = wide * slant / one, edge = max(covered * 0.5 + 0.5, 1.0);
    across = vec3(sign(made.w) * edge, edge, min(covered, 1.0));
    vec3 at = corner + lifted + side * (sign(made.w) * edge * one / max(slant, 0.02));
    shadowed = (vec4(corner + n * lift, 1.0) * shadowView).xyz;
    gl_Position = seen(at);
    vec3 direct, c = shine(at, n, paint.rgb * paint.rgb, mix(1.0, paint.a, settled), unpack(lit.rgb) * settled, 0.0, 0.0, direct);
    shade = develop(c);
    sunlit = develop(c + direct);
}
