layout(location = 0) in vec4 place;
layout(location = 1) in vec4 tint;
layout(location = 2) in vec3 form;
out vec2 at;
out vec4 ink;
flat out int shape;
void main() {
    at = QUAD * 2.0 - 1.0;
    ink = tint;
    shape = int(form.x + 0.5);
    float s = sin(form.y), c = cos(form.y);
    vec2 q = vec2(at.x, at.y * form.z);
    q = vec2(q.x * c - q.y * s, q.x * s + q.y * c) * place.w;
    gl_Position = view * vec4(place.xyz + RIGHT * q.x + UP * q.y, 1.0);
}
---
in vec2 at;
in vec4 ink;
flat in int shape;
out vec4 colour;
void main() {
    float r = length(at), a;
    if (shape == 0) {
        a = max(0.0, 1.0 - r);
        a *= a;
        colour = vec4(ink.rgb * a * ink.a, 0.0);
        return;
    }
    if (shape == 1) {
        vec2 q = abs(at);
        a = (1.0 - smoothstep(0.0, 0.05, q.x * q.y * 6.0 + max(q.x, q.y) * 0.06 - 0.05)) * (1.0 - smoothstep(0.8, 1.0, max(q.x, q.y)));
    }
    else if (shape == 2) a = 1.0;
    else if (shape == 3) a = 1.0 - smoothstep(0.05, 0.16, abs(r - 0.82));
    else a = 1.0 - smoothstep(0.80, 1.0, r);
    a *= ink.a;
    colour = vec4(ink.rgb * a, a);
}
