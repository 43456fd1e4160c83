// What surfaces are made of, seen from nearby: one pattern for each kind, and wide stains on all of them.
in vec3 within;
flat in int grain;
uniform sampler2D grains;               // plaster, stone, wood, metal: each lightens and darkens around a half

// Rows of bricks, each a little lighter or darker; from afar one wall.
float bricks(vec2 p, float pixel) {
    vec2 b = p / vec2(0.25, 0.083);
    b.x += 0.5 * mod(floor(b.y), 2.0);
    vec2 edge = (0.5 - abs(fract(b) - 0.5)) * vec2(0.25, 0.083);
    float joint = 1.0 - smoothstep(0.004, 0.008 + pixel, min(edge.x, edge.y));
    vec2 own = fract(floor(b) * vec2(0.37, 0.71));
    return (joint * 0.34 + (fract(own.x * 7.3 + own.y * 5.9) - 0.5) * 0.3) * clamp(1.6 - pixel * 40.0, 0.0, 1.0);
}

float grained(float open) {
    if (grain == NONE) return 1.0;
    vec3 f = abs(cross(dFdx(within), dFdy(within))) * vec3(1.15, 1.07, 1.0);        // worn edges lie just between two sides
    vec2 p = f.x > max(f.y, f.z) ? within.zy : f.y > f.z ? within.xz : within.xy;
    vec4 near = texture(grains, p * (grain >= CLOTH ? 2.0 : 0.5)) - 0.5;
    if (grain == HAIR) return 1.0;
    if (grain == STEEL) return 1.0 + texture(grains, p * 5.0).b * 0.5 - 0.25;          // brushed along the barrel
    if (grain == SKIN) return 1.0 + near.r * 0.12;
    if (grain >= CLOTH) return 1.0 + near.r * (grain == LEATHER ? 0.7 : 0.3) + near.a * (grain == LEATHER ? 0.3 : 0.0);
    float wide = texture(grains, p * 0.0625).r - 0.5;
    float fine = grain == PLASTER ? near.r * 0.5 : grain == WOOD ? near.b * 0.9 : grain == METAL ? near.a * 0.6 : near.g * 0.6;
    fine *= clamp(1.3 - 45.0 * max(f.x, max(f.y, f.z)), 0.0, 1.0);      // or one sees from afar that it is the same every two metres
    if (grain == BRICK) fine += bricks(p, length(fwidth(p)));
    return max(1.0 + fine + wide * min(1.15 - 0.8 * open, 0.75), 0.2);       // dirt gathers in corners
}
