using Art.Cards;
using Tarnwick;

namespace QV.World;

/// <summary>
/// The paintings on cards, two for each card, in every shape that screens ask for. The small shapes, which lists show by the dozen, are
/// painted here. The large ones, of which a screen shows one at a time, are sent as recipes and painted by the game.
/// </summary>
static class CardPaintings
{
    /// <summary>
    /// How many paintings are in memory at a time. The files of a batch are listed shape by shape, so that workers do not wait for the same
    /// painting.
    /// </summary>
    const int Batch = 16;

    /// <summary>The pixels for each canvas unit. More would be lost, since only the small shapes are made here.</summary>
    const float Scale = 0.6f;

    static readonly (string Path, CardShape Shape)[] large =
    [
        ("still_a/still_a", CardShape.Whole),
        ("still_b/still_b", CardShape.Alone),
        ("card_l/card_l", CardShape.Large),
    ];
    static readonly (string Path, CardShape Shape)[] small = [("card_l_s/card_l_s", CardShape.Reduced), ("card_s/card_s", CardShape.Small)];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        var studio = new CardStudio();
        var paintings = world
            .Lines("cards/cards")
            .SelectMany(static _ => new[] { 1, 2 }, (card, side) => new Painting(studio, card, side))
            .ToArray();
        foreach (var painting in paintings)
        foreach (var (path, shape) in large)
            yield return WorldFile.Template(painting.Path(path), "Card", painting.Recipe.For(shape));
        foreach (var batch in paintings.Chunk(Batch))
            for (int i = 0; i < small.Length; i++)
                foreach (var painting in batch)
                    yield return painting.File(i);
    }

    /// <summary>One side of a card. It is painted when its first shape is asked for, and released with its last.</summary>
    sealed class Painting(CardStudio studio, Line card, int side)
    {
        readonly Lock gate = new();
        readonly PictureContent?[] ready = new PictureContent?[small.Length];

        public CardRecipe Recipe { get; } =
            CardRecipe.Of(
                card.Int("id"),
                card.Int("character"),
                card.Int("rarity"),
                side == 2,
                Read(card, side == 1 ? "picture" : "awakened")
            );

        public string Path(string shape) => $"Image/Card/{shape}_{card["id"]}_{side}.png";

        public WorldFile File(int shape) => WorldFile.Picture(Path(small[shape].Path), () => Take(shape)) with { Recipe = $"{Recipe}" };

        static string Read(Line card, string column)
        {
            try
            {
                Shot.Read(card[column]).Check(Stage.Moves);
                return card[column];
            }
            catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException)
            {
                throw card.Wrong($"{column}: {fault.Message}");
            }
        }

        PictureContent Take(int shape)
        {
            lock (gate)
            {
                if (ready[shape] == null)
                    Paint();
                var taken = ready[shape]!;
                ready[shape] = null;
                return taken;
            }
        }

        void Paint()
        {
            using var painting = Recipe.Paint(studio, Scale);
            for (int i = 0; i < small.Length; i++)
            {
                var cut = painting.Cut(small[i].Shape, Recipe.Seed);
                ready[i] = PictureWriter.EncodePainting(cut.Image, cut.PerUnit) with { Shoulder = cut.Shoulder };
                cut.Image.Dispose();
            }
        }
    }
}
