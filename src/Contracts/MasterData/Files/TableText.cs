using System.Buffers;

namespace QV.MasterData;

/// <summary>The JSON rows of a table file. Publishers may leave an empty value out, which no JSON reader takes.</summary>
public static class TableText
{
    /// <summary>Writes null where nothing stands between a column's colon and the next comma or brace.</summary>
    public static ReadOnlyMemory<byte> Mend(ReadOnlyMemory<byte> json)
    {
        var text = json.Span;
        if (text.IndexOf(":,"u8) < 0 && text.IndexOf(":}"u8) < 0)
            return json;
        var mended = new ArrayBufferWriter<byte>(text.Length + 256);
        bool isQuoted = false;
        int done = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '"')
                isQuoted = !isQuoted;
            else if (text[i] == '\\')
                i++;
            else if (text[i] == ':' && !isQuoted && i + 1 < text.Length && text[i + 1] is (byte)',' or (byte)'}')
            {
                mended.Write(text[done..(i + 1)]);
                mended.Write("null"u8);
                done = i + 1;
            }
        }
        mended.Write(text[done..]);
        return mended.WrittenMemory;
    }
}
