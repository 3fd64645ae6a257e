namespace QV.Chara.Board.Dialog;

/// <summary>A line of a board dialog: a caption, an amount, and what it becomes.</summary>
sealed class BoardAmountRow(string caption) : SceneView
{
    /// <summary>A longer amount does not fit, and is replaced by a text.</summary>
    const int LongestAmount = 8;
    readonly Label before = Line("Before", "", Face.Number, align: TextAlign.Right);
    readonly Label after = Line("After", "", Face.Number, align: TextAlign.Right);
    readonly MarkImage arrow = Icon("Arrow", "right", Tone.Muted);

    public static string Points(int points, string overflowKey) =>
        $"{points:#,0}" is { Length: <= LongestAmount } text ? text : Text(overflowKey);

    protected override SceneObject Build() =>
        Well(
            "Amount",
            Line("Caption", caption).At(Left, 27, 0, 270, 45),
            before.At(Right, 249, 0, 165, 48),
            arrow.At(Right, 198, 0, 33, 33),
            after.At(Right, 27, 0, 165, 48)
        );

    public BoardAmountRow Placed(float y) => this.At(Top, 0, y, 720, 66);

    /// <param name="from">Empty shows only one amount.</param>
    public void Show(string from, string to, bool isShort = false)
    {
        before.Text = from;
        arrow.Object.IsActive = from != "";
        after.Text = to;
        after.Color = isShort ? BoardLook.Shortage : BoardLook.Enough;
    }
}
