uniform vec4 fill;
in float deep;
out vec4 color;
void main() {
    if (deep > 0.0) discard;            // under water
    color = fill;
}
