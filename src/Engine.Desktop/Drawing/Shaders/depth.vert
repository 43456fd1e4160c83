layout(location = 0) in vec3 corner;
layout(location = 2) in float bone;
uniform mat4 view;
#if MOVING
uniform sampler2D bones;
uniform int rows[160];
vec4 row(int i) { return texelFetch(bones, ivec2(i & 1023, i >> 10), 0); }
#endif
void main() {
    vec3 p = corner;
#if MOVING
    int i = rows[gl_InstanceID] + 3 + int(bone) * 3;
    vec4 x = row(i), y = row(i + 1), z = row(i + 2);
    p = x.xyz * corner.x + y.xyz * corner.y + z.xyz * corner.z + vec3(x.w, y.w, z.w);
#endif
    gl_Position = vec4(p, 1.0) * view;
}
