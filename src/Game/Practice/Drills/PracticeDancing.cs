using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Good dancers spin and point, the others step and clap. On failure the main player falls over his feet.</summary>
public sealed class PracticeDancing : SpotDrill
{
    protected override FieldLayout Lay() => new("gym", MenuName.Tec008) { Zoom = 1.15f, IsSitting = true };

    protected override void Furnish() => Put("dance.radio", At(Level * 1.9f + 1, 4), shadow: .9f).Play("Beat", loop: true);

    protected override void Prepare() => PrepareMusic(QVConstants.Me.Practice.ME_PRACTICE_DANCE);

    protected override Task PlayPracticeAnimation()
    {
        SetSuccessConfirm();
        PlayMusic(QVConstants.Me.Practice.ME_PRACTICE_DANCE);
        return Begin();
    }

    protected override Task Exercise(Player player, bool isSuccess) =>
        player.DanceLevel == DanceLevel.Good
            ? Play(player, isSuccess ? Dance01Success : Dance01Fail).End
            : Play(player, isSuccess ? Dance02Success : Dance02Fail).End;
}
