/*
 * Shows a pair's names, its old level, an arrow and its new level, and supplies the tweens that
 * bring the panel in and out. Build leaves the panel at scale 0 and alpha 0 with the new level
 * transparent, which is the state that PlayFadeInAnimation sets out from. Neither Play method
 * starts its tween; that is left to the caller.
 */
namespace QV.Practice;

/// <summary>The pair's old and new level, which pop up under their caption.</summary>
/// <param name="passMark">Tells that the pass has raised the points.</param>
sealed class CooperationUpLevelUpAnimation(PracticeResultCooperationUpData pair, INode passMark) : SceneView
{
    const float DurationAnimation = 1;
    const float NextLevelDelay = 1.2f;
    const float NextLevelTime = 0.3f * DurationAnimation;

    readonly Label levelUpText = Shout("Caption", Text("PRACTICE_RESULT_COOPERATION_UP"), Face.Count, Tone.Lemon);
    readonly Label nextLevelText = Line("NextLevel", $"{pair.NextLevel}", Face.Score, Tone.Coral, TextAlign.Center);
    readonly CanvasGroup rootCanvasGroup = new() { Alpha = 0 };

    protected override SceneObject Build()
    {
        // A character that is missing from the table gets an empty name.
        static string NameOf(int id) => DatabaseManager.Instance.CharacterMasterTable.FindById(id)?.FullName ?? "";
        var panel = Panel(
                "Level",
                Band("Names", $"{NameOf(pair.FirstId)} × {NameOf(pair.SecondId)}").At(Top, 0, -27, h: 57),
                Line("PrevLevel", Text("PRACTICE_RESULT_COOPERATION_PREV_LEVEL") + pair.PrevLevel, Face.Hero, Tone.Muted, TextAlign.Right)
                    .At(Center, -165, -15, 240, 84),
                Icon("Arrow", "right", Tone.Main).At(Center, 15, -15, 60, 60),
                nextLevelText.At(Center, 150, -12, 180, 132),
                passMark,
                levelUpText.At(Top, 0, -141)
            )
            .With(rootCanvasGroup);
        nextLevelText.Alpha = 0;
        panel.Transform.LocalScale = new(0, 0, 1);
        return panel;
    }

    public Sequence PlayFadeInAnimation()
    {
        // The new level appears at double size and shrinks to 1 while it fades in.
        nextLevelText.Transform.LocalScale = new(2, 2, 1);
        // The panel grows and fades in during the first second, the new level follows from 1.2 to
        // 1.5 seconds, and the caption fades out from 1.5 to 2.5.
        return Tween
            .Sequence()
            .Append(this.ScaleTo(1, DurationAnimation, Ease.OutElastic))
            .Join(rootCanvasGroup.FadeTo(1, DurationAnimation))
            .Insert(NextLevelDelay, nextLevelText.FadeTo(1, NextLevelTime))
            .Join(nextLevelText.ScaleTo(1, NextLevelTime, Ease.OutElastic))
            .Append(levelUpText.FadeTo(0, DurationAnimation));
    }

    public Tween PlayFadeOutAnimation() => rootCanvasGroup.FadeTo(0, DurationAnimation);
}
