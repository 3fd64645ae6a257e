using Art.Cards;
using Art.People;
using Tarnwick;

namespace QV.World;

/// <summary>The pictures on cards: two for each, in every shape that screens ask for, all cut from one painting.</summary>
static class CardPaintings
{
    /// <summary>Paintings that are under way at a time. Their other shapes follow, so that nobody waits for them.</summary>
    const int Batch = 16;

    /// <summary>A painting fills the screen.</summary>
    const float PerUnit = Light.W / 1920f;

    static readonly (string Path, Func<CardPainting, int, PictureContent> Cut)[] shapes =
    [
        ("still_a/still_a", static (card, _) => PictureWriter.EncodePainting(card.Whole, PerUnit)),
        ("still_b/still_b", static (card, _) => Alone(card.Person)),
        ("card_l/card_l", static (card, seed) => Tall(card, 420, 1, 0.34f + seed % 4 * 0.05f)),
        ("card_l_s/card_l_s", static (card, seed) => Tall(card, 262, 1.25f, 0.34f + seed % 4 * 0.05f)),
        ("card_s/card_s", static (card, seed) => Tall(card, 262, 1.25f, 0.46f + seed % 3 * 0.06f)),
    ];

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        var studio = new CardStudio();
        var paintings = world.Lines("cards/cards").SelectMany(static _ => new[] { 1, 2 }, (card, side) => new Painting(studio, card, side)).ToArray();
        foreach (var batch in paintings.Chunk(Batch))
            for (int shape = 0; shape < shapes.Length; shape++)
                foreach (var painting in batch)
                    yield return painting.File(shape);
    }

    /// <summary>One side of a card. It is painted when the first shape is wanted and forgotten with the last.</summary>
    sealed class Painting(CardStudio studio, Line card, int side)
    {
        readonly Lock gate = new();
        readonly PictureContent?[] ready = new PictureContent?[shapes.Length];
        readonly Shot shot = Read(card, side == 1 ? "picture" : "awakened");
        readonly int person = card.Int("character"),
            seed = card.Int("id") / 1000 * 7 + card.Int("character") * 13 + side;

        public WorldFile File(int shape) =>
            WorldFile.Picture($"Image/Card/{shapes[shape].Path}_{card["id"]}_{side}.png", () => Take(shape)) with { Recipe = $"{person} {seed} {shot}" };

        static Shot Read(Line card, string column)
        {
            try
            {
                var shot = Shot.Read(card[column]);
                shot.Check(Stage.Moves);
                return shot;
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
            using var card = studio.Paint(Cast.People[person], shot, side == 2, seed);
            for (int i = 0; i < shapes.Length; i++)
                ready[i] = shapes[i].Cut(card, seed);
        }
    }

    /// <summary>A standing cut around the face, with the corners of a card.</summary>
    /// <param name="head">How much of the height the head takes.</param>
    static PictureContent Tall(CardPainting card, int width, float perUnit, float head)
    {
        int height = width * 10 / 7;
        float high = Math.Min(270 * card.FaceSize / head, Light.H),
            wide = high * width / height;
        var from = SKRect.Create(
            Math.Clamp(card.Face.X - wide * 0.5f, 0, Light.W - wide),
            Math.Clamp(card.Face.Y - high * 0.42f, 0, Light.H - high),
            wide,
            high
        );
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        surface.Canvas.DrawImage(card.Whole, from, SKRect.Create(width, height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        using var cut = surface.Snapshot();
        return PictureWriter.EncodePainting(cut, perUnit) with { Shoulder = width * 0.13f };
    }

    /// <summary>The person stands beside other things, never as large as the screen.</summary>
    static PictureContent Alone(SKImage person)
    {
        const float less = 0.7f;
        using var surface = SKSurface.Create(new SKImageInfo((int)(Light.W * less), (int)(Light.H * less), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(less);
        surface.Canvas.DrawImage(person, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        using var small = surface.Snapshot();
        return PictureWriter.EncodePainting(small, PerUnit * less);
    }
}
