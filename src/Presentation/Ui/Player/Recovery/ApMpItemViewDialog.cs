namespace QV.UI;

/// <summary>The player's answer to the recovery list.</summary>
public enum RecoveryChoice
{
    Close,
    Shop,
    Use,
}

/// <summary>
/// Lists the items that restore a stamina, and medals. A tap on one closes the list and answers. With the switch on, a tap uses one item
/// at once, and the list stays open for the next.
/// </summary>
public sealed class ApMpItemViewDialog() : FrameDialog("ApMpItemViewDialog", DialogSize.Large, width: 1020)
{
    readonly PointChargeView list = new();

    public Toggle Immediately => list.Immediately;
    public RecoveryEntry? Chosen { get; private set; }

    protected override IReadOnlyList<INode> Content() => [list.At(Center, w: 876)];

    /// <param name="useAtOnce">
    /// Uses one item while the list is open, and returns the entries as they are afterwards, or null to close the list.
    /// </param>
    public Task<RecoveryChoice> Choose(
        string title,
        IReadOnlyList<RecoveryEntry> entries,
        bool leadsToShop,
        Func<RecoveryEntry, Task<IReadOnlyList<RecoveryEntry>?>> useAtOnce,
        CancellationToken token
    )
    {
        list.Show(entries, Tap);
        (string Key, RecoveryChoice Choice)[] buttons =
        [
            ("COMMON_DIALOG_GO_TO_SHOP", RecoveryChoice.Shop),
            ("DIALOG_CLOSE", RecoveryChoice.Close),
        ];
        if (!leadsToShop)
            buttons = buttons[1..];
        var labels = buttons.Select(static button => Text(button.Key)).ToArray();
        var answers = buttons.Select(button => (Action)(() => Answer(button.Choice)));
        return AskFor(RecoveryChoice.Close, () => Show(title, "", labels, [.. answers]), token);

        async Task Tap(RecoveryEntry entry)
        {
            if (Immediately.IsOn && !entry.IsMedal)
            {
                if (await WhileLocked(useAtOnce(entry)) is { } current)
                    list.Refresh(current);
                else
                    Answer(RecoveryChoice.Close);
                return;
            }
            Chosen = entry;
            Answer(RecoveryChoice.Use);
        }
    }
}
