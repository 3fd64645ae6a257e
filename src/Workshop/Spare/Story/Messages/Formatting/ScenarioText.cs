namespace QV.ADV;

/// <summary>A label without ruby. It can show only its first characters, and knows the positions of its tags.</summary>
public sealed class ScenarioText : Label
{
    RichTextFormatter? formatter;

    public TextData TextData { get; } = new();

    public int CurrentLength
    {
        get => MaxVisible;
        set => MaxVisible = value;
    }

    public void SetText(string text)
    {
        Text = text;
        Wraps = false;
        (formatter ??= new(this)).GetTextInfo(text, TextData);
    }
}
