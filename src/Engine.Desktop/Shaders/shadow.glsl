layout(location = 0) in vec4 spot;
layout(location = 1) in float strength;
layout(location = 2) in vec4 ringColour;
out vec2 at;
out float dark;
out vec4 ring;
void main() {
    at = QUAD * 2.0 - 1.0;
    dark = strength;
    ring = ringColour;
    gl_Position = view * vec4(spot.x + at.x * spot.w, spot.y, spot.z + at.y * spot.w, 1.0);
}
---
in vec2 at;
in float dark;
in vec4 ring;
out vec4 colour;
void main() {
    float r = length(at);
    float a = (1.0 - smoothstep(0.45, 1.0, r)) * dark;
    // The white rim keeps an orange ring apart from the wooden floor.
    float band = (1.0 - smoothstep(0.97, 1.0, r)) * smoothstep(0.66, 0.69, r) * ring.a;
    colour = vec4(SHADOW_TINT * a, a) + vec4(mix(ring.rgb, vec3(1.0), smoothstep(0.90, 0.93, r)), 1.0) * band;
}
