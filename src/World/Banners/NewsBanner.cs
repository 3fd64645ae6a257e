using QV.Contracts;

namespace QV.World;

/// <summary>The picture of a notice. It is a plain image file, not a bundle, because the game loads it by its web address.</summary>
public static class NewsBanner
{
    public static ReadOnlyMemory<byte> Paint(Notice notice)
    {
        var (title, line) = Split(notice.Title);
        return new Poster(900, 360, title, line, notice.Id, Seed: notice.Id, People: BannerPictures.PeopleOf(notice)).Paint().Image;
    }

    /// <summary>Splits a notice's text into the name, which stands in quotation marks, and the words around it.</summary>
    static (string Title, string Line) Split(string text) =>
        text.Split('「', '」') is [var before, var name, var after] ? (name, before + after) : (text.Replace('、', '\n'), "");
}
