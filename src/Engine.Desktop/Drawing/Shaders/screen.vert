// Covers the picture, at the far end of depth.
layout(location = 0) in vec3 corner;
out vec2 uv;
void main() {
    uv = corner.xy * 0.5 + 0.5;
    gl_Position = vec4(corner.xy, 0.99999, 1.0);
}
