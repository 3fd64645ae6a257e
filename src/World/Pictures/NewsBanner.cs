using QV.Contracts;

namespace QV.World;

/// <summary>The picture of a notice. It is no bundle: players load it by its address.</summary>
public static class NewsBanner
{
    public static ReadOnlyMemory<byte> Paint(Notice notice) => new Poster(720, 270, notice.Title, "", notice.Id, "bell", notice.Id).Paint().Image;
}
