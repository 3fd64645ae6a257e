namespace QV.UI;

/// <summary>A dialog that shows a list and has a button to close it; a second one may lead on.</summary>
public class ListDialog<TRow>(string name, Func<Cell<TRow>> cell) : FrameDialog(name, DialogSize.Medium, buttons: 2)
{
    int count;

    protected ListView<TRow> Rows { get; } = List("Rows", cell, new(960, 105), spacing: 9);

    protected virtual string CloseText => Text("DIALOG_CLOSE");

    /// <summary>The words of the button that leads to where the rows matter, if there is such a place.</summary>
    protected virtual string? OnwardText => null;

    protected override float? ContentHeight => count * (Rows.ItemSize.Y + Rows.Spacing.Y) + 24;

    protected override IReadOnlyList<INode> Content() => [Rows.At(Fill)];

    /// <summary>Ends when the player has closed it; at once without rows.</summary>
    /// <returns>True when he wants to be led on.</returns>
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
