/*
 * Pairs a recovery entry with the row that draws it; the owner of the list listens to Button and
 * calls SetChosen to recolour the row.
 */
namespace QV.UI;

/// <summary>Something that gives stamina back, as the list shows it: an item that the player owns, or medals.</summary>
/// <param name="Item">For medals, the medal itself.</param>
public sealed record RecoveryEntry(ItemMaster Item, int Owned, bool IsMedal, bool IsUsable, string Effect);

/// <summary>One row of the recovery list.</summary>
sealed class RecoveryRow(RecoveryEntry entry) : SceneView
{
    readonly Image end = Image("End", Parts.RowEnd, Tone.Line),
        sheet = Image("Sheet", Parts.Panel(24, 1));

    public RecoveryEntry Entry => entry;
    public QVButton Button { get; } = Area("Use");

    protected override SceneObject Build()
    {
        var name = Label("Name", entry.Item.Name, Face.Lead);
        (name.Fit, name.Wraps) = (TextFit.Shrink, false);
        // Later children lie above earlier ones, so the button comes last and takes a tap anywhere
        // on the row.
        var row = Sized(
            "Row",
            new(540, 102),
            sheet.At(Fill),
            end.At(Left, w: 60),
            Image("Icon", QVConstants.App.Item.GetItemIconPath(entry.Item, false)).At(Left, 48, 0, 78, 78),
            name.At(TopLeft, 141, 12, 270, 42),
            Label("Owned", $"もっている数  {entry.Owned:n0}", Face.Note, Tone.Muted).At(BottomLeft, 141, 12, 270, 33),
            Label("Effect", entry.Effect, new Face(38, FontWeight.Black, Leans: true), Tone.Deep).At(Right, 27),
            Button.At(Fill)
        );
        // An entry that cannot be used stays in the list at half strength, and its button is off.
        row.Add(new CanvasGroup { Alpha = entry.IsUsable ? 1 : 0.5f });
        Button.IsInteractable = entry.IsUsable;
        return row;
    }

    /// <summary>
    /// Recolours this row alone, so whoever picks one has to clear the others.
    /// </summary>
    public void SetChosen(bool isChosen)
    {
        sheet.Color = isChosen ? Color.Mix(Tone.Paper, Tone.Lemon, 0.3f) : Color.White;
        end.Color = isChosen ? Tone.Lemon : Tone.Line;
    }
}
