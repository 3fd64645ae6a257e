out vec2 at;
void main() {
    at = QUAD;
    gl_Position = vec4(at * 2.0 - 1.0, 0.0, 1.0);
}
---
in vec2 at;
out vec4 colour;
uniform sampler2D soft;
uniform sampler2D depth;
void main() {
    vec4 sharp = texture(picture, at), smoothed = texture(soft, at);
    float share = own[0].x;
#ifdef DEPTH
    float away = own[2].w / (texture(depth, at).r * 2.0 - 1.0 + own[2].z);
    share = max(share, smoothstep(0.0, own[2].y, abs(away - own[2].x)));
#endif
    vec4 c = mix(sharp, smoothed, share);
    c.rgb += max(smoothed.rgb - 0.72, 0.0) * own[0].y;
    float grey = dot(c.rgb, vec3(0.30, 0.55, 0.15));
    colour = vec4(mix(vec3(grey), c.rgb, own[0].z) * own[1].rgb, c.a);
}
