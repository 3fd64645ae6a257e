using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Four poses for the camera, each with a sparkle. On failure the main player's last one collapses.</summary>
public sealed class PracticePosing : SpotDrill
{
    static readonly float[] glitterTimes = [.1f, .7f, 1.3f, 2.5f];

    static readonly ParticleKind glitter = new(SparkShape.Star, 2, .55f, Color.Parse("#FFE36B"), Color.White)
    {
        Duration = .08f,
        Room = new(380, 260, 0),
        Size = 260,
        LastSize = 90,
    };
    static readonly ParticleKind glitterFail = glitter with { Colors = [Color.Parse("#6A6AA8")], Pull = new(0, -1400, 0) };

    protected override FieldLayout Lay() => new("night", MenuName.Men006) { Zoom = 1.15f, Spacing = 4.2f };

    protected override void Furnish()
    {
        PutAtEach("posing.spot", isFlat: true);
        Put("posing.camera", At(Level * 2.1f + 1, -3), shadow: .7f);
    }

    protected override async Task PlayPracticeAnimation()
    {
        SetSuccessConfirm();
        await Begin();
        foreach (var player in Cast)
            player.CommonIdle(SkinDirection.RR);
    }

    protected override Task Exercise(Player player, bool isSuccess)
    {
        foreach (float time in glitterTimes)
            After(time, () => player.Burst(isSuccess || time < glitterTimes[^1] ? glitter : glitterFail, new(0, 330)));
        return Play(player, isSuccess ? PosingSuccess : PosingFail).End;
    }
}
