/*
 * Lays out the event points of a two-on-two match as one panel across the full width, which
 * MatchResultViewBase places between the rank and the rewards. Match2on2ResultPresenter fills it
 * through the setters; until then the three numbers are empty.
 */
using Performances;
using QV.Common.ResIcon;

namespace QV.MatchResult;

/// <summary>The player's page after a two-on-two match.</summary>
public sealed class Match2on2ResultView() : MatchResultViewBase("MatchResult2on2", Width)
{
    /// <summary>
    /// Public because the presenter subscribes to its taps.
    /// </summary>
    public readonly RewardResIcon NextRewardIcon = new();

    readonly Label nowPoint = Number("NowPoint", Face.Count, Tone.Main);
    readonly Label totalPoint = Number("TotalPoint", Face.Hero, Tone.Ink);
    readonly Label nextRewardPoint = Number("NextRewardPoint", Face.Hero, Tone.Ink);

    static Label Number(string name, Face face, Color color) => Line(name, "", face, color, TextAlign.Right);

    protected override IReadOnlyList<INode> Points() =>
        [
            Titled(
                    "Event",
                    "MATCH_RESULT_EVENT_POINT",
                    Figure("MATCH_RESULT_EVENT_GAINED", nowPoint, 0),
                    Figure("MATCH_RESULT_EVENT_TOTAL", totalPoint, 1),
                    Figure("MATCH_RESULT_EVENT_NEXT", nextRewardPoint, 2),
                    NextRewardIcon.At(BottomRight, 39, 24, 120, 150)
                )
                .At(TopLeft, Margin, PointsTop, Width, PointsHeight),
        ];

    /// <summary>
    /// The place counts from 0 and sets the left edge: 39, 444 and 849. With a width of 384 this
    /// leaves gaps of 21, and the third box ends at 1233, before the reward icon that begins at
    /// 1430 - 39 - 120 = 1271.
    /// </summary>
    static SceneObject Figure(string key, Label number, int place) =>
        Well("Figure", Line("Title", Text(key), Face.Body, Tone.Muted).At(TopLeft, 24, 12, 330, 39), number.At(BottomRight, 27, 9, 330, 90))
            .At(BottomLeft, 39 + place * 405, 24, 384, 150);

    public void SetNowPoint(int points) => nowPoint.Text = points.ToStringThousandSeparator();

    public void SetTotalPoint(int points) => totalPoint.Text = points.ToStringThousandSeparator();

    public void SetNextRewardPoint(int points) => nextRewardPoint.Text = points.ToStringThousandSeparator();

    public void SetNextRewardImage(ResIconData? reward)
    {
        // With no further reward the icon disappears, while the number beside it shows 0.
        NextRewardIcon.Object.IsActive = reward != null;
        NextRewardIcon.SetData(reward);
    }
}
