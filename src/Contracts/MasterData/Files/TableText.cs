using System.Buffers;

namespace QV.MasterData;

/// <summary>Repairs the JSON text of a table file. Published tables may leave out empty values, which a JSON reader does not accept.</summary>
public static class TableText
{
    /// <summary>Inserts null where there is nothing between a column's colon and the next comma or brace.</summary>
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
