layout(location = 0) in vec3 corner;
uniform mat4 view;
uniform vec3 middle;
uniform vec2 size;
uniform float front;
out vec3 at;
void main() {
    at = middle + vec3(corner.x * size.x, 0.0, -corner.y * size.y);
    gl_Position = vec4(at, 1.0) * view;
    gl_Position.z = gl_Position.z * front - gl_Position.w * (1.0 - front);
}
