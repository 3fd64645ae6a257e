out vec2 at;
// Copy 0 is the roof and back in one sheet, 1 and 2 are the sides.
void main() {
    float end = own[0].x;
    vec4 hit = own[1];
    int quad = gl_VertexID / 6, k = gl_VertexID % 6;
    int corner = k == 0 ? 0 : k == 1 ? 1 : k == 2 ? 2 : k == 3 ? 1 : k == 4 ? 3 : 2;
    vec2 g = (vec2(quad % 10, quad / 10) + vec2(corner & 1, corner >> 1)) / 10.0;
    vec3 p;
    if (gl_InstanceID == 0) {
        float s = g.y * 2.46;
        p = vec3((g.x * 2.0 - 1.0) * 1.5, 2.05, s);
        if (s > 0.35) {
            float d = (s - 0.35) / 2.11;
            p.y = 2.05 * (1.0 - d);
            p.z = 0.35 + 0.65 * d;
        }
        at = vec2(p.x, s);
    } else {
        float y = g.y * 2.05, depth = mix(1.0, 0.35, g.y);
        p = vec3(gl_InstanceID == 1 ? -1.5 : 1.5, y, g.x * depth);
        at = vec2(p.z, y);
    }
    p.z = end * (15.0 + p.z);
    // A ball that arrives pushes a bulge into the sheet.
    vec3 d = p - hit.xyz;
    float push = gl_InstanceID == 0 ? hit.w * exp(-dot(d.xy, d.xy) * 3.0 - abs(d.z) * 0.6) : 0.0;
    gl_Position = view * (model * vec4(p + vec3(0.0, 0.12, end) * push, 1.0));
}
---
in vec2 at;
out vec4 colour;
void main() {
    vec2 q = at / 0.11, aa = fwidth(q), d = abs(fract(q) - 0.5);
    float w = 0.085;
    vec2 l = smoothstep(0.5 - w - aa, 0.5 - w + aa, d);
    float a = mix(max(l.x, l.y), 0.30, clamp(max(aa.x, aa.y) * 1.3 - 0.2, 0.0, 1.0)) * 0.85;
    colour = vec4(vec3(0.97, 0.98, 1.0) * a, a);
}
