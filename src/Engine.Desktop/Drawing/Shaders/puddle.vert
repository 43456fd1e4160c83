layout(location = 0) in vec3 corner;
#include place.glsl
uniform vec3 middle;
uniform vec2 size;
out vec3 at;
void main() {
    at = middle + vec3(corner.x * size.x, 0.004, -corner.y * size.y);
    gl_Position = seen(at);
    gl_Position.z -= 0.001;             // from afar it would else flicker with the ground
}
