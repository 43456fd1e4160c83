layout(location = 0) in vec3 corner;
layout(location = 1) in vec2 on;
layout(location = 2) in vec4 paint;
layout(location = 3) in vec4 more;
#include place.glsl
out vec2 uv;
out vec4 tint;
flat out int picture;
flat out float turn, deep, heat;
out float above, far;
void main() {
    picture = int(floor((on.x + 2.0) / 4.0));
    uv = vec2(on.x - float(picture) * 4.0, on.y);
    tint = paint;
    turn = more.y;
    deep = more.z;
    above = more.x;
    heat = more.w;
    gl_Position = seen(corner);
    far = gl_Position.w;
}
