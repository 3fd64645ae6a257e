namespace QV.Option.Settings;

/// <summary>One row of a settings tab: icon, title and description at the left, its controls at the right.</summary>
/// <param name="textKey">The row's texts are this key with "_TITLE" and with "_DESCRIPTION".</param>
public abstract class SettingDialogItemBase(string name, string icon, string textKey) : SceneView
{
    protected virtual float Height => 150;

    /// <summary>Placed in the row, right of its texts.</summary>
    protected abstract INode[] Controls();

    protected override SceneObject Build() =>
        Row(
                name,
                Tone.Main,
                [
                    Icon("Mark", icon, Tone.Deep).At(Left, 84, 0, 72, 72),
                    Line("Title", Text(textKey + "_TITLE"), Face.Title).At(Left, 186, 24, 600, 60),
                    Line("Information", Text(textKey + "_DESCRIPTION"), Face.Body, Tone.Muted).At(Left, 186, -30, 600, 42),
                    .. Controls(),
                ]
            )
            .WithSize(PageWidth - 12, Height);
}
