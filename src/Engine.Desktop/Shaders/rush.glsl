out vec2 at;
void main() {
    at = QUAD * 2.0 - 1.0;
    gl_Position = vec4(at.x, -at.y, 0.0, 1.0);
}
---
in vec2 at;
out vec4 colour;
float hash(float n) { return fract(sin(n * 91.17 + own[0].y) * 43758.55); }
void main() {
    vec2 d = at * vec2(1.78, 1.0);
    float turn = atan(d.y, d.x) * 34.0, n = floor(turn), f = abs(fract(turn) - 0.5) * 2.0;
    float from = 0.9 * (0.75 + 0.9 * hash(n)), r = length(d);
    float a = smoothstep(from, from + 0.75, r) * (1.0 - smoothstep(0.55, 1.0, f + 0.55 * hash(n + 7.0))) * step(0.50, hash(n + 3.0)) * 0.48;
    colour = vec4(vec3(a), a) * own[0].x;
}
