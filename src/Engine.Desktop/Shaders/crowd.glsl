layout(location = 0) in vec4 seat;
layout(location = 1) in vec4 colours;
layout(location = 2) in vec3 motion;
out vec2 at;
flat out vec3 clothes;

vec3 rainbow(float hue) { return clamp(abs(fract(hue + vec3(0.0, 0.667, 0.333)) * 6.0 - 3.0) - 1.0, 0.0, 1.0); }

// The part of a cell that is painted, from its bottom left: a person and a megaphone, each seated and cheering.
const vec4 painted[4] = vec4[](vec4(0.18, 0.07, 0.94, 0.85), vec4(0.06, 0.07, 0.92, 0.97), vec4(0.19, 0.09, 0.49, 0.42), vec4(0.03, 0.59, 0.35, 0.95));

void main() {
    float joy = own[0].x, kinds = own[0].y, lively = motion.x * 0.5;
    float beat = (TIME * motion.y + motion.z) * 5.5;
    // The quiet ones rise only for a goal.
    float up = step(1.5 - lively * 0.75 - joy * 2.2, sin(beat * 0.23 + seat.z));
    float hop = abs(sin(beat)) * 0.15 * joy * up, sway = sin(beat * 0.4) * 0.03 * lively;
    float row = up + colours.w * 2.0;
    vec2 k = mix(painted[int(row)].xy, painted[int(row)].zw, QUAD);
    at = vec2((seat.w + k.x) / kinds, (row + 1.0 - k.y) * 0.25);
    clothes = mix(vec3(1.0), rainbow(colours.x), colours.y) * colours.z;
    vec3 p = (model * vec4(seat.xyz, 1.0)).xyz + RIGHT * ((k.x - 0.5) * 0.74 + sway * k.y) + vec3(0.0, hop + k.y * 0.98 - 0.12, 0.0);
    gl_Position = view * vec4(mix(p, EYE, colours.w * 0.002), 1.0);
}
---
in vec2 at;
flat in vec3 clothes;
out vec4 colour;
void main() {
    vec4 c = texture(picture, at);
    if (c.a < 0.5) discard;
    c.rgb /= c.a;
    float hue = max(max(c.r, c.g), c.b) - min(min(c.r, c.g), c.b);
    colour = vec4(mix(c.rgb * mix(clothes, vec3(1.0), clamp(hue * 12.5 - 0.25, 0.0, 1.0)), own[1].rgb, own[1].a), 1.0);
}
