namespace Engine.Desktop;

static class Shaders
{
    // Flat pictures need no perspective, which software drawing would work out for each pixel. But only places on a texture that
    // allow for it reach the driver's fast ways to copy a picture.
    public const string Flat = """
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 outline;
        uniform vec2 view;
        out vec2 spot;
        noperspective out vec4 tone;
        noperspective out vec4 edge;
        void main() {
            spot = uv;
            tone = color;
            edge = outline;
            gl_Position = vec4(position.x * view.x - 1.0, position.y * view.y - sign(view.y), 0.0, 1.0);
        }
        """;

    const string Head = """
        in vec2 spot;
        noperspective in vec4 tone;
        noperspective in vec4 edge;
        uniform sampler2D page;
        out vec4 result;

        """;

    const string Mask = """
        uniform sampler2D mask;
        uniform vec3 paper;
        float cover() {
            vec2 at = gl_FragCoord.xy / paper.xy;
            if (paper.z > 0.5) at.y = 1.0 - at.y;
            return texture(mask, at).a;
        }

        """;

    /// <summary>
    /// Returns the shader for a combination of features. Each has its own, because software drawing runs both sides of every branch.
    /// </summary>
    public static string Fragment(Brush brush, bool isTinted, bool isMasked, bool isFiltered) =>
        Head
        + (isMasked ? Mask : "")
        + (isFiltered ? "uniform mat4 recolor;\n" : "")
        + "void main() { "
        + Paint(brush, isTinted)
        + (isFiltered ? " result.rgb = max((recolor * result).rgb, 0.0);" : "")
        + (isMasked ? " result *= cover();" : "")
        + " }";

    static string Paint(Brush brush, bool isTinted) =>
        brush switch
        {
            // Red is the glyph's own cover, green that of glyph and outline together.
            Brush.SharpGlyph => "vec2 ink = texelFetch(page, ivec2(spot), 0).rg; result = mix(edge * ink.g, tone, ink.r);",
            Brush.Glyph => "vec2 ink = texture(page, spot).rg; result = mix(edge * ink.g, tone, ink.r);",
            Brush.Plain or Brush.Solid => "result = tone;",
            Brush.Threshold => "float level = texture(page, spot).r;"
                + " result = tone * clamp((edge.r * (1.0 + edge.g) - level) / edge.g, 0.0, 1.0);",
            // Colours come multiplied by their alpha; a colour without alpha adds its light.
            _ => "result = texture(page, spot)" + (isTinted ? " * tone;" : ";"),
        };
}
