/*
 * Lets each player strike four poses amid bursts of stars. The outcome is confirmed before Begin,
 * because Exercise plans all its bursts at the start and must know by then how the last pose ends.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Four poses for the camera, each with a sparkle. On failure the main player's last one collapses.</summary>
public sealed class PracticePosing : SpotDrill
{
    /// <summary>
    /// Counted from the start of the motion, so they have to fit both PosingSuccess and PosingFail.
    /// The last must stay the greatest, since it marks the final pose.
    /// </summary>
    static readonly float[] glitterTimes = [.1f, .7f, 1.3f, 2.5f];
    static readonly Vector2[] glitterPlaces = [new(-180, 300), new(170, 450)];

    static readonly ParticleKind glitter = new(SparkShape.Star, 1, .55f, Color.Parse("#FFE36B")) { Size = 220, LastSize = 90 };
    static readonly ParticleKind glitterFail = glitter with { Colors = [Color.Parse("#6A6AA8")], Pull = new(0, -1400, 0) };

    protected override FieldLayout Lay() => new("night", MenuName.Men006) { Zoom = 1.15f, Spacing = 4.2f };

    protected override void Furnish()
    {
        PutAtEach("posing.spot", isFlat: true);
        // X is 3.1, 5.2 or 7.3 for one to three players, so the camera moves out as the row grows.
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
        foreach (var place in glitterPlaces)
            After(time, () => player.Burst(isSuccess || time < glitterTimes[^1] ? glitter : glitterFail, place));
        return Play(player, isSuccess ? PosingSuccess : PosingFail).End;
    }
}
