layout(location = 0) in vec3 corner;
uniform mat4 back;
out vec2 uv;
void main() {
    vec4 far = vec4(corner.xy, 1.0, 1.0) * back;
    vec3 d = normalize(far.xyz / far.w);
    d = normalize(vec3(d.x, max(d.y, 0.0), d.z));
    uv = d.xz / (1.0 + d.y) / 1.05 * 0.5 + 0.5;
    gl_Position = vec4(corner.xy, 0.99999, 1.0);
}
