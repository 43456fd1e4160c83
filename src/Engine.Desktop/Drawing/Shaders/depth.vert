layout(location = 0) in vec3 corner;
layout(location = 2) in float bone;
#include place.glsl
void main() { gl_Position = vec4(moved(corner, bone, 1.0), 1.0) * view; }
