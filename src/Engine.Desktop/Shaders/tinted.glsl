layout(location = 0) in vec3 place;
layout(location = 1) in vec2 uv;
out vec2 at;
void main() {
    at = vec2(uv.x, 1.0 - uv.y);
    gl_Position = view * (model * vec4(place, 1.0));
}
---
in vec2 at;
out vec4 colour;
void main() { colour = texture(picture, at) * vec4(own[0].rgb * own[0].a, own[0].a); }
