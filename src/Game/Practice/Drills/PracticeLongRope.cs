using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They jump a long rope. On failure the main player tires, and the rope catches his feet.</summary>
public sealed class PracticeLongRope : SpotDrill
{
    const float Delay = .5f;

    Rope rope = null!;

    protected override FieldLayout Lay() => new("ground", MenuName.Phy003) { Spacing = 3.2f, IsSitting = true };

    protected override void Furnish()
    {
        var middle = At(0, StartOf(0).Z);
        foreach (int side in (int[])[-1, 1])
            Put("rope.turner", middle + At(side * Rope.HalfSpan), shadow: .7f, isMirrored: side > 0).Order = 1;
        rope = Object.Add(new Rope(Ground, middle));
    }

    // The rope keeps its own time: the lengths of the motions are what puts the jumps on its turns.
    protected override async Task PlayPracticeAnimation()
    {
        rope.Initialize(IsSuccess);
        await Pause(Delay);
        SetSuccessConfirm();
        await Begin();
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        await Play(player, JumpRopePre);
        await Loop(player, JumpRopeLoop, isSuccess ? 4 : 1);
        await Play(player, isSuccess ? JumpRopeSuccessEnd : JumpRopeFailEnd);
    }
}
