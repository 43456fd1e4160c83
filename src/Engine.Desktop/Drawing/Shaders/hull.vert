// What is outlined once more, a little wider and behind its own parts, so that only the outer edge shows.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 facing;
layout(location = 2) in float bone;
uniform mat4 view;
uniform vec3 eye;
uniform vec2 width;
uniform float front;
#if MOVING
uniform sampler2D bones;
uniform int rows[160];
vec4 row(int i) { return texelFetch(bones, ivec2(i & 1023, i >> 10), 0); }
#endif
void main() {
    vec3 p = corner, n = facing;
#if MOVING
    int i = rows[gl_InstanceID] + 3 + int(bone) * 3;
    vec4 x = row(i), y = row(i + 1), z = row(i + 2);
    p = x.xyz * corner.x + y.xyz * corner.y + z.xyz * corner.z + vec3(x.w, y.w, z.w);
    n = x.xyz * facing.x + y.xyz * facing.y + z.xyz * facing.z;
#endif
    gl_Position = vec4(p + normalize(p - eye) * 0.35, 1.0) * view;
    gl_Position.xy += normalize((vec4(n, 0.0) * view).xy + 1e-5) * width * gl_Position.w;
    gl_Position.z = gl_Position.z * front - gl_Position.w * (1.0 - front);
}
