layout(location = 0) in vec3 place;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 lit;
layout(location = 3) in vec4 shade;
layout(location = 4) in vec2 uv;
#ifdef LINE
out vec3 dark;
void main() {
    // The same body a little fatter, of which only the far side is drawn.
    vec3 p = place + normal.xyz * (LINE_WIDTH * shade.a * length(EYE - place));
    dark = shade.rgb * shade.rgb * vec3(0.50, 0.42, 0.58);
    gl_Position = view * vec4(p, 1.0);
}
#else
out vec3 n;
out vec3 toEye;
out vec4 bright;
out vec3 dark;
out vec2 at;
void main() {
    vec3 p = place;
    n = normal.xyz;
    toEye = EYE - p;
    bright = lit;
    dark = shade.rgb;
    at = uv;
#ifdef PICTURE
    vec4 cell = own[int(shade.a * 255.0 + 0.5)];
    at = cell.xy + uv * cell.zw;
    p += toEye * 0.0012;
#endif
    gl_Position = view * vec4(p, 1.0);
}
#endif
---
in vec3 dark;
out vec4 colour;
#ifdef LINE
void main() { colour = vec4(dark * SHADE_TINT, 1.0); }
#else
in vec3 n;
in vec3 toEye;
in vec4 bright;
in vec2 at;
void main() {
    vec3 N = normalize(n), E = normalize(toEye);
    float l = dot(N, SUN), t = smoothstep(0.02, 0.09, l + 0.12);
#ifdef PICTURE
    vec4 c = texture(picture, at);
    colour = vec4(c.rgb * mix(SHADE_TINT * 0.93, SUN_TINT, t), c.a);
#else
    float edge = 1.0 - max(dot(N, E), 0.0);
    float rim = smoothstep(0.64, 0.72, edge) * smoothstep(-0.35, 0.25, l + N.y * 0.35);
    vec3 c = mix(dark * SHADE_TINT, bright.rgb * SUN_TINT, t) + RIM_TINT * rim * (0.35 + bright.rgb * 0.65);
    // Hair carries a jagged ring of light, shoes a round spot.
    float gloss = at.y > 0.0
        ? smoothstep(0.075, 0.055, abs(at.y - 0.40 + 0.16 * abs(at.x - 0.5)) + edge * 0.09)
        : smoothstep(0.955, 0.965, dot(N, normalize(SUN * 0.5 + E + vec3(0.0, 0.55, 0.0))));
    c += bright.a * gloss * t * (vec3(0.16) + bright.rgb * 0.32);
    colour = vec4(c, 1.0);
#endif
}
#endif
