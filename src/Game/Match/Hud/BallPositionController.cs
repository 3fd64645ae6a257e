namespace QV.Match;

/// <summary>
/// The court as five zones, with a ball in the one where the play is. That zone has the colour of the side that has the ball,
/// and an arrow points to where it attacks.
/// </summary>
public sealed class BallPositionController : SceneView
{
    /// <summary>The distance of two zones in the positions that callers give.</summary>
    public const float PositionInterval = 60;
    const float ZoneWidth = 126;

    readonly Image[] zones = [.. Enumerable.Range(0, MatchConst.MAX_COURT_NUM).Select(static i => Image($"Zone{i}", Parts.Plate))];
    readonly Image rim = Image("Rim", Parts.Dot, Tone.Lemon);
    readonly MarkImage arrow = Icon("Arrow", "play", Tone.Lemon, Tone.Lemon);
    SceneObject ball = null!;
    Tween? motion;

    protected override SceneObject Build()
    {
        ball = Group("Marker", arrow.At(Center, 0, 0, 60, 60), rim.At(Fill), Image("Ball", Parts.Ball).At(Fill, 6, 6));
        var root = Sized(
            "Court",
            new(654, 45),
            [
                Image("Bed", Parts.Glass).At(Fill),
                .. zones.Select(static (zone, i) => zone.At(Center, (i - 2) * ZoneWidth, 0, ZoneWidth, 27)),
                ball.At(Center, 0, 0, 66, 66),
            ]
        );
        Mark(0, isUserTeam: true);
        return root;
    }

    public void Initialize(float position, bool isUserTeam)
    {
        Mark(position, isUserTeam);
        motion?.Kill();
        motion = ball.MoveXTo(position / PositionInterval * ZoneWidth, 0.4f, Ease.OutCubic).Start();
    }

    void Mark(float position, bool isUserTeam)
    {
        int lit = (int)MathF.Round(position / PositionInterval) + MatchConst.INITIAL_COURT_IDX - 1;
        for (int i = 0; i < zones.Length; i++)
            zones[i].Color =
                i == lit ? SideLook.Of(isUserTeam).Main
                : i == zones.Length / 2 ? Tone.Muted
                : SideLook.Of(i < zones.Length / 2).Deep;
        arrow.Shifted(isUserTeam ? 60 : -60, 0).Turned(isUserTeam ? 0 : 180);
    }
}
