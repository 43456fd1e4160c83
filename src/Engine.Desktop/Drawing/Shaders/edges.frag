// For the lowest level: finds the direction in which colours change least, and averages a little along it.
#include part.glsl
in vec2 uv;
out vec4 color;
float bright(ivec2 at) { return dot(texelFetch(scene, at, 0).rg, vec2(0.4, 0.6)); }
void main() {
    ivec2 at = ivec2(gl_FragCoord.xy);
    vec4 m = texelFetch(scene, at, 0);
    float a = bright(at + ivec2(-1, -1)), b = bright(at + ivec2(1, -1)), c = bright(at + ivec2(-1, 1)), d = bright(at + ivec2(1, 1));
    vec2 run = vec2(c + d - a - b, a + c - b - d), one = texel * part;
    run = clamp(run / (min(abs(run.x), abs(run.y)) + 0.03), -2.0, 2.0) * one * 0.5;
    vec2 p = clamp(uv * part, one * 1.5, part - one * 1.5);         // nothing is read from beyond its edges
    color = vec4(m.rgb * 0.2 + (texture(scene, p + run).rgb + texture(scene, p - run).rgb) * 0.4, m.a);
}
