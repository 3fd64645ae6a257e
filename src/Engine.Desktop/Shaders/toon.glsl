layout(location = 0) in vec3 place;
layout(location = 1) in vec4 normal;
layout(location = 2) in vec4 lit;
layout(location = 3) in vec4 shade;
layout(location = 4) in vec2 uv;
#define TINT own[0].rgb
#ifdef LINE
flat out vec3 dark;
void main() {
    // The same body a little fatter, of which only the far side is drawn. It is also pushed away from the eye, so that
    // it does not break through folds and hollows.
    vec3 away = place - EYE;
    float far = length(away), width = LINE_WIDTH * shade.a * far;
    away /= far;
    vec3 across = normal.xyz - away * dot(normal.xyz, away);
    across *= inversesqrt(max(dot(across, across), 0.25));
    dark = (shade.rgb * shade.rgb * vec3(0.42, 0.34, 0.44) + vec3(0.05, 0.03, 0.09)) * TINT;
    gl_Position = view * vec4(place + across * width + away * (width * 2.0 + 0.004), 1.0);
}
#elif defined(PICTURE)
out vec3 light;
out vec4 at;
out vec2 earlier;
flat out vec4 inlay;
flat out vec2 strength;
void main() {
    int slot = 1 + 4 * int(shade.a * 255.0 + 0.5);
    vec4 cell = own[slot], more = own[slot + 2];
    inlay = own[slot + 1];
    strength = more.zw;
    earlier = own[slot + 3].xy + uv * own[slot + 3].zw;
    at = vec4(cell.xy + uv * cell.zw, uv - more.xy);
    light = mix(SHADE_TINT * 0.9, SUN_TINT, smoothstep(-0.2, 0.2, dot(normal.xyz, SUN))) * TINT;
    // A little nearer to the eye, which changes nothing but what hides what.
    vec3 near = EYE - place;
    gl_Position = view * vec4(place + near * (0.0006 + 0.003 * inversesqrt(dot(near, near))), 1.0);
}
#else
out vec4 facing;
out vec4 bright;
out vec3 dark;
out vec2 at;
void main() {
    // Angles are worked out for corners only; pixels just cut them into tones.
    vec3 N = normalize(normal.xyz), E = normalize(EYE - place);
    vec3 back = normalize(RIGHT * 0.8 + UP * 0.6);
    facing = vec4(dot(N, SUN), 1.0 - dot(N, E), dot(N, back), dot(N, normalize(SUN * 0.5 + E + vec3(0.0, 0.55, 0.0))));
    bright = vec4(lit.rgb * SUN_TINT * TINT, lit.a);
    // The fill light comes from the ground and the side, and keeps the shade from going dull.
    dark = mix(shade.rgb * SHADE_TINT, lit.rgb * SUN_TINT, 0.12 + 0.22 * max(dot(N, RIGHT * 0.7 - UP * 0.7), 0.0)) * TINT;
    at = uv;
    gl_Position = view * vec4(place, 1.0);
}
#endif
---
out vec4 colour;
#ifdef LINE
flat in vec3 dark;
void main() { colour = vec4(dark, 1.0); }
#elif defined(PICTURE)
in vec3 light;
in vec4 at;
in vec2 earlier;
flat in vec4 inlay;
flat in vec2 strength;
void main() {
    vec4 c = texture(picture, at.xy), over = texture(picture, inlay.xy + clamp(at.zw, 0.0, 1.0) * inlay.zw) * step(0.0001, inlay.w);
    if (strength.y > 0.0)
        c = mix(c, texture(picture, earlier), strength.y);
    colour = vec4(c.rgb * (over.rgb + 1.0 - over.a) * light, c.a) * strength.x;
}
#else
in vec4 facing;
in vec4 bright;
in vec3 dark;
in vec2 at;
void main() {
    float t = smoothstep(0.17, 0.23, facing.x);
    float rim = smoothstep(0.56, 0.66, facing.y) * smoothstep(0.15, 0.45, facing.z);
    vec3 c = mix(dark, bright.rgb, t) * (0.97 + 0.07 * max(facing.x, 0.0)) + RIM_TINT * own[0].rgb * rim * (0.45 + bright.rgb * 0.55);
    // Hair carries a jagged ring of light, shoes a round spot.
    float gloss = at.y > 0.0
        ? 1.0 - smoothstep(0.055, 0.075, abs(at.y - 0.40 + 0.16 * abs(at.x - 0.5)) + facing.y * 0.09)
        : smoothstep(0.93, 0.95, facing.w);
    colour = vec4(c + bright.a * gloss * t * (0.16 * own[0].rgb + bright.rgb * 0.32), 1.0);
}
#endif
