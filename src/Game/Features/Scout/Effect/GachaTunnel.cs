/*
 * Paints a 22 m corridor of eleven bays by projecting points in metres with At, where z runs
 * towards the door and only the camera moves. Enter resets the walk and has to be called before
 * each one; LateFrame then advances age and camera, and Paint draws the bays from the door
 * forwards, so that nearer ones cover farther ones. Nothing is projected closer than Nearest,
 * which keeps the division in At away from zero.
 */
namespace Performances;

/// <summary>A corridor in one-point perspective, in metres, painted from its door towards the walking camera.</summary>
sealed class GachaTunnel : Graphic, ILateFrame
{
    const int Bays = 11;
    const float BayLength = 2;
    const float HalfWidth = 2.3f;
    const float Floor = -1.5f;
    const float Ceiling = 1.9f;
    const float Focal = 900;
    const float Nearest = 0.7f;

    static readonly Color Dark = Color.Parse("#070C26");
    static readonly Color Lit = Color.Parse("#5F7FD0");

    Sprite? banner;
    Color accent;
    bool isRainbow;
    float age;
    float camera;

    /// <summary>How long the walk takes.</summary>
    public required float Seconds { get; init; }
    public override bool TakesHits { get; set; }

    public void Enter(Sprite? flag, Color school, bool rainbow)
    {
        // Without a new flag the one from the walk before stays.
        banner = flag ?? banner;
        accent = Color.Mix(school, Color.White, 0.3f);
        isRainbow = rainbow;
        age = 0;
        camera = 0;
    }

    public void LateFrame()
    {
        age += Time.Delta;
        float part = Math.Min(age / Seconds, 1);
        // The walk speeds up and stops 2 m before the door: half the time gives 6.6 m of the 20,
        // the full time all of them. There the white door reaches 1035 to each side (2.3 × 900 /
        // 2) and fills a view 1920 wide. Seconds has to be above zero, as it divides the age.
        Change(ref camera, (Bays * BayLength - 2) * (0.55f * part + 0.45f * part * part * part));
    }

    Vector2 At(float x, float y, float z) => new Vector2(x, y) * Focal / (z - camera);

    protected override void Paint(Painter painter)
    {
        const float end = Bays * BayLength;
        painter.Fill(Engine.Rect.Between(At(-HalfWidth, Floor, end), At(HalfWidth, Ceiling, end)), Color.White);
        // Bays behind the camera are left out, and the one it stands in is cut at Nearest. With
        // the camera at 6.6 the last bay is number 4, drawn from 7.3 to 8.
        for (int bay = Bays; bay * BayLength > camera + Nearest; bay--)
        {
            float far = bay * BayLength;
            float near = Math.Max(far - BayLength, camera + Nearest);
            var neon = isRainbow ? GachaLights.Rainbow(bay / 6f + age) : accent;
            Surface(new(-HalfWidth, Floor), new(HalfWidth, Floor), 1.1f);
            Surface(new(-HalfWidth, Ceiling), new(HalfWidth, Ceiling), 0.45f);
            for (int side = -1; side <= 1; side += 2)
            {
                Surface(new(side * HalfWidth, Floor), new(side * HalfWidth, Ceiling), bay % 2 == 0 ? 0.8f : 0.68f);
                Strip(new(side * HalfWidth, -0.95f), new(side * HalfWidth, -0.75f), near, far, Quads.Light(neon, 0.6f));
                Strip(new(side * 1.25f, Floor), new(side * 1.31f, Floor), near, far, Quads.Light(Color.White, 0.6f));
            }
            // A lamp takes the far 1.1 m of its bay, which leaves gaps of 0.9 m; the faint strip
            // below mirrors it on the floor. Max shortens both once the camera is beside them.
            Strip(new(-0.3f, Ceiling), new(0.3f, Ceiling), Math.Max(far - 1.1f, near), far, Quads.Light(GachaLights.Ice));
            Strip(new(-0.4f, Floor), new(0.4f, Floor), Math.Max(far - 1.1f, near), far, Quads.Light(GachaLights.Ice, 0.12f));
            PaintArch(painter, far, neon);
            if (bay % 2 == 0 && banner is { IsDisposed: false })
                for (int side = -1; side <= 1; side += 2)
                    painter.Draw(
                        banner.Take(painter.Scale),
                        Engine.Rect.Between(At(side * 1.6f - 0.45f, 0, far), At(side * 1.6f + 0.45f, 1.8f, far)),
                        Color.White
                    );

            void Surface(Vector2 a, Vector2 b, float brightness) =>
                painter.Quad(
                    At(a.X, a.Y, near),
                    At(b.X, b.Y, near),
                    At(b.X, b.Y, far),
                    At(a.X, a.Y, far),
                    Shade(near, brightness),
                    Shade(far, brightness)
                );
        }

        void Strip(Vector2 a, Vector2 b, float near, float far, uint color) =>
            painter.Quad(At(a.X, a.Y, near), At(b.X, b.Y, near), At(b.X, b.Y, far), At(a.X, a.Y, far), color, color);

        static uint Shade(float z, float brightness) =>
            Color.Mix(Dark, Lit, (0.14f + 0.8f * MathF.Pow(z / end, 3)) * brightness).Premultiplied();
    }

    void PaintArch(Painter painter, float z, Color neon)
    {
        ReadOnlySpan<Vector2> corners =
        [
            At(-HalfWidth, Floor, z),
            At(-HalfWidth, Ceiling, z),
            At(HalfWidth, Ceiling, z),
            At(HalfWidth, Floor, z),
        ];
        // Pixels per metre at this depth, so the beams thicken as the arch comes nearer: at 9 m it
        // is 100, for a halo of 34 and a core of 6.
        float width = Focal / (z - camera);
        for (int i = 1; i < corners.Length; i++)
        {
            painter.Beam(corners[i - 1], corners[i], new(width * 0.34f), Quads.Light(neon, 0.7f), Quads.Light(neon, 0.7f));
            painter.Beam(corners[i - 1], corners[i], new(width * 0.06f), Quads.Light(Color.White), Quads.Light(Color.White));
        }
    }
}
