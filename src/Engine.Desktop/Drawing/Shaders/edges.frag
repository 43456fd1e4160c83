// For the lowest level: finds the direction in which colours change least, and averages a little along it.
#include part.glsl
in vec2 uv;
out vec4 color;
uniform vec2 last;                      // the highest that has neighbours on all sides within the picture
const vec3 luma = vec3(0.3, 0.6, 0.1);
void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 m = texelFetch(scene, at, 0);
    at = clamp(at, ivec2(1), ivec2(last));
    float a = dot(texelFetch(scene, at + ivec2(-1, -1), 0).rgb, luma), b = dot(texelFetch(scene, at + ivec2(1, -1), 0).rgb, luma);
    float c = dot(texelFetch(scene, at + ivec2(-1, 1), 0).rgb, luma), d = dot(texelFetch(scene, at + ivec2(1, 1), 0).rgb, luma);
    vec2 run = vec2(c + d - a - b, a + c - b - d);
    run = clamp(run / (min(abs(run.x), abs(run.y)) + 0.03), -2.0, 2.0) * texel * 0.5;
    color = vec4(m.rgb * 0.2 + (seen(uv + run) + seen(uv - run)) * 0.4, m.a);
}
