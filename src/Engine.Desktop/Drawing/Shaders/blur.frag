#include air.glsl
in vec2 uv;
out vec4 color;
uniform sampler2D scene;
uniform vec2 step;
void main() {
    vec3 c = unpack(texture(scene, uv).rgb) * 0.2;
    for (int i = 1; i <= 4; i++) {
        vec2 o = step * (float(i) * 2.0 - 0.5);
        c += (unpack(texture(scene, uv + o).rgb) + unpack(texture(scene, uv - o).rgb)) * (0.16 - 0.03 * float(i));
    }
    color = vec4(pack(c), 1.0);
}
