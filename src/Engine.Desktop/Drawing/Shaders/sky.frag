#include air.glsl
in vec2 uv;
out vec4 color;
uniform mat4 back;
uniform sampler2D dome;
void main() {
    vec4 f = vec4(uv * 2.0 - 1.0, 1.0, 1.0) * back;
    vec3 d = normalize(f.xyz / f.w);
    d = normalize(vec3(d.x, max(d.y, 0.0), d.z));
    color = texture(dome, d.xz / (1.0 + d.y) / 1.05 * 0.5 + 0.5);
#if FAST
    color.rgb = develop(unpack(color.rgb));
#endif
}
