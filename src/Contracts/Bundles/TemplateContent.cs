using System.Text;

namespace Tarnwick;

/// <summary>The content of a template entry: the name of a registered factory, and the data for it.</summary>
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
