layout(location = 0) in vec4 seat;
layout(location = 1) in vec4 colours;
layout(location = 2) in vec3 motion;
out vec2 at;
flat out vec3 clothes;
flat out vec4 megaphone;
vec3 rainbow(float hue) { return clamp(abs(fract(hue + vec3(0.0, 0.667, 0.333)) * 6.0 - 3.0) - 1.0, 0.0, 1.0); }
void main() {
    vec2 k = QUAD;
    float joy = own[0].x, kinds = own[0].y, lively = motion.x * 0.5;
    float beat = (TIME * motion.y + motion.z) * 5.5;
    // The quiet ones rise only for a goal.
    float up = step(1.5 - lively * 0.75 - joy * 2.2, sin(beat * 0.23 + seat.z));
    float hop = abs(sin(beat)) * 0.15 * joy * up, sway = sin(beat * 0.4) * 0.03 * lively;
    at = vec2((seat.w + k.x) / kinds, (up + 1.0 - k.y) * 0.25);
    clothes = mix(vec3(1.0), rainbow(0.58 + colours.x), 0.42 * colours.y) * colours.z * 0.9;
    megaphone = vec4(mix(vec3(1.0), rainbow(0.12 + colours.w), 0.7), step(0.0, colours.w));
    vec3 p = seat.xyz + RIGHT * ((k.x - 0.5) * 0.74 + sway * k.y) + vec3(0.0, hop + k.y * 0.98 - 0.12, 0.0);
    gl_Position = view * vec4(p, 1.0);
}
---
in vec2 at;
flat in vec3 clothes;
flat in vec4 megaphone;
out vec4 colour;
void main() {
    vec4 c = texture(picture, at), held = vec4(0.0);
    if (megaphone.a > 0.0) held = texture(picture, at + vec2(0.0, 0.5));
    if (c.a + held.a < 0.5) discard;
    c.rgb /= max(c.a, 0.01);
    float hue = max(max(c.r, c.g), c.b) - min(min(c.r, c.g), c.b);
    c.rgb *= mix(clothes, vec3(1.0), smoothstep(0.02, 0.10, hue));
    colour = vec4(mix(c.rgb * (1.0 - held.a) + held.rgb * megaphone.rgb, own[1].rgb, own[1].a), 1.0);
}
