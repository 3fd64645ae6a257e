out vec2 at;
out vec4 air;
flat out vec3 eye;
// A grid of 12 x 12 cells. Light and haze change slowly, so they are worked out for its corners and not for each pixel.
void main() {
    int cell = gl_VertexID / 6, k = gl_VertexID % 6, corner = k < 3 ? k : k == 3 ? 1 : k == 4 ? 3 : 2;
    at = ((vec2(cell % 12, cell / 12) + vec2(corner & 1, corner >> 1)) / 6.0 - 1.0) * vec2(26.0, 32.0);
    eye = (EYE - model[3].xyz) * mat3(model);
    air = vec4(
        mix(vec3(1.10, 1.06, 0.98), vec3(0.78, 0.74, 1.02), smoothstep(3.0, 19.0, length(at * vec2(1.15, 0.8)))),
        smoothstep(16.0, 40.0, length(at - eye.xz)) * 0.35);
    gl_Position = view * (model * vec4(at.x, 0.0, at.y, 1.0));
}
---
in vec2 at;
in vec4 air;
flat in vec3 eye;
out vec4 colour;
float hash(float n) { n = fract(n * 0.1031); n *= n + 33.33; return fract(n * n * 2.0); }
float ramp(float from, float to, float x) { return clamp((x - from) * (1.0 / (to - from)), 0.0, 1.0); }

void main() {
    vec3 home = own[0].rgb, haze = own[1].rgb, c;
    vec2 a = abs(at), blur = fwidth(at);
    float aa = max(blur.x, blur.y) * 0.55, box = max(a.x - 8.0, a.y - 15.0);
    // Lines are worked out, not drawn: they stay sharp under any camera. Only the nearest round one counts.
    bool isMiddle = a.y < 6.5;
    vec2 arm = isMiddle ? a : vec2(max(a.x - 1.5, 0.0), 15.0 - a.y), spot = vec2(a.x, isMiddle ? a.y : abs(a.y - 10.5));
    float arc = length(arm) - (isMiddle ? 2.5 : 4.5);
    float inner = min(min(a.y, abs(arc)), dot(spot, spot) * 3.7), line = box < 0.0 ? min(-box, inner) : box;
#ifdef INDOOR
    float board = floor(at.x * 6.25), fine = ramp(0.16, 0.04, aa), seam = 0.5 - abs(at.x * 6.25 - board - 0.5);
    float tone = hash(board + 17.0 * floor(at.y * 0.417 + fract(board * 0.618)));
    c = mix(vec3(0.80, 0.575, 0.36), vec3(0.84, 0.625, 0.41), 0.5 + (tone - 0.5) * fine);
    c *= 1.0 - 0.10 * fine * ramp(0.012 + aa, 0.004, seam * 0.16);
    c = box > 0.0 ? mix(c, home, 0.78) : !isMiddle && arc < 0.0 ? mix(c, home * 0.8 + vec3(0.2), 0.80) : c;
    // Lamps and windows swim in the varnish.
    vec2 ray = (at - eye.xz) / max(eye.y, 0.05), up = at + ray * 8.0, tile = abs(fract(up.xy * vec2(0.25, 0.2)) - 0.5), swim = fwidth(up);
    float lamp = ramp(0.29, 0.17, tile.x) * ramp(0.25, 0.12, tile.y) * step(abs(up.x), 11.0) * ramp(0.8, 0.3, max(swim.x, swim.y));
    float side = ramp(10.5, 13.5, abs(up.x)) * ramp(0.43, 0.27, abs(fract(up.y * 0.25) - 0.5));
    float graze = 1.0 - inversesqrt(1.0 + dot(ray, ray));
    c += (lamp + side) * 0.06 * (0.25 + graze * graze);
#else
    c = mix(vec3(0.235, 0.56, 0.36), vec3(0.285, 0.63, 0.40), step(0.5, fract(at.y * 0.2)));
    // A few light blades, as a brush would put them.
    vec2 cell = floor(at * (1.0 / 0.30));
    float n = hash(cell.x + cell.y * 57.0);
    vec2 q = at - (cell + 0.2 + 0.6 * vec2(n, fract(n * 7.3))) * 0.30;
    float blade = ramp(0.011, 0.005, abs(q.x - q.y * (n - 0.5))) * ramp(0.10, 0.06, abs(q.y)) * ramp(0.014, 0.004, aa);
    c = (box > 0.0 ? vec3(0.22, 0.40, 0.47) : c + vec3(0.07, 0.11, 0.05) * blade * step(0.35, n)) * air.rgb;
#endif
    c = mix(c, vec3(1.0), clamp((0.045 - line) * 0.7 / aa + 0.5, 0.0, 1.0) * 0.94);
    colour = vec4(mix(c, haze, air.a), 1.0);
}
