#include air.glsl
#include part.glsl
in vec2 uv;
out vec4 color;
uniform vec2 step;
uniform float least;
void main() {
    vec3 c = vec3(0.0);
    for (int i = 0; i < 4; i++) {
        vec3 s = unpack(seen(uv + (vec2(i & 1, i >> 1) * 2.0 - 1.0) * step));
        c += max(s - least, 0.0) / (1.0 + s * 0.3);
    }
    color = vec4(pack(c * 0.25), 1.0);
}
