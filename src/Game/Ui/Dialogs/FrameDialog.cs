using Art.Interface;

namespace QV.UI;

/// <summary>
/// A dialog in the game's frame: title on the upper edge, text and content in the middle, buttons at the foot. The first
/// button is the next step and stands at the right; further ones stand to its left.
/// </summary>
public class FrameDialog : AnimationDialogBase
{
    const float WidestButton = 330,
        ButtonHeight = 96,
        Gap = 24;
    readonly string name;
    readonly DialogSize size;
    readonly TextPlate title = Band("title");
    readonly Label description = Label("Description", "", Face.Talk);
    readonly QVButton[] buttons;

    /// <param name="buttons">The most that it ever shows.</param>
    /// <param name="firstKind">What the first button means: the next step, or something that cannot be undone.</param>
    public FrameDialog(string name, DialogSize size = DialogSize.Small, int buttons = 2, Kind firstKind = Kind.Go)
    {
        (this.name, this.size) = (name, size);
        this.buttons = [.. Enumerable.Range(0, buttons).Select(i => Button($"Button{i}", "", "", i == 0 ? firstKind : Kind.Plain))];
        (description.Align, description.Fit, description.LineSpacing) = (TextAlign.Center, TextFit.Shrink, 12);
        (TitleText, DescriptionText, Buttons, ContentBase) = (title.Label, description, this.buttons, Group("contents"));
    }

    /// <summary>What the dialog shows between title and buttons, placed in the room that is left there.</summary>
    protected virtual IReadOnlyList<INode> Content => [];

    float RowWidth => Look.Dialogs[(int)size].Width - 120;

    protected override void SetupButtons(Action?[] actions)
    {
        base.SetupButtons(actions);
        int shown = Math.Max(buttons.Count(static b => b.Object.IsActive), 1);
        foreach (var button in buttons)
            button.Rect.Size = new(Math.Min(WidestButton, (RowWidth - Gap * (shown - 1)) / shown), ButtonHeight);
    }

    protected override SceneObject Build()
    {
        var row = Group("Buttons");
        row.Add(new RowLayout { Spacing = Gap, Align = new(0.5f, 0.5f) });
        foreach (var button in buttons.Reverse())
        {
            row.AddChild(button);
        }
        foreach (var part in Content)
            ContentBase!.AddChild(part is SceneView view ? view.Open() : part);
        var room = Group("Room", description.At(Fill), ContentBase!);
        var frame = Frame(name, size, title, null, room, row.At(Bottom, 0, 48, RowWidth, ButtonHeight));
        room.Rect.Insets = (48, 174, 48, 72);
        return frame;
    }
}
