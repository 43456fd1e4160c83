// Where a corner is, and where it is seen. What moves finds its bones in a texture: three numbers of light, then three rows for each bone.
uniform mat4 view;
uniform float front;                    // what is held before the eye has the front of all depth for itself

vec4 seen(vec3 p) {
    vec4 at = vec4(p, 1.0) * view;
    at.z = at.z * front - at.w * (1.0 - front);
    return at;
}

#if MOVING
uniform sampler2D bones;
uniform int rows[160];
vec4 row(int i) { return texelFetch(bones, ivec2(i & 1023, i >> 10), 0); }

// Point: 1 for places, 0 for directions.
vec3 moved(vec3 p, float bone, float point) {
    int i = rows[gl_InstanceID] + 3 + int(bone) * 3;
    vec4 x = row(i), y = row(i + 1), z = row(i + 2);
    return x.xyz * p.x + y.xyz * p.y + z.xyz * p.z + vec3(x.w, y.w, z.w) * point;
}
#else
vec3 moved(vec3 p, float bone, float point) { return p; }
#endif
