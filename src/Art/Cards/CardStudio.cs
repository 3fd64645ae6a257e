using Art.People;
using Engine;
using static Art.Cards.Light;
using Curve = Art.People.Curve;

namespace Art.Cards;

/// <summary>Paints the pictures of cards. Places and people in the background are painted once and used again.</summary>
/// <param name="room">How many places and how many people are kept; a place takes 4 MB.</param>
public sealed class CardStudio(int room = int.MaxValue)
{
    const int R = 2;
    const int SR = 3;
    const int SSR = 4;

    /// <summary>
    /// For each rarity: how strongly the light of the place changes the figure, the wind in its hair, and how far the camera looks
    /// up or down at it.
    /// </summary>
    static readonly (float Drama, float Wind, float Pitch)[] Moods =
    [
        (0.1f, 0, 0),
        (0.3f, 0.25f, 0.1f),
        (0.6f, 0.55f, 0.3f),
        (1, 1.1f, 0.18f),
    ];
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    readonly FigureMoves moves = FigureMoves.Read(Moves.Text);
    readonly PictureShelf<string> places = new(room);
    readonly PictureShelf<(int, Clothes)> mates = new(room);

    /// <param name="scale">Pixels for one unit; a painting is 1334 units wide.</param>
    /// <param name="isAlone">Paints only the person, which takes half the time.</param>
    public CardPainting Paint(CardRecipe card, float scale = 1, bool isAlone = false)
    {
        var person = Cast.People[card.Person];
        var shot = Shot.Read(card.Shot);
        var school = person.Team ?? throw new ArgumentException($"{person.Name} plays for no school", nameof(card));
        var place = Scenery.At(shot.Place, shot.Hour);
        var (drama, wind, pitch) = Moods[Math.Clamp(card.Rarity, 1, SSR) - 1];
        SKImage figure = null!;
        SKPoint face = default;
        void MakeFigure() => figure = Stand(person, shot, wind, card.Seed % 2 == 0 ? pitch : -pitch, scale, out face);
        if (isAlone)
        {
            MakeFigure();
            return new(figure, figure, face, shot.Size, scale);
        }
        bool hasMate = !card.IsAwakened && card.Rarity < SR && LeavesRoom(shot) && card.Seed % 3 != 0;
        // The player waits for a card that is painted while the game runs, so its slowest pieces are made side by side.
        Parallel.Invoke(MakeFigure, () => PlaceOf(shot, place), () => _ = hasMate ? MateOf(person, shot, card.Seed) : null);
        using var surface = SKSurface.Create(new SKImageInfo(figure.Width, figure.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var c = surface.Canvas;
        c.Scale(scale);
        var energy = card.IsAwakened ? new Energy(c, school, face, shot.Size, shot.From, card.Seed) : null;
        var splendour = card.Rarity >= SSR ? new Splendour(c, shot, face, place.Light, card.Seed) : null;
        var ambience = card.IsAwakened ? null : new Ambience(c, shot, face, place, school, card.Seed);
        var glow = Tone.Mix(school.Main, SKColors.White, 0.5f);

        Ground(c, shot, place, card.Seed);
        if (ambience != null)
        {
            if (hasMate)
                Mate(c, person, shot, place, card.Seed);
            if (card.Rarity < R)
                ambience.Print();
            else if (card.Rarity == R)
                ambience.Sunbeams();
            else if (card.Rarity == SR)
                ambience.Lamps();
            splendour?.Rush();
        }
        else if (card.Rarity < R)
            Banner.Band(c, person, school, face, shot.From);
        else if (card.Rarity == R)
            Banner.Burst(c, person, school, face);
        else
        {
            energy!.Behind(isNight: splendour != null);
            splendour?.Halo();
        }

        splendour?.Flare();
        if (shot.Ball is var (flying, size))
            splendour?.Trail(flying, size, glow);
        using (var lit = new SceneLight(shot, face, place, card.Rarity >= SR ? glow : default, drama).On(figure))
            c.DrawImage(lit, All, SKSamplingOptions.Default);

        if (shot.Ball is var (ball, radius))
        {
            // Its black patches would be lost in the dark.
            c.Haze(ball, radius * 1.8f, radius * 1.8f, glow.WithAlpha(170), SKBlendMode.Screen);
            Extras.Ball(c, ball, radius, shot.From, card.Seed * 31 % 72);
        }
        if (card.Rarity >= SR)
            energy?.Before();
        if (ambience != null && card.Rarity is R or SR)
            Weather.Paint(c, shot, face, card.Seed);
        if (card.Rarity == SR)
            ambience?.Bokeh();
        splendour?.Splinters(card.IsAwakened ? 54 : 30);
        splendour?.Ghosts();
        Grade(surface, shot, place, drama);
        return new(surface.Snapshot(), figure, face, shot.Size, scale);
    }

    SKImage PlaceOf(Shot shot, Scenery.Place place) => places.Take(shot.Place + shot.Hour, () => Scenery.Picture(place));

    /// <summary>
    /// Draws the background from a different viewpoint for each seed: closer, moved aside, mirrored, and tilted with the camera.
    /// </summary>
    void Ground(SKCanvas c, Shot shot, Scenery.Place place, int seed)
    {
        var picture = PlaceOf(shot, place);
        var tilt = Curve.Heading(Math.Abs(shot.Slant));
        // Large enough that no corner of the tilted picture stays empty.
        float spare = (Math.Max(0, shot.Size - 1) * 0.5f + seed % 4 * 0.06f) * (Math.Abs(shot.Slant) > 10 ? 0 : 1);
        float zoom = tilt.Y + tilt.X * W / H + spare;
        c.Save();
        c.Translate(W / 2f, H / 2f);
        c.RotateDegrees(shot.Slant);
        c.Translate((seed / 5 % 3 - 1) * 0.5f * spare * W, 0);
        // Writing on walls would betray the mirror, and there is none.
        c.Scale(shot.From * place.From * (zoom + 0.01f), zoom + 0.01f);
        c.DrawImage(picture, -W / 2f, -H / 2f, smooth);
        GC.KeepAlive(picture);
        c.Restore();
    }

    /// <summary>True if there is room for a second person: the shot is not a close-up, and no hand reaches there.</summary>
    static bool LeavesRoom(Shot shot) => shot.Size < 1.45f && Stance.Of(shot.Stance) is { Left.Wrist.X: < 260, Right.Wrist.X: < 260 };

    SKImage MateOf(Person person, Shot shot, int seed)
    {
        var others = Cast.People.Values.Where(other => other.Team == person.Team && other != person).ToArray();
        var other = others[seed / 7 % others.Length];
        return mates.Take((other.Id, shot.Clothes), () => Portrait(other, shot.Clothes));
    }

    /// <summary>Somebody of the same school in the distance, out of focus.</summary>
    void Mate(SKCanvas c, Person person, Shot shot, Scenery.Place place, int seed)
    {
        var picture = MateOf(person, shot, seed);
        using var far = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateLighting(
                Tone.Mix(Tone.Mix(place.Light, SKColors.White, 0.5f), place.Shade, 0.25f),
                new(24, 22, 30)
            ),
        };
        c.Save();
        c.Translate(shot.X + (shot.X > W / 2f ? -1 : 1) * (470 + seed % 70), 400 + seed % 50);
        c.RotateDegrees(shot.Slant);
        c.Scale(1.04f + seed % 4 * 0.07f);
        c.DrawImage(picture, -picture.Width / 2f, -220, smooth, far);
        GC.KeepAlive(picture);
        c.Restore();
    }

    SKImage Portrait(Person person, Clothes clothes)
    {
        using var figure = PersonPainter.Paint(person, clothes, 0.5f, new());
        using var surface = SKSurface.Create(new SKImageInfo(460, 700, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(1.7f, 1.7f) };
        var pose = new FigurePose();
        moves.Expression(person.Mood)!.AddTo(pose);
        surface.Canvas.SaveLayer(blur);
        surface.Canvas.Translate(230, 220);
        surface.Canvas.Scale(0.5f);
        figure.Draw(surface.Canvas, pose);
        surface.Canvas.Restore();
        return surface.Snapshot();
    }

    /// <summary>
    /// The perspective of a camera that looks down, where a person grows smaller towards the feet, or up, where he grows larger. The face
    /// keeps its size.
    /// </summary>
    static SKMatrix Pitched(SKPoint face, float pitch)
    {
        var narrow = SKMatrix.Identity;
        narrow.Persp1 = pitch / H;
        return SKMatrix.CreateTranslation(face.X, face.Y).PreConcat(narrow).PreConcat(SKMatrix.CreateTranslation(-face.X, -face.Y));
    }

    /// <param name="pitch">Positive when the camera looks down at the person, negative when it looks up.</param>
    SKImage Stand(Person person, Shot shot, float wind, float pitch, float scale, out SKPoint face)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)(W * scale), (int)(H * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        var c = surface.Canvas;
        c.Scale(scale);
        var eyes = new SKPoint(shot.X, shot.Y - 150 * shot.Size);
        c.Concat(Pitched(eyes, pitch));
        c.Translate(shot.X, shot.Y);
        c.RotateDegrees(shot.Slant);
        c.Scale(shot.Size);
        // The head is drawn turned, which looks better than a turned drawing.
        var pose = shot.Pose(moves);
        float turn = pose[FigureParameter.AngleX];
        pose[FigureParameter.AngleX] = 0;
        float below = H - eyes.Y;
        float bottom = eyes.Y + below / (1 - pitch * below / H);
        var sitting = new Sitting(shot.Stance)
        {
            Turn = turn == 0 ? null : turn,
            Light = shot.From,
            Wind = turn > 0 ? -wind : wind,
            Floor = (bottom - shot.Y) / shot.Size / Curve.Heading(shot.Slant).Y + 30 + 9 * Math.Abs(shot.Slant),
        };
        using var figure = PersonPainter.Paint(person, shot.Clothes, shot.Size * scale, sitting);
        figure.Bear(pose);
        face = c.TotalMatrix.MapPoint(new(figure.Model.Head[0], figure.Model.Head[1])).Times(1 / scale);
        figure.Draw(c, pose);
        return surface.Snapshot();
    }

    /// <summary>
    /// Makes bright parts glow and darkens the corners, which makes drawing and place look like one picture. Both effects are calculated at
    /// a smaller size.
    /// </summary>
    static void Grade(SKSurface surface, Shot shot, Scenery.Place place, float drama)
    {
        const int less = 8;
        using var small = SKSurface.Create(new SKImageInfo(W / less, H / less, SKColorType.Rgba8888, SKAlphaType.Premul));
        float gain = 0.35f + 0.35f * drama;
        using var bright = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateColorMatrix([
                gain,
                0,
                0,
                0,
                -0.62f * gain,
                0,
                gain,
                0,
                0,
                -0.62f * gain,
                0,
                0,
                gain,
                0,
                -0.62f * gain,
                0,
                0,
                0,
                1,
                0,
            ]),
            ImageFilter = SKImageFilter.CreateBlur(3, 3, SKShaderTileMode.Clamp),
        };
        small.Canvas.SaveLayer(bright);
        using (var pixels = surface.PeekPixels())
        using (var picture = SKImage.FromPixels(pixels))
            small.Canvas.DrawImage(picture, SKRect.Create(W / less, H / less), smooth);
        small.Canvas.Restore();
        small.Canvas.Scale(1f / less);
        Glow(small.Canvas, shot.From > 0 ? W : 0, 0, 760, place.Light.WithAlpha((byte)(70 + 50 * drama)));
        using var bloom = small.Snapshot();
        using var screen = new SKPaint { BlendMode = SKBlendMode.Screen };
        surface.Canvas.DrawImage(bloom, All, smooth, screen);
        using var corners = new SKPaint { BlendMode = SKBlendMode.Multiply };
        var dusk = Tone.Shift(place.Shade, 0.06f, 0.01f, 0.04f);
        corners.Shader = SKShader.CreateRadialGradient(
            new(W / 2f, H / 2f),
            820,
            [dusk.WithAlpha(0), dusk.WithAlpha((byte)(50 + 130 * drama))],
            [0.62f, 1],
            SKShaderTileMode.Clamp
        );
        surface.Canvas.DrawRect(0, 0, 320, H, corners);
        surface.Canvas.DrawRect(W - 320, 0, 320, H, corners);
    }
}
