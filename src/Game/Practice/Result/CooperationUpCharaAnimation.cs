/*
 * Stands two characters far out at the sides, and builds the sequences that run them to the middle
 * and out again. CreateCharas has to come before either Play method, because both read figures
 * while they build their sequence.
 */
using Performances;

namespace QV.Practice;

/// <summary>The two of a pair: they run in from both sides, high-five, and run out again. Nobody comes when one of them is missing.</summary>
sealed class CooperationUpCharaAnimation : SceneView
{
    const float DurationAnimation = 1;
    const float StartX = 1500;
    const float EndX = 138;
    const float Floor = -370;

    Character[] figures = [];

    protected override SceneObject Build() => Group("Figures");

    /// <summary>
    /// The pattern matches a list of exactly two; any other count gives no figures.
    /// </summary>
    public void CreateCharas(IReadOnlyList<CharacterSkeletonData> pair) =>
        figures = pair is [var left, var right] ? [Stand(left, -1), Stand(right, 1)] : [];

    /// <summary>
    /// Side -1 starts at x -1500 and side 1 at x 1500.
    /// </summary>
    Character Stand(CharacterSkeletonData person, int side) =>
        new UiCharacterPresenter.CharacterSettings(
            "Figure",
            new(side * StartX, Floor),
            1.1f,
            side < 0 ? SkinDirection.RR : SkinDirection.LL
        ).InstantiateCharacter(static () => new(), Object, person);

    /// <param name="onHighFive">Called when they meet.</param>
    public Sequence PlayCharaRunInAnimation(Action onHighFive) =>
        Run(EndX)
            .Call(() =>
            {
                // Without figures onHighFive is not called either, so nothing that hangs on the
                // meeting happens.
                if (figures.Length == 0)
                    return;
                figures.Foreach(static figure => figure.PoseAnimation(PoseType.Hightouch, loop: false));
                // The clap comes 0.25 seconds into the pose, in a sequence of its own that the
                // returned one does not wait for.
                Tween.Sequence().CallAt(0.25f, figures[0].PlayClapParticle).RealTime().Play(Lifetime).Forget();
                onHighFive();
            });

    public Sequence PlayCharaRunOutAnimation()
    {
        foreach (var (i, figure) in figures.Index())
            figure.SetSkeletonFlip(i == 0 ? SkinDirection.LL : SkinDirection.RR);
        return Run(StartX);
    }

    Sequence Run(float distance)
    {
        var run = Tween.Sequence();
        foreach (var (i, figure) in figures.Index())
        {
            figure.SetAnimation(MenuName.Common, nameof(AnimationName.Run), loop: true);
            // Both runs are inserted at 0 and so go side by side: EndX leads to -138 and 138,
            // StartX back to -1500 and 1500.
            run.Insert(0, figure.MoveXTo(i == 0 ? -distance : distance, DurationAnimation, Ease.Linear));
        }
        return run;
    }
}
