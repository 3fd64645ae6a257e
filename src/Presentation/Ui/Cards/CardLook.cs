using Art.Interface;
using SkiaSharp;

namespace QV.Card;

/// <summary>The painted parts and texts of one card. They are made once, so that recycling a list cell allocates nothing.</summary>
public sealed record CardLook(string Title, Sprite Frame, Sprite Rarity, Sprite Plate, Position Position)
{
    sealed class Cache : Dictionary<CardMaster, CardLook>;

    /// <summary>The outline of a card in white, for masks and selection frames.</summary>
    public static Sprite Silhouette =>
        Parts.Whole("card silhouette", static (pen, r) => pen.Panel(r, Look.Colors.Paper, r.Width * 0.13f, 0));

    public static Sprite Shadow => Parts.Whole("card shadow", static (pen, r) => pen.Panel(r, Look.Colors.Paper, r.Width * 0.13f, 1));

    public static CardLook Of(CardMaster card)
    {
        var cache = App.Current.Single<Cache>();
        return cache.TryGetValue(card, out var look) ? look : cache[card] = Make(card);
    }

    static CardLook Make(CardMaster card)
    {
        int rarity = Math.Clamp(card.Rarity, 1, Look.Rarities.Count);
        int school = Math.Clamp(
            DatabaseManager.Instance.CharacterMasterTable.FindById(card.CharacterId)?.SchoolId ?? 1,
            1,
            Look.Schools.Count
        );
        return new(
            SplitName(card.Name) is ({ Length: > 0 } title, _) ? title.Trim('[', ']', ' ') : card.Name,
            Parts.CardFrame(rarity),
            Parts.Rarity(rarity),
            PlateOf(school),
            Look.Positions[Math.Clamp(card.CardAttribute, 1, Look.Positions.Count) - 1]
        );
    }

    /// <summary>Splits "[title] character" into the title, with its brackets, and the character's name.</summary>
    public static (string Title, string Character) SplitName(string name)
    {
        int end = name.IndexOf(']') + 1;
        return (name[..end], name[end..]);
    }

    static Sprite PlateOf(int school) =>
        Parts.Whole(
            $"card plate {school}",
            (pen, r) =>
            {
                using var card = Shape.Sheet(new SKRect(r.Left, r.Top - r.Width, r.Right, r.Bottom), r.Width * 0.13f);
                pen.Inside(card, () => pen.CardPlate(r, Look.Schools[school - 1]));
            }
        );
}
