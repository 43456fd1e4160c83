// People from nearby: clothes with folds, faces, hair, and the steel of weapons. None of it has corners of its own.

// Shades of a rib or thread that is so long, until it is finer than a pixel.
float thread(float along, float size) { return sin(along * 6.2832 / size) * clamp(1.5 - 3.0 * fwidth(along) / size, 0.0, 1.0); }

// How high clothes lie, in millimetres. Their place is that on somebody who stands upright: folds gather where he bends.
float folds(vec3 q) {
    vec3 w = q + 0.03 * sin(q.yzx * 8.0 + vec3(1.0, 3.0, 5.0)) + 0.011 * sin(q.zxy * 21.0 + vec3(0.0, 2.0, 4.0));
    float elbow = (q.y - 1.05) / 0.1, knee = (q.y - 0.47) / 0.1, hip = (q.y - 0.87) / 0.05;
    float gathered = 0.2 + exp(-elbow * elbow) + exp(-knee * knee) + 0.5 * exp(-hip * hip);
    vec2 some = 0.5 + 0.5 * sin(vec2(w.x * 33.0 + w.z * 29.0 + w.y * 9.0, w.z * 37.0 - w.x * 25.0 + w.y * 14.0 + 2.0));
    vec2 fold = 0.5 + 0.5 * sin(vec2((w.y + 0.4 * w.x + 0.25 * w.z) * 105.0, (w.y - 0.5 * w.x + 0.45 * w.z) * 160.0 + 1.3));
    return dot(vec2(6.5, 3.6) * some, fold * fold) * gathered;
}

float around(vec3 q, vec3 spot, float size) { vec3 d = (q - spot) / size; return exp(-dot(d, d)); }

// How high skin lies, in millimetres: cheekbones, brows and chin, with eyes and mouth between them. Blood shows on cheeks, nose, ears and lips.
float features(vec3 q, inout vec3 tint) {
    q.x = abs(q.x);
    float cheek = around(q, vec3(0.058, 1.55, -0.095), 0.027), socket = around(q, vec3(0.036, 1.588, -0.118), 0.021), chin = around(q, vec3(0.0, 1.468, -0.1), 0.02);
    float under = around(q * vec3(0.5, 1.0, 1.0), vec3(0.0, 1.491, -0.11), 0.0085), lip = around(q * vec3(0.33, 1.0, 0.3), vec3(0.0, 1.5025, -0.035), 0.005);
    float blood = max(max(0.75 * cheek, around(q, vec3(0.0, 1.56, -0.145), 0.017)), around(q, vec3(0.108, 1.585, 0.0), 0.026));
    tint *= mix(vec3(1.0), vec3(1.02, 0.8, 0.76), 0.8 * blood) * mix(vec3(1.0), vec3(0.9, 0.62, 0.6), lip) * (1.0 - 0.24 * socket - 0.22 * under);
    return 4.0 * cheek - 4.0 * socket + 3.0 * chin - 1.5 * under + 1.2 * lip;
}

// How high hair lies, in millimetres: strands run down from the crown.
float strands(vec3 q) {
    float turn = atan(q.x, q.z - 0.03) + 0.14 * sin(q.y * 19.0 + q.x * 30.0);
    vec2 many = vec2(31.0, 74.0), seen = clamp(1.6 - 1.1 * fwidth(turn) * many, 0.0, 1.0);
    return dot(vec2(0.5, 0.3) * seen, sin(turn * many + vec2(2.0, 3.0) * sin(q.y * vec2(13.0, 27.0))));
}

// Clothes bend the light by their folds and ribs, and are darker between them.
vec3 worn(vec3 at, vec3 n, inout vec3 tint) {
    if (grain < CLOTH) return n;
    if (grain == STEEL) {                  // bright where it mirrors the sky, dark where the ground
        vec3 r = reflect(normalize(at - eye), n);
        tint *= 0.55 + 0.75 * smoothstep(-0.3, 0.25, r.y) + 0.7 * smoothstep(0.55, 0.95, r.y);
        return n;
    }
    float high = grain == HAIR ? strands(within) : grain == SKIN ? features(within, tint) : folds(within);
    if (grain == HAIR) tint *= 1.0 + 0.16 * high;
    if (grain < SKIN) tint *= 0.86 + 0.05 * min(high, 5.0);
    if (grain == CLOTH) tint *= 1.0 + 0.05 * thread(within.x + within.y + within.z, 0.0036);
    if (grain == WOOL) high += 0.7 * thread(within.y, 0.013);
    if (grain == LEATHER) high *= 0.6;
    vec3 px = dFdx(at), py = dFdy(at), r = cross(py, n), s = cross(n, px);
    float area = dot(px, r);
    return normalize(abs(area) * n - sign(area) * 0.001 * (dFdx(high) * r + dFdy(high) * s));
}
