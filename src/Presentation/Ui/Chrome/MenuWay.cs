namespace QV.UI;

/// <summary>One entry of the menu: a large tile with an icon, a name and a short note.</summary>
sealed class MenuWay(string type, string icon, string name, string note) : SceneView
{
    readonly MarkImage mark = Icon("Icon", icon);
    readonly Label title = Label("Name", name, Face.Title);
    readonly Label words = Label("Note", note, Face.Small, Tone.Muted);

    public QVButton Button { get; } = Kit.Button(type);
    public BadgeView Badge { get; } = Kit.Badge("Badge");

    protected override SceneObject Build()
    {
        var face = Button.Body!.Top.Object;
        face.AddChild(mark.At(Left, 48, 0, 84, 84));
        face.AddChild(title.At(Left, 156, 21, 290, 54));
        face.AddChild(words.At(Left, 150, -30, 290, 36));
        title.Fit = TextFit.Shrink;
        title.Wraps = false;
        Button.Object.AddChild(Badge.At(TopRight, -6, -12, 48, 48));
        return Button.Object;
    }

    /// <summary>Marks and locks the entry while its screen is shown.</summary>
    public void SetHere(bool isHere)
    {
        Button.IsInteractable = !isHere;
        var ink = isHere ? Art.Interface.Look.Colors.OffText.ToColor() : Tone.Ink;
        title.Color = ink;
        mark.Color = ink;
        mark.Accent = isHere ? ink : Tone.Main;
        words.Text = isHere ? "いま ここです" : note;
        words.Color = isHere ? ink : Tone.Muted;
    }
}
