// Turns light into colours and makes the picture smaller, upside down as textures are.
#include air.glsl
in vec2 uv;
out vec4 color;
uniform sampler2D scene;
uniform int samples, high;
uniform vec2 corner;                    // of the part that is drawn
void main() {
    ivec2 first = ivec2(gl_FragCoord.xy - corner) * samples;
    vec4 sum = vec4(0.0);
    for (int y = 0; y < samples; y++)
        for (int x = 0; x < samples; x++) {
            ivec2 at = first + ivec2(x, y);
            vec4 c = texelFetch(scene, ivec2(at.x, high - 1 - at.y), 0);
            if (c.a > 0.0) sum += vec4(develop(unpack(c.rgb / c.a)), 1.0) * c.a;
        }
    color = sum / float(samples * samples);
}
