/*
 * Lists the artwork of the two-on-two event: fixed templates and plates first, then a set of
 * pictures for each event of that kind. Event picks the event's cards, one per character, and uses
 * the first two for the background and the last three for the opening. Recipe rewrites a card's
 * shot text to move the person, and Person paints the result over a scene or an empty canvas. One
 * CardStudio serves all card paintings. Full-screen scenes go through Opaque, while logos and
 * plates use Canvas.Paint.
 */
using System.Globalization;
using Art.Backgrounds;
using Art.Cards;
using QV.MasterData;
using QV.Rules;
using Tarnwick;

namespace QV.World;

/// <summary>The pictures of the two-on-two event. Its top and its opening show the cards that have an event skill.</summary>
static class DoublesPictures
{
    const string Common = "Image/Event/EventDoubles";
    const int Width = 1920;
    const int Height = 1080;

    static readonly string[] templates = ["Start2on2Performer", "effect_bokeh", "effect_bubble", "effect_star"];
    /// <summary>
    /// Name goes into the file name. The two colours are parsed only when the plate is painted, so
    /// a malformed one fails there and not while listing.
    /// </summary>
    static readonly (string Name, string Light, string Dark)[] grades =
    [
        ("normal", "#22B583", "#0B7F58"),
        ("hard", "#F58A2B", "#C85A0C"),
        ("extra", "#B04BE0", "#6A22A8"),
    ];

    /// <summary>One of the three people whom the opening introduces.</summary>
    sealed record Guest(CardRecipe Card, string Name, string Words, int School, bool IsRight);

    public static IEnumerable<WorldFile> List(WorldContext world)
    {
        foreach (string name in templates)
            yield return WorldFile.Template($"Templates/Match/Start2on2Performer/Common/{name}.template", name);
        foreach (var grade in grades)
            yield return WorldFile.Picture($"{Common}/event2_base_{grade.Name}40.png", grade, static g => NamePlate(g.Light, g.Dark));
        yield return WorldFile.Picture($"{Common}/event2_base_starplayer.png", StarBase);
        yield return WorldFile.Picture($"{Common}/event2_balloon_starplayer.png", Balloon);
        yield return WorldFile.Picture($"{Common}/event2_base_sub_team.png", Bench);
        yield return WorldFile.Picture($"{Common}/event2_logo_event_battle.png", static () => Lettering(600, 150, "2on2 マッチ", ""));

        var studio = new CardStudio();
        // Must select the same kind for which BannerPictures leaves out the logo and background,
        // or those files would be listed twice or not at all.
        foreach (var line in world.Lines("events/events").Where(static line => (EventKind)line.Int("kind") == EventKind.Doubles))
        foreach (var file in Event(world, line, studio))
            yield return file;
    }

    static IEnumerable<WorldFile> Event(WorldContext world, Line line, CardStudio studio)
    {
        int id = line.Int("id");
        string opening = $"Image/Match/Start2on2Performer/{id}/Sprites/{id}_start";
        // Keeps the order of the event's pairs, whose first item is the card id. If two cards show
        // the same character, the first one stays. At least two must remain, because the
        // background uses cards[0] and cards[1].
        Line[] cards =
        [
            .. line.Pairs("cards")
                .Select(pair => world.Lines("cards/cards").First(card => card.Int("id") == pair.Item1))
                .DistinctBy(static card => card["character"]),
        ];
        yield return WorldFile.Picture(
            $"Image/Event/{id}/event_logo_{id}.png",
            line["title"],
            static t => Lettering(840, 300, t, "2on2 EVENT")
        );
        // The recipes are made here, but painted in the callback. The second person is drawn after
        // the first and so stands in front where they overlap.
        yield return WorldFile.Picture(
            $"Image/Event/{id}/event_bg_{id}.png",
            // Both people stay visible where a narrow window cuts the sides off, and clear of the panels at the right.
            (Recipe(cards[0], 580, isKeen: true), Recipe(cards[1], 320)),
            pair => Pier(pen => Array.ForEach([pair.Item1, pair.Item2], card => Person(pen, card, studio)))
        );
        // The same breakwater with nobody in front; the guests come as separate pictures.
        yield return WorldFile.Picture($"{opening}_bg.png", static () => Pier(static _ => { }));
        yield return WorldFile.Picture($"{opening}_title.png", line.Text("text"), Motto);
        yield return WorldFile.Picture($"{opening}_logo.png", line["title"], static t => Lettering(840, 300, t, "2on2 EVENT", scale: 1.5f));
        // Index counts within the last three, not within all cards: of four cards, the second
        // becomes 01. Guests 01 and 03 stand at the right (900), guest 02 at the left (400).
        foreach (var (i, card) in cards.TakeLast(3).Index())
        {
            var person = world.Rows<CharacterMaster>().First(row => row.Id == card.Int("character"));
            // IsRight follows the same even-or-odd test as the position in the recipe. The two
            // must stay in step, or the name would cover the person.
            var guest = new Guest(Recipe(card, i % 2 == 0 ? 900 : 400), person.FullName, card["title"], person.SchoolId, i % 2 == 0);
            yield return WorldFile.Picture($"{opening}_lines_{i + 1:D2}.png", guest, Lines);
            yield return WorldFile.Picture(
                $"{opening}_card_{i + 1:D2}.png",
                guest.Card,
                recipe => Canvas.Paint(Width, Height, 1, (pen, _) => Person(pen, recipe, studio))
            );
        }
    }

    /// <summary>
    /// The card's first picture without its ball, and with the person moved to this place, in units of a picture 1334 wide.
    /// A keen one has stance and face of the awakened card.
    /// </summary>
    static CardRecipe Recipe(Line card, int x, bool isKeen = false)
    {
        // A shot is text with parts separated by \" | \". Only the first four are kept, and fewer
        // than four would throw.
        string[] shot = card["picture"].Split(" | ")[..4];
        // The first two parts are overwritten by those of the awakened picture; place and the
        // fourth part stay as they were.
        if (isKeen)
            card["awakened"].Split(" | ")[..2].CopyTo(shot, 0);
        // Replaces the first number of the third part and keeps everything from the first space
        // on: \"500 20 3\" with x = 900 becomes \"900 20 3\". The part must contain a space. The
        // invariant culture keeps the number in the form the shot format expects.
        shot[2] = string.Create(CultureInfo.InvariantCulture, $"{x}{shot[2][shot[2].IndexOf(' ')..]}");
        return CardRecipe.Of(card.Int("id"), card.Int("character"), card.Int("rarity"), false, string.Join(" | ", shot));
    }

    static void Person(Pen pen, CardRecipe card, CardStudio studio)
    {
        // 1334 units times 1.44 is about 1921 pixels, so the person is painted at nearly the size
        // at which it is drawn.
        using var painting = card.Paint(studio, 1.44f);
        pen.Canvas.DrawImage(painting.Person, SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
    }

    /// <summary>
    /// For scenes that fill the whole picture, so no transparency is kept. The snapshot is taken
    /// after paint has finished, and the callback must cover the surface itself.
    /// </summary>
    static PictureContent Opaque(int school, Action<Pen> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        paint(new(surface.Canvas, Canvas.School(school)));
        using var picture = surface.Snapshot();
        return PictureWriter.EncodePainting(picture);
    }

    /// <summary>The breakwater of the event's story. A match is played in the hall or the stadium of the player's class.</summary>
    static PictureContent Pier(Action<Pen> inFront) =>
        Opaque(
            1,
            pen =>
            {
                // Painted at the size of the surface, and before inFront, so that people stand
                // over the scene.
                using var place = Background.Paint("pier", new(Width, Height));
                pen.Canvas.DrawImage(place, SKRect.Create(Width, Height), new SKSamplingOptions(SKFilterMode.Linear));
                inFront(pen);
            }
        );

    /// <summary>Streaks in the colours of the guest's school, with his name on the side where he does not stand.</summary>
    static PictureContent Lines(Guest guest) =>
        Opaque(
            guest.School,
            pen =>
            {
                using var all = SKRect.Create(Width, Height).Path();
                pen.Fill(all, (pen.Theme.Main, pen.Theme.Deep));
                // The multipliers and remainders scatter the streaks evenly but identically on
                // each run. For i = 3, x is 2199 % 1900 - 400 = -101, y is 199 and the thickness
                // is 6 + 21 = 27.
                for (int i = 0; i < 26; i++)
                {
                    float x = i * 733 % 1900 - 400;
                    float y = i * 53 + 40;
                    float thick = 6 + i * 7 % 26;
                    // Three points make a wedge: a tip at the left that widens to the given
                    // thickness 1100 units further right and 220 higher.
                    using var streak = Shape.Lines(true, [x, y, x + 1100, y - 220, x + 1100, y - 220 + thick]);
                    pen.Fill(streak, i % 4 == 0 ? pen.Theme.Second : Canvas.Paper.Fade(0.3f));
                }
                // The centre of the text is 560 from the edge opposite the guest: x = 560 if he
                // stands at the right, otherwise 1360.
                float middle = guest.IsRight ? 560 : Width - 560;
                // The picture is high enough for arms that reach below the name.
                using var band = Shape.Lines(true, [0, 390, Width, 270, Width, 570, 0, 690]);
                pen.Fill(band, Canvas.Ink.Fade(0.85f));
                pen.Crest(pen.Theme, middle, 180, 190, Canvas.Paper, pen.Theme.Pale);
                // The band rises 120 over 1920 units, about 3.6 degrees, and its middle is at y =
                // 480, so this turn lays the text along it. The crest is drawn before and stays
                // upright.
                pen.Canvas.RotateDegrees(-3.6f, Width / 2f, 480);
                pen.Fit(guest.Words, middle, 400, 760, Letters.Shout(54, Canvas.Lemon), 0.5f);
                pen.Fit(guest.Name, middle, 525, 760, Letters.Shout(132, Canvas.Paper), 0.5f);
            }
        );

    /// <summary>
    /// Two passes put a double outline around the letters: the wide paper edge first, then the
    /// narrower ink edge over it. At size 100 the edges are 15 and 10.
    /// </summary>
    static void Edged(Pen pen, string text, float x, float y, float room, float size, SKColor color)
    {
        var letters = Letters.Shout(size, color);
        pen.Fit(text, x, y, room, letters.Edged(Canvas.Paper, size * 0.15f), 0.5f);
        pen.Fit(text, x, y, room, letters.Edged(Canvas.Ink, size * 0.1f), 0.5f);
    }

    static PictureContent Motto(string text) =>
        Canvas.Paint(
            1200,
            600,
            1,
            (pen, r) =>
            {
                // Only the first line of the text is used, broken at each Japanese comma. The rows
                // are 160 apart and centred as a block: two lie at -80 and +80 from the middle,
                // three at -160, 0 and +160. The first is in paper colour, the rest in lemon.
                string[] lines = text.Split('\n')[0].Split('、');
                foreach (var (i, words) in lines.Index())
                    Edged(
                        pen,
                        words,
                        r.MidX,
                        r.MidY + (i - (lines.Length - 1) / 2f) * 160,
                        1140,
                        100,
                        i == 0 ? Canvas.Paper : Canvas.Lemon
                    );
            }
        );

    static PictureContent Lettering(int width, int height, string title, string above, float scale = 1) =>
        Canvas.Paint(
            width,
            height,
            1,
            (pen, r) =>
            {
                // Corners are fractions of the height, so the wave fits both the low and the tall
                // logo. It is drawn before the canvas is turned, so only the letters tilt.
                using var wave = Shape.Lines(
                    true,
                    [12, height * 0.9f, width - 12, height * 0.66f, width - 60, height * 0.8f, 40, height * 0.97f]
                );
                // The outline goes first, and the fill then covers the part of it that lies inside
                // the shape.
                pen.Line(wave, Canvas.Ink, 8);
                pen.Fill(wave, pen.Theme.Second);
                pen.Canvas.RotateDegrees(-4, r.MidX, r.MidY);
                // The letters take 56% of the height but at most 128: a height of 150 gives 84,
                // and 300 gives 128 instead of 168. With a line above, the title moves down to
                // make room.
                Edged(pen, title, r.MidX, height * (above == "" ? 0.46f : 0.56f), width - 70, Math.Min(height * 0.56f, 128), Canvas.Lemon);
                if (above != "")
                    Edged(pen, above, r.MidX, height * 0.19f, width / 2f, 48, Canvas.Paper);
            },
            scale
        );

    static PictureContent NamePlate(string light, string dark) =>
        Canvas.Paint(
            660,
            78,
            1,
            (pen, r) =>
            {
                using var sail = Shape.Sail(r.Grow(-3), 21);
                pen.Fill(sail, (SKColor.Parse(light), SKColor.Parse(dark)));
            }
        );

    static PictureContent StarBase() =>
        Canvas.Paint(
            852,
            216,
            1,
            static (pen, r) =>
            {
                using var sheet = Shape.Sheet(r, 24);
                pen.Fill(sheet, (SKColor.Parse("#FFF6C4"), SKColor.Parse("#FFD65A")));
                // The remainders spread the stars without random numbers: x goes in steps of 53
                // from 30 to 825, y stays within 24 to 193 and the size within 24 to 53.
                for (int i = 0; i < 16; i++)
                    pen.Icon("star", 30 + i * 53, 24 + i * 71 % 170, 24 + i * 13 % 30, Canvas.Paper, Canvas.Paper);
            }
        );

    static PictureContent Balloon() =>
        Canvas.Paint(
            300,
            96,
            1,
            static (pen, r) =>
            {
                using var body = Shape.Round(SKRect.Create(4, 4, 292, 68), 34);
                // The tail starts at y = 68 while the body reaches 72, so the two overlap and show
                // no gap in the same ink.
                using var tail = Shape.Lines(true, [130, 68, 172, 68, 146, 94]);
                pen.Fill(body, Canvas.Ink);
                pen.Fill(tail, Canvas.Ink);
                pen.Fit("スター選手出現！", r.MidX, 38, 256, Letters.Shout(32, Canvas.Lemon), 0.5f);
            },
            scale: 1.5f
        );

    static PictureContent Bench() =>
        Canvas.Paint(
            1485,
            228,
            1,
            static (pen, r) =>
            {
                // The icon and the word share the centre x = 120, which leaves the rest of the
                // wide sheet free.
                using var sheet = Shape.Sheet(r, 24);
                pen.Fill(sheet, (SKColor.Parse("#FBF1D6"), SKColor.Parse("#F1DCA8")));
                pen.Icon("team", 120, 84, 84, Canvas.Ink, Canvas.Lemon);
                pen.Fit("控え", 120, 162, 180, Letters.Shout(39, Canvas.Ink), 0.5f);
            }
        );
}
