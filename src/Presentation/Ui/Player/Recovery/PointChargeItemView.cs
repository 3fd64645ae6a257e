namespace QV.UI;

/// <summary>A row of the recovery list: an item that the player has, or medals.</summary>
/// <param name="Item">For medals, the medal itself.</param>
/// <param name="Effect">The points that one restores, or that nothing is missing.</param>
public sealed record RecoveryEntry(ItemMaster Item, int Owned, bool IsMedal, bool IsUsable, string Effect);

/// <summary>The view of a row of the recovery list. After a tap it takes no other for a while.</summary>
public sealed class PointChargeItemView(RecoveryEntry entry, Func<RecoveryEntry, Task> tapped) : SceneView
{
    const float LockSeconds = 3;
    const float FadeSeconds = 0.3f;
    const float Dimmed = 0.5f;
    readonly Label owned = Line("Owned", "", Face.Lead, Tone.Muted);
    readonly Label effect = Line("Effect", "", new Face(38, FontWeight.Black, Leans: true), Tone.Deep, TextAlign.Right);
    readonly CanvasGroup group = new();
    readonly QVButton button = Area("Use");
    bool isLocked;

    public RecoveryEntry Entry { get; private set; } = entry;

    protected override SceneObject Build()
    {
        OnTap(button, Tap);
        var row = Sized(
            "Row",
            new(822, 147),
            Image("Sheet", Parts.Panel(24, 1)).At(Fill),
            Image("End", Parts.RowEnd, Tone.Line).At(Left, w: 60),
            Image("Icon", QVConstants.App.Item.GetItemIconPath(Entry.Item, false)).At(Left, 57, 0, 96, 96),
            Line("Name", Entry.Item.Name, Face.Lead).At(TopLeft, 171, 12, 480, 42),
            Line("Description", Entry.Item.Description.Replace('\n', '　'), Face.Note).At(TopLeft, 171, 57, 630, 33),
            owned.At(BottomLeft, 171, 12, 216, 39),
            Line("Period", PeriodOf(Entry.Item), Face.Ruby, Tone.Coral, TextAlign.Right).At(BottomRight, 24, 15, 400, 33),
            effect.At(TopRight, 27, 6, 150, 51),
            button.At(Fill)
        );
        row.Add(group);
        Show(Entry);
        return row;
    }

    /// <summary>Empty for an item that does not expire.</summary>
    static string PeriodOf(ItemMaster item)
    {
        string Write(DateTime time) => time.ToString(Text("COMMON_DAY_TIME_FORMAT"), System.Globalization.CultureInfo.InvariantCulture);
        return Period.Read(item.ValidFrom) is { } from && Period.Read(item.ValidTo) is { } to ? $"{Write(from)} 〜 {Write(to)}" : "";
    }

    /// <summary>Shows the count and the effect, and whether the item can be used now.</summary>
    public void Show(RecoveryEntry current)
    {
        Entry = current;
        owned.Text = $"× {current.Owned:n0}";
        effect.Text = current.Effect;
        button.IsInteractable = current.IsUsable;
        if (!isLocked)
            group.Alpha = Brightness;
    }

    float Brightness => Entry.IsUsable ? 1 : Dimmed;

    Task Tap()
    {
        Run(Lock);
        return tapped(Entry);
    }

    async Task Lock(CancellationToken token)
    {
        isLocked = true;
        group.TakesHits = false;
        group.FadeTo(Dimmed, FadeSeconds).RealTime().Start();
        await Wait.RealSeconds(LockSeconds, token);
        isLocked = false;
        group.TakesHits = true;
        group.FadeTo(Brightness, FadeSeconds).RealTime().Start();
    }
}
