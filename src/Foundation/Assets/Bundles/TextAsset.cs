using System.Text;

namespace Tarnwick;

/// <summary>A text or plain bytes from a bundle.</summary>
public sealed class TextAsset(string name, ReadOnlyMemory<byte> bytes)
{
    string? text;

    public string Name => name;
    public ReadOnlyMemory<byte> Bytes => bytes;
    public string Text => text ??= Encoding.UTF8.GetString(bytes.Span);
}
