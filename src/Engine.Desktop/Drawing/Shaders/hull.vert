// What is outlined once more, a little wider and behind its own parts, so that only the outer edge shows.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 facing;
layout(location = 2) in float bone;
#include place.glsl
uniform vec3 eye;
uniform vec2 width;
uniform float sea;
out float deep;
void main() {
    vec3 p = moved(corner, bone, 1.0), n = moved(facing, bone, 0.0);
    deep = sea - p.y;
    gl_Position = seen(p + normalize(p - eye) * 0.35);
    gl_Position.xy += normalize((vec4(n, 0.0) * view).xy + 1e-5) * width * gl_Position.w;
}
