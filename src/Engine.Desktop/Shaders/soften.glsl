out vec2 at;
void main() {
    at = QUAD;
    gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
}
---
in vec2 at;
out vec4 colour;
void main() {
    // Each sample lies between two pixels, so that one reading gives both.
    vec2 step = own[0].xy;
    colour = texture(picture, at) * 0.227
        + (texture(picture, at + step * 1.385) + texture(picture, at - step * 1.385)) * 0.316
        + (texture(picture, at + step * 3.231) + texture(picture, at - step * 3.231)) * 0.0705;
}
