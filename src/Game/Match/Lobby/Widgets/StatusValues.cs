/*
 * Shows a row of captioned numbers in wells of equal width. Build makes one well for each title
 * key, and Show writes the values by position, so the values must come in the order of the keys.
 */
namespace QV.Match.Lobby;

/// <summary>Offense, defense, physical and mental side by side, 72 high.</summary>
/// <param name="titleKeys">The four captions, in that order.</param>
public sealed class StatusValues(IReadOnlyList<string> titleKeys, float width, string zeros) : SceneView
{
    const float Gap = 9;
    readonly Label[] values = [.. titleKeys.Select(static _ => Line("Value", "", Face.Number, align: TextAlign.Right))];

    /// <summary>The captions of the opponent dialog and of the confirmation.</summary>
    public static IReadOnlyList<string> DialogKeys { get; } =
    ["MATCH_USER_DIALOG_OFFENSE", "MATCH_USER_DIALOG_DEFENSE", "MATCH_USER_DIALOG_PHYSICAL", "MATCH_USER_DIALOG_MENTAL"];

    protected override SceneObject Build()
    {
        // One gap is added because the last well has none after it. With four keys and a width of
        // 810, the step is 819 / 4 = 204.75.
        float step = (width + Gap) / values.Length;
        var row = Sized("Statuses", new(width, 72));
        foreach (var (i, value) in values.Index())
            row.AddChild(
                Well(
                        titleKeys[i],
                        Line("Title", Text(titleKeys[i]), Face.Ruby, Tone.Muted).At(TopLeft, 18, 4, 150, 27),
                        value.At(BottomRight, 15, 0, 150, 45)
                    )
                    .At(Left, i * step, w: step - Gap)
            );
        return row;
    }

    public void Show(params IEnumerable<int> statuses)
    {
        // Zip stops at the shorter side: surplus values are dropped, and labels without a value
        // keep their old text.
        foreach (var (label, value) in values.Zip(statuses))
            label.SetDigitalText(value, "D6", zeros);
    }
}
