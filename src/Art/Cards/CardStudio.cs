using System.Collections.Concurrent;
using Art.People;
using Engine;
using static Art.Cards.Light;

namespace Art.Cards;

/// <summary>Paints the pictures of cards. Places and people in the background are painted once and used again.</summary>
public sealed class CardStudio
{
    readonly FigureMoves moves = FigureMoves.Read(Moves.Text);
    readonly ConcurrentDictionary<string, Lazy<SKImage>> places = new();
    readonly ConcurrentDictionary<int, Lazy<SKImage>> mates = new();

    /// <param name="seed">Cards of one place differ by it: the view, who stands behind, what is in the air.</param>
    /// <param name="scale">Pixels for one unit; a painting is 1334 units wide.</param>
    public CardPainting Paint(Person person, Shot shot, bool isAwakened, int seed, float scale = 1)
    {
        var place = Scenery.At(shot.Place, shot.Hour);
        using var surface = SKSurface.Create(new SKImageInfo((int)(W * scale), (int)(H * scale), SKColorType.Rgba8888, SKAlphaType.Opaque));
        var c = surface.Canvas;
        c.Scale(scale);
        var figure = Stand(person, shot, scale, out var face);
        var energy = isAwakened
            ? new Energy(
                c,
                person.Team ?? throw new ArgumentException($"{person.Name} plays for no school", nameof(person)),
                face,
                shot.Size,
                shot.From,
                seed
            )
            : null;
        Ground(c, shot, place, isAwakened, seed);
        energy?.Behind();
        if (!isAwakened && seed % 3 != 0)
            Mate(c, person, shot, place, seed);
        Lit(c, figure, shot, place, isAwakened);
        if (energy != null)
            energy.Before();
        else
            Weather.Paint(c, shot, face, seed);
        Grade(c, shot, place);
        return new(surface.Snapshot(), figure, face, shot.Size, scale);
    }

    /// <summary>The same place seen from somewhere else: nearer, aside, mirrored.</summary>
    void Ground(SKCanvas c, Shot shot, Scenery.Place place, bool isAwakened, int seed)
    {
        var picture = places.GetOrAdd(shot.Place + shot.Hour, _ => new(() => Scenery.Picture(place))).Value;
        float zoom = isAwakened ? 1.25f : 1 + seed % 5 * 0.09f,
            aside = (seed / 5 % 3 - 1) * 0.5f * (zoom - 1) * W;
        c.Save();
        c.Translate(W / 2f + aside, H / 2f);
        c.RotateDegrees(isAwakened ? 0 : shot.Slant * 0.35f);
        // Writing on walls would betray the mirror, and there is none.
        c.Scale((seed / 2 % 2 == 0 ? 1 : -1) * (zoom + 0.04f), zoom + 0.04f);
        c.DrawImage(picture, -W / 2f, -H / 2f, smooth);
        c.Restore();
    }

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    /// <summary>Somebody of the same school in the distance, out of focus.</summary>
    void Mate(SKCanvas c, Person person, Shot shot, Scenery.Place place, int seed)
    {
        var others = Cast.People.Values.Where(other => other.Team != null && other.Team == person.Team && other != person).ToArray();
        var other = others[seed / 7 % others.Length];
        var picture = mates.GetOrAdd(other.Id, _ => new(() => Portrait(other))).Value;
        float side = shot.X > W / 2f ? -1 : 1,
            size = 0.78f + seed % 4 * 0.07f;
        using var far = new SKPaint
        {
            ImageFilter = SKImageFilter.CreateBlur(3, 3),
            ColorFilter = SKColorFilter.CreateLighting(Tone.Mix(place.Light, place.Shade, 0.16f), new(14, 12, 22)),
        };
        c.Save();
        c.Translate(shot.X + side * (400 + seed % 90), 330 + seed % 60);
        c.Scale(size);
        c.DrawImage(picture, -picture.Width / 2f, -180, smooth, far);
        c.Restore();
    }

    SKImage Portrait(Person person)
    {
        using var figure = PersonPainter.Paint(person, Clothes.Uniform, 0.5f, new());
        using var surface = SKSurface.Create(new SKImageInfo(420, 660, SKColorType.Rgba8888, SKAlphaType.Premul));
        var pose = new FigurePose();
        moves.Expression(person.Mood)!.AddTo(pose);
        surface.Canvas.Translate(210, 180);
        surface.Canvas.Scale(0.5f);
        figure.Draw(surface.Canvas, pose);
        return surface.Snapshot();
    }

    SKImage Stand(Person person, Shot shot, float scale, out SKPoint face)
    {
        // A slanted figure shows a little more than an upright one.
        float floor = (H - shot.Y) / shot.Size + 70;
        using var figure = PersonPainter.Paint(person, shot.Clothes, shot.Size * scale, new(shot.Stance) { Floor = floor });
        using var surface = SKSurface.Create(new SKImageInfo((int)(W * scale), (int)(H * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        var c = surface.Canvas;
        c.Scale(scale);
        c.Translate(shot.X, shot.Y);
        c.RotateDegrees(shot.Slant);
        c.Scale(shot.Size);
        var head = c.TotalMatrix.MapPoint(new(figure.Model.Head[0], figure.Model.Head[1]));
        face = new(head.X / scale, head.Y / scale);
        figure.Draw(c, shot.Pose(moves));
        return surface.Snapshot();
    }

    /// <summary>The figure takes on the colour of the place: tinted whole, warm on the side of the light, a bright edge, a soft shine around it.</summary>
    static void Lit(SKCanvas c, SKImage figure, Shot shot, Scenery.Place place, bool isAwakened)
    {
        float side = shot.From;
        Halo(c, figure, side, place.Light.WithAlpha((byte)(isAwakened ? 190 : 90)));
        using var shape = figure.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            smooth,
            SKMatrix.CreateScale((float)W / figure.Width, (float)H / figure.Height)
        );
        using var tint = SKColorFilter.CreateLighting(Tone.Mix(SKColors.White, place.Light, 0.14f), new SKColor(4, 3, 8));
        using var tinted = shape.WithColorFilter(tint);
        using var glaze = SKShader.CreateLinearGradient(
            new(shot.X + side * 330, 60),
            new(shot.X - side * 330, 720),
            [place.Light.WithAlpha(170), place.Light.WithAlpha(0), place.Shade.WithAlpha(190)],
            SKShaderTileMode.Clamp
        );
        using var lit = SKShader.CreateCompose(tinted, glaze, SKBlendMode.SoftLight);
        Within(c, shape, lit);
        using var rim = Edge(figure, side, place, isAwakened ? 10 : 6);
        using var edge = rim.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, smooth, SKMatrix.CreateScale(2, 2));
        Within(c, shape, edge);
    }

    /// <summary>Paints only where the shape is, in one pass.</summary>
    static void Within(SKCanvas c, SKShader shape, SKShader paint)
    {
        using var cut = SKShader.CreateCompose(shape, paint, SKBlendMode.SrcIn);
        using var all = new SKPaint { Shader = cut };
        c.DrawRect(All, all);
    }

    /// <summary>So soft that a quarter of the size is enough.</summary>
    static void Halo(SKCanvas c, SKImage figure, float side, SKColor light)
    {
        const int less = 4;
        using var small = SKSurface.Create(new SKImageInfo(W / less, H / less, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var shape = new SKPaint
        {
            ImageFilter = SKImageFilter.CreateBlur(16f / less, 16f / less),
            ColorFilter = SKColorFilter.CreateBlendMode(light, SKBlendMode.SrcIn),
        };
        small.Canvas.SaveLayer(shape);
        small.Canvas.DrawImage(figure, SKRect.Create(W / less, H / less), smooth);
        small.Canvas.Restore();
        using var image = small.Snapshot();
        using var paint = new SKPaint { BlendMode = SKBlendMode.Screen };
        c.DrawImage(image, SKRect.Create(side * 9, -3, W, H), smooth, paint);
    }

    /// <summary>A bright edge where the figure faces the light: what is left of its shape beside a softer one, at half the size.</summary>
    static SKImage Edge(SKImage figure, float side, Scenery.Place place, float width)
    {
        using var small = SKSurface.Create(new SKImageInfo(W / 2, H / 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var near = new SKPaint
        {
            ColorFilter = SKColorFilter.CreateBlendMode(Tone.Mix(place.Light, SKColors.White, 0.4f).WithAlpha(235), SKBlendMode.SrcIn),
        };
        using var far = new SKPaint
        {
            BlendMode = SKBlendMode.DstOut,
            ImageFilter = SKImageFilter.CreateBlur(width * 0.45f, width * 0.45f),
        };
        small.Canvas.Scale(0.5f);
        small.Canvas.DrawImage(figure, All, smooth, near);
        small.Canvas.DrawImage(figure, SKRect.Create(-side * width, width * 0.5f, W, H), smooth, far);
        return small.Snapshot();
    }

    /// <summary>Bloom from the side of the light, dark corners: what makes drawing and place one picture.</summary>
    static void Grade(SKCanvas c, Shot shot, Scenery.Place place)
    {
        Glow(c, shot.From > 0 ? W : 0, 0, 760, place.Light.WithAlpha(110));
        using var corners = new SKPaint { BlendMode = SKBlendMode.Multiply };
        corners.Shader = SKShader.CreateRadialGradient(
            new(W / 2f, H / 2f),
            860,
            [SKColors.White, SKColors.White, Tone.Mix(place.Shade, SKColors.White, 0.35f)],
            [0, 0.6f, 1],
            SKShaderTileMode.Clamp
        );
        c.DrawRect(All, corners);
    }
}
