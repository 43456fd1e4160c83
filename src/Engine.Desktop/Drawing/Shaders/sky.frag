in vec2 uv;
out vec4 color;
uniform sampler2D dome;
void main() { color = texture(dome, uv); }
