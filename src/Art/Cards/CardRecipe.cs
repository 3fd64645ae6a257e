using System.Globalization;
using Art.People;

namespace Art.Cards;

/// <summary>All that it takes to paint one side of a card, as a line of text that travels in place of a large picture.</summary>
public sealed record CardRecipe(int Person, bool IsAwakened, int Seed, string Shot)
{
    public static CardRecipe Of(int card, int person, int rarity, bool isAwakened, string shot) =>
        new(person, isAwakened, card / 1000 * 7 + person * 13 + (isAwakened ? 2 : 1), shot);

    public string For(CardShape shape) =>
        string.Create(CultureInfo.InvariantCulture, $"{shape} {Person} {(IsAwakened ? 1 : 0)} {Seed} {Shot}");

    /// <summary>Fails with <see cref="FormatException"/> when the line is no recipe.</summary>
    public static (CardShape Shape, CardRecipe Recipe) Read(string line)
    {
        var words = line.Split(' ', 5);
        if (
            words.Length < 5
            || !Enum.TryParse<CardShape>(words[0], out var shape)
            || !int.TryParse(words[1], out int person)
            || !int.TryParse(words[3], out int seed)
        )
            throw new FormatException($"'{line}' is no recipe of a card");
        return (shape, new(person, words[2] == "1", seed, words[4]));
    }

    public CardPainting Paint(CardStudio studio, float scale = 1) =>
        studio.Paint(Cast.People[Person], Cards.Shot.Read(Shot), IsAwakened, Seed, scale);
}
