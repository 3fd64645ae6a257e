uniform mat4 view;
uniform mat4 model;
uniform vec4 scene[8];
uniform vec4 own[32];
uniform sampler2D picture;
#define EYE scene[0].xyz
#define TIME scene[0].w
#define RIGHT scene[1].xyz
#define LINE_WIDTH scene[1].w
#define UP scene[2].xyz
#define SUN scene[3].xyz
#define SUN_TINT scene[4].rgb
#define SHADE_TINT scene[5].rgb
#define RIM_TINT scene[6].rgb
#define SHADOW_TINT scene[7].rgb
// Corners of a quad that has no mesh, numbered like a Z.
#define QUAD vec2(gl_VertexID & 1, gl_VertexID >> 1)
