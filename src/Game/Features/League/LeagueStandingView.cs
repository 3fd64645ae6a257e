/*
 * Shows a LeagueStanding as icon, class name, missing points, progress bar and a note on the
 * quota. Build lays out the panel from the height given, and Show may be called again with each
 * new standing. The wording comes from outside, through the key prefix and writePoints, so screens
 * with their own texts can share the view.
 */
using QV.Common;

namespace QV.League;

/// <summary>The player's class, and the way to the next one or to the quota.</summary>
/// <param name="textKeys">What the keys of the screen's texts begin with.</param>
/// <param name="writePoints">The text for the points that are still needed.</param>
public sealed class LeagueStandingView(string textKeys, float height, Func<int, string> writePoints) : SceneView
{
    readonly LeagueIconDataView icon = new();
    readonly Label className = Line("Class", "", Face.Title);
    readonly Label points = Line("Points", "", Face.Title, Tone.Deep, TextAlign.Right);
    readonly TextPlate note = Tag("Note", "", Tone.Coral);
    readonly Gauge bar = Gauge("Progress");

    protected override SceneObject Build()
    {
        string caption = $"{Text($"{textKeys}_NEXT_CLASS")} {Text($"{textKeys}_AT")}";
        var figures = Group(
            "Figures",
            className.At(Left, 0, 48, 300, 60),
            note.At(Right, 0, 48, h: 42),
            Line("Caption", caption, Face.Small, Tone.Muted).At(Left, 0, -9, 330, 36),
            points.At(Right, 0, -3, 270, 54),
            bar.At(Center, 0, -51, h: 21)
        );
        // Keeps the figures clear of the icon, which starts at 18 and is height - 18 wide, so it
        // ends at height. With a height of 150 it ends there and the figures begin at 168.
        figures.Rect.Insets = (height + 18, 0, 42, 0);
        return Panel("Standing", icon.At(Left, 18, 0, height - 18, height - 18), figures);
    }

    public void Show(LeagueStanding standing)
    {
        // For an unknown class, icon and name stay as they were.
        if (LeagueClassInfo.GetLeagueClassMaster(standing.ClassId) is { } row)
        {
            icon.Init(row.Id);
            className.Text = row.Name;
        }
        // With 380 points and a next class from 500, 120 are missing and the bar stands at 0.76.
        // In the last class both are 0.
        points.Text = writePoints(standing.PointsToNextClass);
        bar.Value = standing.Progress;
        // The case for 0 must come first, since the second pattern matches any number. Null,
        // outside the last class, gives no note.
        note.Text = standing switch
        {
            { RemainingNormaPoint: 0 } => Text($"{textKeys}_NORMA_ACHIEVEMENT"),
            { RemainingNormaPoint: { } left } => Text($"{textKeys}_NORMA_AT", left),
            _ => "",
        };
        note.Object.IsActive = note.Text != "";
    }
}
