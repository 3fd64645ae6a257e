/*
 * Draws the reward rows as rungs of equal height beside a gauge, with both measured from the
 * bottom of the content. Show turns the points into a height through PointLadder, replaces the
 * whole content and stores the height of the player's class. ScrollToOwnClass then uses that
 * height, so it belongs after Build and Show.
 */
namespace QV.MatchReward;

/// <summary>All classes above each other, the highest at the top, beside a gauge that shows the player's points.</summary>
public sealed class RewardLadderView(string name, bool isClassUp) : SceneView
{
    const float Step = 162;
    const float Margin = 36;
    const float GaugeX = 231;
    const float GaugeWidth = 24;
    readonly SceneObject content = Group("Content");
    ScrollView scroll = null!;
    float ownHeight;

    protected override SceneObject Build() => (scroll = Scroll(name, content)).Object;

    public void Show(MatchRewardModel model, int classId, int points, RewardItemIcons icons)
    {
        // With bounds 100, 200 and 300, 150 points pass one bound and give height 1.5, so the
        // trail is 1.5 * 162 = 243 long.
        var ladder = PointLadder.Of(model.Bounds, points);
        float length = model.ClassUpRewards.Count * Step;
        // Past the last bound the height is the number of bounds plus one, which may exceed the
        // number of classes; the cap keeps trail and marker on the bed.
        float reached = Math.Min(ladder.Height * Step, length);
        // Rungs are numbered from the class-up list for both kinds of reward, so a class in the
        // season list must occur there too, and ids must not repeat.
        var rungs = model.ClassUpRewards.Index().ToDictionary(static rung => rung.Item.Class.Id, static rung => rung.Index);
        // The middle of the class's rung: index 2 gives 36 + 2.5 * 162 = 441. An unknown class
        // falls back to the lowest rung.
        ownHeight = Margin + (rungs.GetValueOrDefault(classId) + 0.5f) * Step;

        var trail = Image("Trail", Parts.Bar, Tone.Main).At(BottomLeft, GaugeX, Margin, GaugeWidth, Math.Max(reached, 1));
        var marker = Group(
            "Marker",
            Tag("Points", $"{ladder.ShownPoints}", Tone.Coral).At(Left, 0, 0, h: 42),
            Image("Ball", Parts.Ball).At(Left, GaugeX - 12, 0, 48, 48)
        );
        content.ReplaceChildren([
            Image("Bed", Parts.Bar, Tone.Line).At(BottomLeft, GaugeX, Margin, GaugeWidth, length),
            trail,
            .. model.Bounds.Select(
                (bound, i) => Bound(bound, i < ladder.PassedBounds).At(BottomLeft, 0, Margin + (i + 1) * Step - 18, 270, 36)
            ),
            .. (isClassUp ? model.ClassUpRewards : model.SeasonRewards).Select(row =>
                new RankRewardComponent(row, classId, isClassUp, icons).At(
                    BottomLeft,
                    285,
                    Margin + rungs[row.Class.Id] * Step + 6,
                    1122,
                    Step - 12
                )
            ),
            marker.At(BottomLeft, 0, Margin + reached - 24, 270, 48),
        ]);
        content.Rect.Height = length + 2 * Margin;
    }

    /// <summary>
    /// A bound equal to the player's points does not count as passed, so its line still shows.
    /// </summary>
    static SceneObject Bound(int points, bool isPassed)
    {
        var line = Image("Line", Parts.Bar, Tone.Ink).At(Left, GaugeX - 6, 0, GaugeWidth + 12, 6);
        line.Object.IsActive = !isPassed;
        return Group(
            "Bound",
            Line("Points", $"{points}", Face.Tag, isPassed ? Tone.Deep : Tone.Muted, TextAlign.Right).At(Left, 117, 0, 96, 36),
            line
        );
    }

    /// <summary>Brings the player's class into the middle.</summary>
    public void ScrollToOwnClass() =>
        scroll.Offset = new(0, Math.Clamp(content.Rect.Height - ownHeight - Rect.Height / 2, 0, scroll.Room.Y));
}
