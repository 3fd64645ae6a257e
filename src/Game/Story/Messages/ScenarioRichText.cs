namespace QV.ADV;

/// <summary>The line of a message window: expands its ruby and hands it to the typewriter, with nothing revealed yet.</summary>
public sealed class ScenarioRichText(Label mesh) : Component
{
    readonly RichTextFormatter formatter = new(mesh);

    public Label Mesh => mesh;
    public TextRubyComponent TextRubyComponent { get; } = new(mesh);
    public TextRubyTypewriter TextRubyTypewriter { get; } = new(mesh);

    /// <summary>The last line that was not empty, and where its tags stand.</summary>
    public TextData TextData { get; } = new();

    public string Text
    {
        get => mesh.Text;
        set
        {
            TextRubyComponent.Text = value;
            formatter.GetTextInfo(value, TextData);
            TextRubyTypewriter.SetPrepare(value == "" ? "" : TextRubyComponent.GetConvertRubyText());
        }
    }

    /// <summary>How many characters show.</summary>
    public int CurrentLength
    {
        get => mesh.MaxVisible;
        set => mesh.MaxVisible = value;
    }

    protected override void OnDestroyed() => TextRubyTypewriter.Clear();
}
