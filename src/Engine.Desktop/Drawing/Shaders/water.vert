layout(location = 0) in vec3 corner;
#include place.glsl
uniform vec3 middle;
uniform vec2 size;
out vec3 at;
void main() {
    at = middle + vec3(corner.x * size.x, 0.0, -corner.y * size.y);
    gl_Position = seen(at);
}
