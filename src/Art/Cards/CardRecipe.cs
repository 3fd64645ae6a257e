using System.Globalization;

namespace Art.Cards;

/// <summary>
/// The description of one side of a card, from which it is painted. It is stored as a line of text in place of a large picture.
/// </summary>
/// <param name="Rarity">From 1 (N) to 4 (SSR).</param>
/// <param name="Seed">
/// Varies the view, the person in the background, and the petals or sparks in the air, so that cards of one place differ.
/// </param>
public sealed record CardRecipe(int Person, int Rarity, bool IsAwakened, int Seed, string Shot)
{
    public static CardRecipe Of(int card, int person, int rarity, bool isAwakened, string shot) =>
        new(person, rarity, isAwakened, card / 1000 * 7 + person * 13 + (isAwakened ? 2 : 1), shot);

    public string For(CardShape shape) =>
        string.Create(CultureInfo.InvariantCulture, $"{shape} {Person} {Rarity} {(IsAwakened ? 1 : 0)} {Seed} {Shot}");

    /// <summary>Throws <see cref="FormatException"/> when the line is not valid.</summary>
    public static (CardShape Shape, CardRecipe Recipe) Read(string line)
    {
        var words = line.Split(' ', 6);
        if (
            words.Length < 6
            || !Enum.TryParse<CardShape>(words[0], out var shape)
            || !int.TryParse(words[1], out int person)
            || !int.TryParse(words[2], out int rarity)
            || !int.TryParse(words[4], out int seed)
        )
            throw new FormatException($"'{line}' is no recipe of a card");
        return (shape, new(person, rarity, words[3] == "1", seed, words[5]));
    }

    public CardPainting Paint(CardStudio studio, float scale = 1, bool isAlone = false) => studio.Paint(this, scale, isAlone);
}
