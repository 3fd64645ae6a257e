namespace QV.UI;

/// <summary>A dialog with a list and a button to close it.</summary>
public class ListDialog<TRow>(string name, Func<Cell<TRow>> cell) : FrameDialog(name, DialogSize.Medium, buttons: 1)
{
    int count;

    protected ListView<TRow> Rows { get; } = List("Rows", cell, new(960, 105), spacing: 9);

    protected virtual string CloseText => Text("DIALOG_CLOSE");

    protected override float? ContentHeight => count * (Rows.ItemSize.Y + Rows.Spacing.Y) + 24;

    protected override IReadOnlyList<INode> Content() => [Rows.At(Fill)];

    /// <summary>Ends when the player has closed it, or at once without rows.</summary>
    public Task Tell(string title, IReadOnlyList<TRow> rows, CancellationToken token) =>
        rows.Count == 0 ? Task.CompletedTask : AskFor(true, () => ShowRows(title, rows), token);

    void ShowRows(string title, IReadOnlyList<TRow> rows)
    {
        count = rows.Count;
        Show(title, "", [CloseText], () => Answer(true));
        Rows.Show(rows);
    }
}
