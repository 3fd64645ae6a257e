namespace QV.UI;

/// <summary>A row of the recovery list: an item that the player has, or medals.</summary>
/// <param name="Item">For medals, the medal itself.</param>
public sealed record RecoveryEntry(ItemMaster Item, int Owned, bool IsMedal, bool IsUsable, string Effect);

/// <summary>The view of a row of the recovery list.</summary>
public sealed class PointChargeItemView(RecoveryEntry entry, Action<RecoveryEntry> tapped) : SceneView
{
    readonly Image end = Image("End", Parts.RowEnd, Tone.Line);
    readonly Image sheet = Image("Sheet", Parts.Panel(24, 1));

    public RecoveryEntry Entry => entry;
    public QVButton Button { get; } = Area("Use");

    protected override SceneObject Build()
    {
        OnTap(Button, () => tapped(entry));
        var row = Sized(
            "Row",
            new(822, 147),
            sheet.At(Fill),
            end.At(Left, w: 60),
            Image("Icon", QVConstants.App.Item.GetItemIconPath(entry.Item, false)).At(Left, 57, 0, 96, 96),
            Line("Name", entry.Item.Name, Face.Lead).At(TopLeft, 171, 12, 480, 42),
            Line("Description", entry.Item.Description.Replace('\n', '　'), Face.Note).At(TopLeft, 171, 57, 630, 33),
            Line("Owned", $"所持数  {entry.Owned:n0}", Face.Note, Tone.Muted).At(BottomLeft, 171, 15, 216, 33),
            Line("Period", PeriodOf(entry.Item), Face.Ruby, Tone.Coral, TextAlign.Right).At(BottomRight, 24, 15, 400, 33),
            Label("Effect", entry.Effect, new Face(38, FontWeight.Black, Leans: true), Tone.Deep).At(TopRight, 27, 6),
            Button.At(Fill)
        );
        row.Add(new CanvasGroup { Alpha = entry.IsUsable ? 1 : 0.5f });
        Button.IsInteractable = entry.IsUsable;
        return row;
    }

    /// <summary>Empty for an item that does not expire.</summary>
    static string PeriodOf(ItemMaster item)
    {
        string Write(DateTime time) => time.ToString(Text("COMMON_DAY_TIME_FORMAT"), System.Globalization.CultureInfo.InvariantCulture);
        return Period.Read(item.ValidFrom) is { } from && Period.Read(item.ValidTo) is { } to ? $"{Write(from)} 〜 {Write(to)}" : "";
    }

    public void SetChosen(bool isChosen)
    {
        sheet.Color = isChosen ? Color.Mix(Tone.Paper, Tone.Lemon, 0.3f) : Color.White;
        end.Color = isChosen ? Tone.Lemon : Tone.Line;
    }
}
