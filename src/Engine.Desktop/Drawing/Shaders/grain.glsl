// What surfaces are made of, seen from nearby: one pattern for each kind, and wide stains on all of them.
in vec3 within;
flat in int grain;
uniform sampler2D grains;               // plaster, stone, wood, metal: each lightens and darkens around a half

float grained(float open) {
    if (grain == 0) return 1.0;
    vec3 x = dFdx(within), y = dFdy(within), f = abs(cross(x, y)) * vec3(1.15, 1.07, 1.0);       // worn edges lie just between two sides
    mat3x2 side = f.x > max(f.y, f.z) ? mat3x2(0, 0, 0, 1, 1, 0) : f.y > f.z ? mat3x2(1, 0, 0, 0, 0, 1) : mat3x2(1, 0, 0, 1, 0, 0);
    vec2 p = side * within, px = side * x, py = side * y;
    vec4 near = textureGrad(grains, p * 0.5, px * 0.5, py * 0.5) - 0.5;
    float wide = textureGrad(grains, p * 0.0625, px * 0.0625, py * 0.0625).r - 0.5;
    float fine = grain == 1 ? near.r * 0.5 : grain == 2 ? near.g * 0.6 : grain == 3 ? near.b * 0.9 : near.a * 0.6;
    return max(1.0 + fine + wide * (0.35 + 0.8 * (1.0 - open)), 0.2);       // dirt gathers in corners
}
