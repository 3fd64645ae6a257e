using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They raise and lower a red and a white flag as the balloons tell. On failure the main player mixes them up.</summary>
public sealed class PracticeFlagRaising : SpotDrill
{
    const string BalloonEvent = "balloonEvent";

    Prop[] flags = [];
    PracticeFlagRaisingBalloon balloon = null!;

    protected override FieldLayout Lay() => new("ground", MenuName.Def008) { Zoom = 1.1f, Spacing = 4.8f };

    protected override void Furnish()
    {
        flags = PutAtEach("flag.pair", order: -1);
        Overlay.AddChild((balloon = new(PictureOf("flag.balloon"))).At(Edge.Top, 0, 330, 1, 1));
    }

    protected override Task PlayPracticeAnimation()
    {
        SeparateAll();
        On(Main.OnSkeletonEvent(BalloonEvent), instruction => balloon.PlayBalloonMotion(instruction.Text));
        return Begin(MainLast(.1f), SetSuccessConfirm);
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        await PlayWith(player, FlagPre, flags);
        await PlayWith(player, isSuccess ? FlagSuccess : FlagFail, flags);
        await PlayWith(player, FlagEnd, flags);
    }
}
