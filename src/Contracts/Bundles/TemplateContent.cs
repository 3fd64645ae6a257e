using System.Text;

namespace Tarnwick;

/// <summary>A template as content names it: which registered factory builds it, and what that factory is told.</summary>
public sealed record TemplateContent(string Factory, string Data)
{
    public byte[] ToBytes() => Encoding.UTF8.GetBytes($"{Factory}\n{Data}");

    public static TemplateContent Read(ReadOnlyMemory<byte> content)
    {
        var text = Encoding.UTF8.GetString(content.Span);
        int end = text.IndexOf('\n');
        return end < 0 ? new(text, "") : new(text[..end], text[(end + 1)..]);
    }
}
