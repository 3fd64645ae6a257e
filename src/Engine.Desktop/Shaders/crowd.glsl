layout(location = 0) in vec3 place;
layout(location = 1) in vec4 tint;
layout(location = 2) in vec4 dice;
out vec2 at;
out vec3 team;
void main() {
    vec2 k = QUAD;
    float joy = own[0].x, kinds = own[0].y;
    float beat = TIME * (5.5 + dice.y) + dice.x * 2.2 + place.z * 0.35;
    float up = step(0.25 - joy * 1.2, sin(beat * 0.5 + dice.z * 6.0));
    float hop = abs(sin(beat)) * (0.05 + 0.16 * joy) * up, sway = sin(beat * 0.5) * 0.06;
    at = vec2((floor(dice.w * (kinds - 0.01)) + k.x) / kinds, (up + 1.0 - k.y) * 0.5);
    team = tint.rgb;
    vec3 p = place + RIGHT * ((k.x - 0.5) * 0.74 + sway * k.y) + vec3(0.0, hop + k.y * 0.98 - 0.12, 0.0);
    gl_Position = view * vec4(p, 1.0);
}
---
in vec2 at;
in vec3 team;
out vec4 colour;
void main() {
    vec4 c = texture(picture, at);
    if (c.a < 0.5) discard;
    c.rgb /= c.a;
    float hue = max(max(c.r, c.g), c.b) - min(min(c.r, c.g), c.b);
    if (hue < 0.03) c.rgb = c.r > 0.85 ? mix(team, vec3(1.0), 0.72) : team * c.r * 1.28;
    colour = vec4(c.rgb * own[1].rgb, 1.0);
}
