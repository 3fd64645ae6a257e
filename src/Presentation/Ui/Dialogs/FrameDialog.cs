using Art.Interface;

namespace QV.UI;

/// <summary>
/// A dialog in the game's frame: the title on the upper edge, text and content in the middle, buttons at the foot. The first button is the
/// next step: it is yellow and at the right; the others are to its left. A single button that only closes the dialog is white.
/// </summary>
public class FrameDialog : AnimationDialogBase
{
    const float WidestButton = 330;
    const float ButtonHeight = 96;
    const float Gap = 24;
    const float Side = 48;
    const float Head = 72;
    const float Foot = 174;
    const float LowestHeight = 360;
    static readonly string[] ClosingWords = ["閉じる", "OK", "キャンセル"];
    readonly string name;
    readonly DialogSize size;
    readonly Kind? firstKind;
    readonly float? width;
    readonly TextPlate title = Band("title");
    readonly Label description = Label("Description", "", Face.Talk);
    readonly QVButton[] buttons;
    Vector2 natural;

    /// <param name="buttons">The largest number of buttons.</param>
    /// <param name="firstKind">The kind of the first button if its text does not tell it: an "OK" that saves, or a loss.</param>
    /// <param name="width">Replaces the width of <paramref name="size"/>.</param>
    public FrameDialog(string name, DialogSize size = DialogSize.Small, int buttons = 2, Kind? firstKind = null, float? width = null)
    {
        this.name = name;
        this.size = size;
        this.firstKind = firstKind;
        this.width = width;
        this.buttons = [.. Enumerable.Range(0, buttons).Select(static i => Button($"Button{i}"))];
        description.Align = TextAlign.Center;
        description.Fit = TextFit.Shrink;
        description.LineSpacing = 12;
        TitleText = title.Label;
        DescriptionText = description;
        Buttons = this.buttons;
        ContentBase = Group("contents");
    }

    /// <summary>The content between title and buttons, placed in the area that is left for it. Called once.</summary>
    protected virtual IReadOnlyList<INode> Content() => [];

    /// <summary>The current height of the content, for a dialog that shrinks to it; null keeps the full height.</summary>
    protected virtual float? ContentHeight => null;

    float RowWidth => Rect.Width - 120;

    public override void Show(params Action?[] actions)
    {
        if (!IsShow)
            Rect.Size =
                ContentHeight is { } needed ? natural with { Y = Math.Min(needed + Head + Foot, natural.Y) }
                : ContentBase!.Children.Count == 0 && description.Text != "" ? SizeForText(actions.Length)
                : natural;
        base.Show(actions);
    }

    /// <summary>Shows a dialog for sorting or filtering a list. "Reset" leaves it open.</summary>
    protected void ShowChoices(string title, Action decide, Action reset) =>
        Show(title, "", [Text("DIALOG_OK"), Text("DIALOG_RESET"), Text("DIALOG_CANCEL")], decide, reset, Hide);

    /// <summary>The size of a dialog that contains only a text.</summary>
    Vector2 SizeForText(int answers)
    {
        var small = Look.Dialogs[0];
        var medium = Look.Dialogs[1];
        var large = Look.Dialogs[2];
        float widest = Math.Max(natural.X, medium.Width);
        float width = Math.Clamp(RoundUp(description.PreferredWidth + 2 * Side), answers > 2 ? medium.Width : small.Width, widest);
        float height = RoundUp(description.MeasureWithin(width - 2 * Side).Y + Head + Foot + Gap);
        return new(width, Math.Clamp(height, LowestHeight, large.Height));

        // The frame's pattern is painted once for each size.
        static float RoundUp(float length) => MathF.Ceiling(length / 30) * 30;
    }

    protected override void SetupButtons(Action?[] actions)
    {
        base.SetupButtons(actions);
        int shown = Math.Max(buttons.Count(static b => b.Object.IsActive), 1);
        buttons[0].Kind = firstKind ?? (shown == 1 && ClosingWords.Contains(buttons[0].Text) ? Kind.Plain : Kind.Go);
        foreach (var button in buttons)
            button.Rect.Size = new(Math.Min(WidestButton, (RowWidth - Gap * (shown - 1)) / shown), ButtonHeight);
    }

    protected override SceneObject Build()
    {
        var row = Group("Buttons");
        row.Add(new RowLayout { Spacing = Gap, Align = new(0.5f, 0.5f) });
        foreach (var button in buttons.Reverse())
            row.AddChild(button);
        foreach (var part in Content())
            ContentBase!.AddChild(part is SceneView view ? view.Open() : part);
        var room = Group("Room", description.At(Fill), ContentBase!);
        var frame = Frame(name, size, title, null, room, row.At(Bottom, 0, 48, h: ButtonHeight));
        if (width is { } chosen)
            frame.Rect.Width = chosen;
        natural = frame.Rect.Size;
        room.Rect.Insets = (Side, Foot, Side, Head);
        return frame;
    }
}
