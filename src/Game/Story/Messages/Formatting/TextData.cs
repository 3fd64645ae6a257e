namespace QV.ADV;

/// <summary>Where a tag stands in a text.</summary>
public readonly record struct RichTextInfo(int Start, int Length);

/// <summary>A text and its size, colour, bold and italic tags.</summary>
public sealed class TextData
{
    public string Text { get; set; } = "";
    public List<RichTextInfo> RichTextInfo { get; } = [];
}
