out vec2 at;
void main() {
    // own[3] is the viewport in parts of the target, from its top left.
    at = QUAD;
    gl_Position = view * vec4((own[3].xy + at * own[3].zw) * 2.0 - 1.0, 0.0, 1.0);
}
---
in vec2 at;
out vec4 colour;
uniform sampler2D soft;
uniform sampler2D depth;
#ifdef EDGES
float contrast(vec4 a, vec4 b) { return abs(a.r * 0.4 + a.g * 0.6) + abs(b.r * 0.4 + b.g * 0.6); }

// Blends a pixel with the two neighbours that lie along its edge. Unfiltered readings cost a third of filtered ones in software.
vec4 sharp() {
    ivec2 p = ivec2(clamp(at * own[4].xy, vec2(1.0), own[4].xy - 1.5));
    vec4 c = texelFetch(picture, p, 0);
    vec4 left = texelFetch(picture, p - ivec2(1, 0), 0) - c, right = texelFetch(picture, p + ivec2(1, 0), 0) - c;
    vec4 above = texelFetch(picture, p - ivec2(0, 1), 0) - c, below = texelFetch(picture, p + ivec2(0, 1), 0) - c;
    float across = contrast(left, right), down = contrast(above, below);
#ifdef SCALED
    c = texture(picture, at);
#endif
    return c + ((left + right) * down + (above + below) * across) * (0.25 / (across + down + 0.08));
}
#else
vec4 sharp() { return texture(picture, at); }
#endif

void main() {
    vec4 c = sharp();
#ifdef SOFT
    vec4 smoothed = texture(soft, at);
    float share = own[0].x;
#ifdef DEPTH
    float away = own[2].w / (texture(depth, at).r * 2.0 - 1.0 + own[2].z);
    share = max(share, smoothstep(0.0, own[2].y, abs(away - own[2].x)));
#endif
    c = mix(c, smoothed, share);
    c.rgb += max(smoothed.rgb - 0.72, 0.0) * own[0].y;
#endif
    // own[1] and own[5] are the tint, for what keeps its colour and for what turns grey.
    colour = vec4(c.rgb * own[1].rgb + dot(c.rgb, vec3(0.30, 0.55, 0.15)) * own[5].rgb, c.a);
}
