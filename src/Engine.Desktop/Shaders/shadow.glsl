layout(location = 0) in vec4 spot;
layout(location = 1) in float strength;
out vec2 at;
out float dark;
void main() {
    at = QUAD * 2.0 - 1.0;
    dark = strength;
    gl_Position = view * vec4(spot.x + at.x * spot.w, spot.y, spot.z + at.y * spot.w, 1.0);
}
---
in vec2 at;
in float dark;
out vec4 colour;
void main() {
    float a = smoothstep(1.0, 0.45, length(at)) * dark;
    colour = vec4(SHADOW_TINT * a, a);
}
