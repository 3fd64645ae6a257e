/*
 * Shows eight effects side by side, each in a clipped panel with its name. Build creates the cells
 * and places them in a grid, and the particles then run by themselves. Frame moves the mask cover,
 * the wipe and the group's transparency from one shared swing, so these three stay in step. The
 * colour filters are fixed and need no updating.
 */
using SkiaSharp;

namespace QV.Tools;

/// <summary>Particles on a canvas, screen covers, and colour filters.</summary>
sealed class EffectsPage : SceneView, IFrame
{
    static readonly (string Name, Matrix4x4 Matrix)[] Filters =
    [
        ("Gray", ColorFilter.Gray),
        ("Sepia", ColorFilter.Sepia),
        ("Negative", ColorFilter.Negative),
    ];

    readonly CanvasParticles confetti = new(
        new(SparkShape.Paper, 60, 2.4f, Tone.Lemon, Tone.Coral, Tone.Aqua, Tone.Paper)
        {
            Loops = true,
            Room = new(400, 0, 0),
            Speed = new(0, -130, 0),
            Spread = 30,
            Size = 18,
            Spin = 0.8f,
        }
    );
    readonly CanvasParticles burst = new(
        new(SparkShape.Star, 40, 1.2f, Tone.Lemon, Tone.Paper)
        {
            Spread = 700,
            Size = 72,
            LastSize = 12,
        }
    )
    {
        Drag = 4,
        AddsLight = true,
    };
    /// <summary>
    /// The mask image is drawn by PaintIris on a 256 by 256 canvas.
    /// </summary>
    readonly MaskCover mask = Make("Mask", new MaskCover { Mask = new DrawnSprite(new(256), PaintIris), Color = Tone.Ink });
    readonly Wipe wipe = Make("Wipe", new Wipe { Color = Tone.Ink, Softness = 90 });
    readonly FlatGroup flat = new();

    protected override SceneObject Build()
    {
        // This burst does not set Loops as the confetti does, so its end starts it again.
        burst.Ended += burst.Play;
        (string Name, SceneObject Content)[] cells =
        [
            ("Confetti", Group("Night", Image("Ground", color: Tone.Ink).At(Fill), Make("Confetti", confetti).At(Top, w: 1, h: 1))),
            ("Burst", Group("Night", Image("Ground", color: Tone.Ink).At(Fill), Make("Burst", burst))),
            ("MaskCover", Group("Covered", Sample(), mask.At(Fill))),
            ("Wipe", Group("Covered", Sample(), wipe.At(Fill))),
            ("FlatGroup", Sample().With(flat)),
            .. Filters.Select(static filter => (filter.Name, Sample().With(new ColorFilter(filter.Matrix)))),
        ];
        var root = Group("Effects");
        // Four cells to a row: cell 5 has column 1 and row 1, which puts it at 60 + 456 = 516
        // across and 186 + 438 = 624 down.
        foreach (var (i, (name, content)) in cells.Index())
            root.AddChild(
                Panel(name, Group("View", content).With(new RectMask()).At(Fill, 24, 36), Band("Name", name).At(TopLeft, -18, -27, h: 60))
                    .At(TopLeft, 60 + i % 4 * 456, 186 + i / 4 * 438, 432, 384)
            );
        return root;
    }

    /// <summary>
    /// Builds a new object on each call, because six cells need a copy under their own parent.
    /// </summary>
    static SceneObject Sample() =>
        Group(
            "Sample",
            Image("Ground", color: Tone.Aqua).At(Fill),
            Image("Mascot", Parts.Mascot()).At(Top, 0, 12, 228, 228),
            Shout("Text", "かもまる").At(Bottom, 0, 12)
        );

    static void PaintIris(SKCanvas canvas)
    {
        // The gradient runs from white in the middle to black at 182, just beyond the corners,
        // which are about 181 from the centre. The iris therefore has a distinct shade at each
        // distance up to the corners.
        using var shader = SKShader.CreateRadialGradient(new(128, 128), 182, [SKColors.White, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    public void Frame()
    {
        // The cosine stays between -1 and 1, and one full swing takes 2π / 1.5, about 4.2 units of
        // Time.Now.
        float swing = MathF.Cos((float)Time.Now * 1.5f + 1.2f);
        // Shifts the swing into the range 0 to 1: -1 gives 0, 0 gives 0.5 and 1 gives 1. The wipe
        // takes the unshifted value, so it travels to both sides.
        mask.Amount = flat.Alpha = 0.5f + swing / 2;
        wipe.Offset = new(swing, 0);
    }
}
