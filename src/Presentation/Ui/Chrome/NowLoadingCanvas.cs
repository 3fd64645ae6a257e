using Art.Interface;

namespace QV.UI;

/// <summary>
/// The sign at the right edge that the game waits for the network: a ball that rolls round the bay. It is drawn invisibly until its first
/// <see cref="End"/>, because there is no time to paint it in the frame of a player's first request.
/// </summary>
public sealed class NowLoadingCanvas : SceneView, IFrame
{
    const float Radius = 54;
    const float TurnsPerSecond = 0.7f;

    // Faint enough to be invisible, but painted.
    const float Unseen = 0.0015f;
    readonly CanvasGroup group = new() { Alpha = Unseen, TakesHits = false };
    readonly Image ball = Image("Ball", Parts.Ball);
    Tween? motion;
    float turn;

    protected override SceneObject Build()
    {
        var ring = Image(
            "Ring",
            Parts.Whole("waiting", static (pen, r) => pen.Ring(r.MidX, r.MidY, Radius, 1, Look.Colors.Paper), new(150))
        );
        var sign = Group("Sign", Image("Plate", Parts.Dot, Tone.Ink.Fade(0.72f)).At(Fill), ring.At(Center), ball.At(Center, 0, 0, 42, 42));
        sign.Add(group);
        var root = Group("NowLoadingCanvas", sign.At(Right, 48, 0, 186, 186));
        root.Add(new Canvas { Order = CanvasOrder.WaitingSign, TakesHits = false });
        return root;
    }

    public Task Begin()
    {
        group.Object.IsActive = true;
        return Fade(1, 0.15f);
    }

    public async Task End()
    {
        await Fade(0, 0.2f);
        group.Object.IsActive = false;
    }

    Task Fade(float to, float seconds)
    {
        motion?.Kill();
        motion = group.FadeTo(to, seconds).RealTime();
        return motion.Play(Lifetime);
    }

    public void Frame()
    {
        if (!group.Object.IsActive)
            return;
        turn += Time.RealDelta * TurnsPerSecond;
        float angle = turn * MathF.Tau;
        ball.Rect.AnchoredPosition = new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * Radius;
        ball.Transform.Turn = -turn * 720;
    }
}
