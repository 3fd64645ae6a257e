namespace QV.UI;

/// <summary>A dialog with a list and a button to close it. A second button may open another screen.</summary>
public class ListDialog<TRow>(string name, Func<Cell<TRow>> cell) : FrameDialog(name, DialogSize.Medium, buttons: 2)
{
    int count;

    protected ListView<TRow> Rows { get; } = List("Rows", cell, new(960, 105), spacing: 9);

    protected virtual string CloseText => Text("DIALOG_CLOSE");

    /// <summary>The text of the button that opens the related screen; null for no such button.</summary>
    protected virtual string? OnwardText => null;

    protected override float? ContentHeight => count * (Rows.ItemSize.Y + Rows.Spacing.Y) + 24;

    protected override IReadOnlyList<INode> Content() => [Rows.At(Fill)];

    /// <summary>Ends when the player has closed it, or at once without rows.</summary>
    /// <returns>True when the player chose the second button.</returns>
    public Task<bool> Tell(string title, IReadOnlyList<TRow> rows, CancellationToken token) =>
        rows.Count == 0 ? Task.FromResult(false) : AskFor(false, () => ShowRows(title, rows), token);

    void ShowRows(string title, IReadOnlyList<TRow> rows)
    {
        count = rows.Count;
        if (OnwardText is { } onward)
            Show(title, "", [onward, CloseText], () => Answer(true), () => Answer(false));
        else
            Show(title, "", [CloseText], () => Answer(false));
        Rows.Show(rows);
    }
}
