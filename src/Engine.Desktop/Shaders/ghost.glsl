layout(location = 0) in vec3 place;
layout(location = 2) in vec4 lit;
out vec4 ink;
void main() {
    // own[0] is the tint. own[1] holds how much of the model's paint shows, how much light is added, and whether it is a mask.
    ink = vec4(own[0].rgb * mix(vec3(1.0), lit.rgb, own[1].x) * own[0].a, own[0].a * (1.0 - own[1].y));
    gl_Position = view * vec4(place, 1.0);
    gl_Position.z = mix(gl_Position.z, -0.999 * gl_Position.w, own[1].z);
}
---
in vec4 ink;
out vec4 colour;
void main() { colour = ink; }
