// Glow, streak and star add light; the others cover what is behind them.
in vec2 uv;
in vec4 tint;
flat in int picture;
out vec4 color;

float ragged(float r, float angle, float depth) { return r + (sin(angle * 3.0 + tint.r * 40.0) * 0.6 + sin(angle * 7.0 + tint.g * 90.0) * 0.4) * depth; }

void main() {
    float r = length(uv), angle = atan(uv.y, uv.x), a, solid = 1.0;
    vec3 c = tint.rgb;
    if (picture == 0) { a = max(1.0 - r * r, 0.0); a *= a; solid = 0.0; }
    else if (picture == 1) a = 1.0 - smoothstep(0.2, 1.0, ragged(r + 0.1, angle, 0.16));
    else if (picture == 2) { a = 1.0 - abs(uv.y); a *= a * smoothstep(-1.0, -0.9, uv.x) * (1.0 - smoothstep(0.9, 1.0, uv.x)); solid = 0.0; }
    else if (picture == 3) { a = 1.0 - smoothstep(0.0, 0.35 + 0.65 * pow(abs(cos(angle * 2.5)), 6.0), r); a *= 2.0 - a; solid = 0.0; }
    else if (picture == 4) a = 1.0;
    else if (picture == 5) {    // a hole with a lighter, broken rim
        float edge = ragged(r, angle, 0.12);
        c = mix(c * 0.06, c, smoothstep(0.38, 0.5, edge));
        a = 1.0 - smoothstep(0.55, 0.95, edge);
    }
    else if (picture == 6) {    // cracks in glass run out from the middle
        float ray = abs(sin(angle * 5.5 + sin(r * 5.0) * 0.5)), ring = abs(r - 0.45 - 0.06 * sin(angle * 6.0));
        a = max(smoothstep(0.10, 0.02, ray * r) * (1.0 - r), smoothstep(0.03, 0.0, ring) * 0.6);
        a = max(a, 1.0 - smoothstep(0.06, 0.12, r));
    }
    else if (picture == 7) a = (1.0 - smoothstep(0.35, 1.0, ragged(r, angle, 0.2))) * 0.8;
    else if (picture == 8) a = 1.0 - smoothstep(0.1, 1.0, ragged(r, angle * 2.0, 0.25));
    else {                      // a splash with drops around it
        float drops = smoothstep(0.75, 0.85, abs(sin(angle * 4.0 + 1.3))) * smoothstep(0.12, 0.0, abs(r - 0.72 - 0.12 * sin(angle * 9.0)));
        a = max(1.0 - smoothstep(0.42, 0.5, ragged(r, angle, 0.14)), drops);
    }
    color = vec4(c, solid) * a * tint.a;
}
