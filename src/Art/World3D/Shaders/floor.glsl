out vec2 at;
void main() {
    at = (QUAD * 2.0 - 1.0) * vec2(26.0, 32.0);
    gl_Position = view * vec4(at.x, 0.0, at.y, 1.0);
}
---
in vec2 at;
out vec4 colour;
float hash(float n) { return fract(sin(n * 12.9898) * 43758.55); }
float stripe(float d, float w, float aa) { return smoothstep(w + aa, w - aa, abs(d)); }

// Lines are worked out, not drawn: they stay sharp under any camera.
float marks(vec2 p, float aa) {
    vec2 a = abs(p);
    float w = 0.045, box = max(a.x - 8.0, a.y - 15.0), m = stripe(box, w, aa);
    if (box < 0.0) {
        m = max(m, stripe(p.y, w, aa));
        m = max(m, stripe(length(p) - 2.5, w, aa));
        m = max(m, stripe(length(vec2(max(a.x - 1.5, 0.0), 15.0 - a.y)) - 4.5, w, aa));
        m = max(m, smoothstep(0.11 + aa, 0.11 - aa, min(length(p), length(vec2(p.x, a.y - 10.5)))));
    }
    return m;
}

void main() {
    vec3 home = own[0].rgb, haze = own[1].rgb, c;
    float aa = length(fwidth(at)) * 0.5;
    float box = max(abs(at.x) - 8.0, abs(at.y) - 15.0);
#ifdef INDOOR
    float board = floor(at.x / 0.16), fine = smoothstep(0.16, 0.04, aa);
    float tone = hash(board + 17.0 * floor((at.y + hash(board) * 3.0) / 2.4));
    c = mix(vec3(0.80, 0.575, 0.36), vec3(0.84, 0.625, 0.41), 0.5 + (tone - 0.5) * fine);
    c *= 1.0 - 0.10 * fine * smoothstep(0.012 + aa, 0.004, min(fract(at.x / 0.16), 1.0 - fract(at.x / 0.16)) * 0.16);
    if (box > 0.0) c = mix(c, home, 0.78);
    float d = length(vec2(max(abs(at.x) - 1.5, 0.0), 15.0 - abs(at.y)));
    if (box < 0.0 && d < 4.5) c = mix(c, home * 0.8 + vec3(0.2), 0.80);
    // Lamps and windows swim in the varnish.
    vec3 ray = vec3(at.x, 0.0, at.y) - EYE;
    vec2 up = at + ray.xz / max(-ray.y, 0.05) * 8.0;
    float lamp = smoothstep(0.62, 0.30, abs(fract(up.x / 4.0) - 0.5) * 2.0) * smoothstep(0.55, 0.2, abs(fract(up.y / 5.0) - 0.5) * 2.0)
        * step(abs(up.x), 11.0) * smoothstep(0.9, 0.25, length(fwidth(up)));
    float side = smoothstep(10.0, 14.0, abs(up.x)) * smoothstep(0.9, 0.5, abs(fract(up.y / 4.0) - 0.5) * 2.0);
    float graze = 1.0 - clamp(-normalize(ray).y, 0.0, 1.0);
    c += (lamp * 0.06 + side * 0.06) * (0.25 + graze * graze);
#else
    c = mix(vec3(0.235, 0.56, 0.36), vec3(0.285, 0.63, 0.40), step(0.5, fract(at.y / 5.0)));
    // A few light blades, as a brush would put them.
    vec2 cell = floor(at / 0.30);
    float n = hash(cell.x + cell.y * 57.0);
    vec2 q = at - (cell + 0.2 + 0.6 * vec2(n, fract(n * 7.3))) * 0.30;
    float blade = smoothstep(0.012, 0.004, abs(q.x - q.y * (n - 0.5))) * smoothstep(0.10, 0.06, abs(q.y)) * smoothstep(0.016, 0.003, aa);
    c += vec3(0.07, 0.11, 0.05) * blade * step(0.35, n);
    if (box > 0.0) c = vec3(0.22, 0.40, 0.47);
    c *= mix(vec3(0.78, 0.74, 1.02), vec3(1.10, 1.06, 0.98), smoothstep(19.0, 3.0, length(at * vec2(1.15, 0.8))));
#endif
    c = mix(c, vec3(1.0), marks(at, aa) * 0.94);
    c = mix(c, haze, smoothstep(16.0, 40.0, length(at - EYE.xz)) * 0.35);
    colour = vec4(c, 1.0);
}
