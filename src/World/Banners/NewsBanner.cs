using QV.Contracts;

namespace QV.World;

/// <summary>The picture of a notice. It is no bundle: players load it by its address.</summary>
public static class NewsBanner
{
    public static ReadOnlyMemory<byte> Paint(Notice notice)
    {
        var (title, line) = Split(notice.Title);
        return new Poster(900, 360, title, line, notice.Id, Seed: notice.Id, People: BannerPictures.Pair(notice.Id)).Paint().Image;
    }

    /// <summary>What stands in quotation marks is the name; the rest tells what it is.</summary>
    static (string Title, string Line) Split(string text) =>
        text.Split('「', '」') is [var before, var name, var after] ? (name, before + after) : (text.Replace('、', '\n'), "");
}
