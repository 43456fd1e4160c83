// The picture fills only a part of its texture: nothing is read from beyond its edges.
uniform sampler2D scene;
uniform vec2 part, texel;
vec3 seen(vec2 p) { return texture(scene, clamp(p, texel * 0.5, 1.0 - texel * 0.5) * part).rgb; }
