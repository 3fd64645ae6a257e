/*
 * Shows the count of all login days, the days left until the next reward, and that reward's icon.
 * SetData stores the real count but displays the number that the caller chose.
 * PlayCountUpAnimation later swaps in the stored count and returns the running tween, which the
 * caller can await or complete early.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.Home.LoginBonus;

/// <summary>The count of all login days, and how far it is to the next reward.</summary>
public sealed class TotalDayLoginBonusView : SceneView
{
    readonly Label totalDayText = Line("TotalDay", "", Face.Score, Tone.Deep, TextAlign.Right);
    readonly Label restDayText = Line("RestDay", "", Face.Score, Tone.Coral, TextAlign.Right);
    readonly RewardResIcon nextReward = new();
    int totalDay;

    public CanvasGroup Visibility { get; } = new() { TakesHits = false };
    public Observable<Unit> RewardTaps => nextReward.IconButtonOnClickAsObservable();

    protected override SceneObject Build() =>
        Panel(
                "TotalDays",
                Count("LOGIN_BONUS_TOTAL", totalDayText).At(Left, 42, 0, 390, 156),
                Image("Rule", Parts.Sliver, Tone.Line).At(Left, 456, 0, 33, 126),
                Count("LOGIN_BONUS_NEXT_REWARD", restDayText).At(Left, 528, 0, 390, 156),
                nextReward.At(Right, 42, 0, 120, 150)
            )
            .With(Visibility);

    static SceneObject Count(string key, Label number) =>
        Group(
            "Count",
            Line("Heading", Text(key), Face.Lead).At(TopLeft, 0, 0, 390, 42),
            number.At(Right, 96, -21, 240, 114),
            Line("Unit", Text("COMMON_UNIT_DAY"), Face.Title).At(BottomRight, 24, 15, 60, 54)
        );

    /// <param name="shownDay">What the counter shows until it counts up.</param>
    public void SetData(TotalDayData data, int shownDay)
    {
        // Kept for PlayCountUpAnimation, since the label may show an earlier day until then.
        totalDay = data.Day;
        totalDayText.Text = $"{shownDay}";
        restDayText.Text = $"{data.RestDay}";
        // After the last reward there is no next one, so the icon is hidden and its data cleared.
        nextReward.Object.IsActive = data.Next != null;
        nextReward.SetData(data.Next?.Icon);
    }

    public Tween PlayCountUpAnimation()
    {
        // The number changes in one step, before the first hop, for example from 11 to 12.
        // Completing the tween early therefore leaves the right text.
        totalDayText.Text = $"{totalDay}";
        var hops = Tween.Sequence();
        // The labels hop one after the other, as all steps are appended to one sequence. Each
        // takes 0.05 + 0.2 + 0.05 = 0.3 seconds, so both take 0.6, and each ends at its normal
        // scale of 1.
        foreach (var label in new[] { totalDayText, restDayText })
            hops.Append(label.ScaleTo(1.5f, 0.05f, Ease.OutCubic))
                .Append(label.ScaleTo(0.9f, 0.2f, Ease.InCubic))
                .Append(label.ScaleTo(1, 0.05f, Ease.InCubic));
        return hops.Start();
    }
}
