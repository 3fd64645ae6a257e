namespace QV.ADV;

/// <summary>A text with ruby markup that is meant for one label.</summary>
public sealed class TextRubyComponent(Label richText)
{
    public Label RichText => richText;
    public string Text { get; set; } = "";
    public bool FixedLineHeight { get; set; }
    public bool AutoMarginTop { get; set; } = true;

    /// <summary>The text as the label can show it; the caller puts it there.</summary>
    public string GetConvertRubyText() => TextRubyUtility.GetTextRubyExpand(richText, Text, FixedLineHeight, AutoMarginTop);
}
