// Glow, streak, star and flame shine; the others cover what is behind them.
#include air.glsl
in vec2 uv;
in vec4 tint;
in float above, far;
flat in int picture;
flat in float turn, deep, heat;
out vec4 color;
uniform vec2 side;                      // from where light comes, as the eye sees it
uniform sampler2D depth, heaps;
uniform vec2 lens;

// How much of it is before what stands there. Things are hit a little before or behind what one sees of them, so marks lie on whatever is
// near, and nothing is hidden by so little. A ball is cut by no wall, but fades into it.
float free() {
    float room = 1.0 / max(lens.x - lens.y * texelFetch(depth, ivec2(gl_FragCoord.xy), 0).r, 1e-4) - far + 0.15;
    if (deep > 0.0) return clamp(room / deep * 2.0 + 0.7, 0.0, 1.0);
    return step(0.0, room) * (picture > 7 && picture < 13 ? step(room, 0.5) : 1.0);
}

float ragged(float r, float angle, float depth) { return r + (sin(angle * 3.0 + tint.r * 40.0) * 0.6 + sin(angle * 7.0 + tint.g * 90.0) * 0.4) * depth; }
// How smoke slopes and how high it is here: see Heaps.
vec4 heap() { return texture(heaps, uv * (0.17 + 0.03 * deep) + turn * vec2(0.37, 0.61)); }

// Colours are given as the screen shall show them; what is hot makes the air around it glow.
vec3 light(vec3 c, float hot) {
#if FAST
    return c;
#else
    c *= c;
    float most = max(c.r, max(c.g, c.b));
    return pack(2.0 * hot * c / (2.0 - 0.65 * (most + c)) / exposure);
#endif
}

#if CLOUDS      // smoke, dust and flames have a program of their own: they cover most, and processors work out all branches
void main() {
    float r = length(uv), a, hot = 1.0;
    vec3 c = tint.rgb;
    if (picture == 1) {     // a ball of smoke, darker on the side away from the light; the thinner, the softer, and torn where it burns
        vec4 bulge = heap();
        float fold = mix(0.7, bulge.z, smoothstep(0.2, 0.9, tint.a));
        a = 1.0 - smoothstep(0.8 * tint.a * tint.a, 0.97, r * (1.3 - 0.4 * fold));
        c *= 0.5 + dot(uv * 0.42 + (bulge.xy - 0.5) * 1.1 * tint.a, side) + 0.65 * fold;
        // It burns from within, longest where it bulges: white, then yellow, and red in the creases. What is left then glows through the smoke.
        float fire = heat * 2.2 + 1.9 * bulge.z - 0.5 * r - 1.9, burns = smoothstep(0.0, 0.9 - 0.5 * heat, fire) * step(0.001, heat);
        fire *= 0.3 + 0.8 * heat;
        c = mix(c, min(vec3(0.5, 0.14, 0.03) + fire * vec3(1.7, 0.74, 0.5 * fire), vec3(1.0, 0.96, 0.88)), burns);
        hot = 1.0 + burns * fire * 0.6;
    }
    else {                  // a tongue that licks upwards, hot inside, redder and torn at its tip
        float tip = uv.y * 0.5 + 0.5;
        vec4 lick = texture(heaps, vec2(uv.x * 0.15, uv.y * 0.1 - time * 0.6) + turn * vec2(0.37, 0.61));
        vec2 p = vec2(uv.x + (lick.x - 0.5) * 1.6 * tip, uv.y * 0.8 - 0.08);
        p.x /= 0.62 - 0.5 * p.y;
        float edge = length(p) + 0.5 * tip * (0.8 - lick.z), cold = smoothstep(0.3, 0.85, edge + 0.25 * uv.y);
        a = 1.0 - smoothstep(0.6, 0.88, edge);
        c *= mix(vec3(1.0), vec3(0.95, 0.66, 0.4), cold);
        hot = 1.8 - 0.8 * cold;
    }
    a *= clamp(above, 0.0, 1.0) * tint.a * free();
    color = vec4(light(min(c, vec3(1.0)), hot), 1.0) * a;
}
#else
void main() {
    float r = length(uv), angle = atan(uv.y, uv.x), a, solid = 1.0, hot = 1.0;
    vec3 c = tint.rgb;
    // What shines hides a part of what is behind it: so light upon light keeps its colour, and has no edge where it gets too bright.
    if (picture == 0) { a = max(1.0 - r * r, 0.0); a *= a; solid = 0.7; hot = 1.8; }
    else if (picture == 2) { a = 1.0 - abs(uv.y); a *= a * smoothstep(-1.0, -0.9, uv.x) * (1.0 - smoothstep(0.9, 1.0, uv.x)); solid = 0.7; }
    else if (picture == 3) {    // fire from a muzzle: tongues of uneven length, white inside
        float tongue = r / (0.42 + 0.58 * pow(abs(cos(angle * 2.5 + turn)), 2.5) * (0.65 + 0.35 * sin(angle * 2.0 + turn * 5.0)));
        a = 1.0 - smoothstep(0.25, 1.0, tongue);
        c = mix(vec3(1.0, 0.95, 0.8), c, smoothstep(0.05, 0.55, tongue));
        solid = 0.8;
        hot = 1.6;
    }
    else if (picture == 4) { a = step(uv.x + uv.y, 1.3); c *= 0.75 + 0.5 * (1.0 - uv.y * uv.y); }
    else if (picture == 6) {    // foam: as it gets thinner, holes open in it until only threads are left
        vec2 p = uv * 2.6 + turn;
        float web = sin(p.x * 1.7 + sin(p.y * 2.3 + turn)) * sin(p.y * 1.9 + sin(p.x * 2.1 - turn));
        web += 0.3 * sin(p.x * 4.3 + web * 2.0) * sin(p.y * 3.7 - web * 2.0 + turn);
        a = (1.0 - smoothstep(0.15, 1.0, r)) * smoothstep(0.5 - tint.a, 1.5 - tint.a, 0.5 + 0.4 * web);
    }
    else if (picture == 7) {    // air that bends what is behind it: a ring, darker inside and lighter outside
        float at = (r - 0.78) * 7.0;
        a = max(1.0 - at * at, 0.0);
        c *= 0.5 + 0.5 * at;
    }
    else if (picture == 8) {    // a hole, with a narrow chipped rim that is a little lighter than most walls
        float edge = ragged(r, angle, 0.07), rim = smoothstep(0.46, 0.56, edge);
        c *= mix(0.1, 0.7, rim);
        a = (1.0 - smoothstep(0.66, 0.86, edge)) * mix(0.9, 0.3, rim);
    }
    else if (picture == 9) {    // cracks in glass run out from the middle
        float ray = abs(sin(angle * 5.5 + sin(r * 5.0) * 0.5)), ring = abs(r - 0.45 - 0.06 * sin(angle * 6.0));
        a = max(smoothstep(0.10, 0.02, ray * r) * (1.0 - r), smoothstep(0.03, 0.0, ring) * 0.6);
        a = max(a, 1.0 - smoothstep(0.06, 0.12, r));
    }
    else if (picture == 10) a = (1.0 - smoothstep(0.35, 1.0, ragged(r, angle, 0.2))) * 0.8;
    else if (picture == 11) a = 1.0 - smoothstep(0.1, 0.95, r + 0.3 * (1.0 - heap().z));
    else if (picture == 12) {   // a splash with drops around it
        float drops = smoothstep(0.75, 0.85, abs(sin(angle * 4.0 + 1.3))) * smoothstep(0.12, 0.0, abs(r - 0.72 - 0.12 * sin(angle * 9.0)));
        a = max(1.0 - smoothstep(0.42, 0.5, ragged(r, angle, 0.14)), drops);
    }
    else {                      // a tracer is gone before it reaches the eye
        float core = 1.0 - smoothstep(0.2, 0.5, abs(uv.y));
        a = mix(0.4 * (1.0 - smoothstep(0.5, 1.0, abs(uv.y))), 1.0, core) * (0.6 + 0.4 * uv.x) * smoothstep(0.8, 3.5, far);
        c *= core;              // with a dark rim, so that one sees it before a bright sky as well
        hot = 1.8;
    }
    a *= clamp(above, 0.0, 1.0) * tint.a * free();
    color = vec4(light(min(c, vec3(1.0)), hot), solid) * a;
}
#endif
