using Art.People;
using Engine;
using DrawnEye = Art.People.Eye;
using DrawnMouth = Art.People.Mouth;

namespace Art.World3D;

public enum Eye
{
    Open,
    Half,
    Closed,
    Joy,
    Sharp,
    Wide,
}

public enum Mouth
{
    Calm,
    Smile,
    A,
    I,
    U,
    E,
    O,
    Grit,
    Laugh,
    Sad,
}

public enum Brow
{
    Calm,
    Firm,
    Sad,
    Up,
}

/// <summary>
/// A sheet of pictures for each head, painted by the code of the drawn people: eyes (the left one, mirrored for the right), the iris,
/// mouths, brows, a blush, and everything that stays on the skin. A face changes by selecting other cells, so a blink or a vowel costs
/// nothing.
/// </summary>
public static class FaceArt
{
    /// <summary>
    /// The part of the drawn face that a picture shows, relative to the point between the eyes, and the place of its cells on the sheet.
    /// </summary>
    sealed record Area(SKRect Shown, SKPoint First, float Scale, int Columns = 99)
    {
        /// <summary>The space between pictures on the sheet, without which smoothing would mix them.</summary>
        const float Gap = 1;

        public Vector4 Cell(int i = 0, bool isFlipped = false)
        {
            float w = Shown.Width * Scale;
            float h = Shown.Height * Scale;
            float x = First.X + i % Columns * w + Gap;
            float y = First.Y + i / Columns * h + Gap;
            w -= 2 * Gap;
            h -= 2 * Gap;
            return isFlipped ? new((x + w) / Width, y / Height, -w / Width, h / Height) : new(x / Width, y / Height, w / Width, h / Height);
        }
    }

    const float Width = 1236;
    const float Height = 444;

    /// <summary>Around the middle of an eye, a brow and the mouth.</summary>
    static readonly Area Eyes = new(new(-44, -42, 44, 34), new(0, 0), 2);
    static readonly Area Irises = Eyes with { First = new(1056, 0) };
    static readonly Area Brows = new(new(-42, -20, 42, 16), new(270, 344), 2);
    static readonly Area Mouths = new(new(-40, -18, 40, 30), new(270, 152), 2, 5);
    static readonly Area Cheeks = new(new(-96, 4, 96, 62), new(1072, 152), 0.84f);
    static readonly Area Skins = new(new(-84, -96, 84, 84), new(0, 152), 1.6f);

    public static Vector4 Cell(Eye e) => Eyes.Cell((int)e);

    public static Vector4 Cell(Mouth m) => Mouths.Cell((int)m);

    public static Vector4 Cell(Brow b) => Brows.Cell((int)b);

    /// <summary>
    /// The cell of the iris. The right eye is the left one mirrored, so its iris is mirrored back, and both have their highlight on the
    /// same side.
    /// </summary>
    public static Vector4 Iris(bool right) => Irises.Cell(0, right);

    public static readonly Vector4 Blush = Cheeks.Cell();
    public static readonly Vector4 Skin = Skins.Cell();

    /// <summary>The places of the pictures on the drawn face.</summary>
    public static SKRect Place(Slot slot, Traits look) =>
        slot switch
        {
            Slot.EyeL => At(Eyes, look.EyeApart, 0),
            Slot.BrowL => At(Brows, look.EyeApart, look.BrowHeight),
            Slot.Mouth => At(Mouths, 0, look.MouthHeight),
            Slot.Blush => Cheeks.Shown,
            _ => Skins.Shown,
        };

    static SKRect At(Area area, float x, float y)
    {
        var place = area.Shown;
        place.Offset(x, y);
        return place;
    }

    public static SKBitmap Draw(Player who)
    {
        var person = Cast.People[who.Id];
        Tone skin = Tone.Skin(person.Skin);
        Tone hair = Tone.Of(person.HairColors[0]);
        var face = new Face(person, skin, turn: 0, light: -1);
        var eye = new DrawnEye(face, hair, person.Eyes, 1);
        var sheet = new SKBitmap(new SKImageInfo((int)Width, (int)Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var c = new SKCanvas(sheet);
        c.Clear(SKColors.Transparent);
        void In(Area area, int i, float x, float y, Action draw)
        {
            var cell = area.Cell(i);
            c.Save();
            c.Translate(cell.X * Width, cell.Y * Height);
            c.ClipRect(new(0, 0, cell.Z * Width, cell.W * Height));
            c.Scale(cell.Z * Width / area.Shown.Width, cell.W * Height / area.Shown.Height);
            c.Translate(-area.Shown.Left - x, -area.Shown.Top - y);
            draw();
            c.Restore();
        }
        void Moods<T>(Area area, float x, float y, IEnumerable<Part> parts, Func<T, string> moodOf)
            where T : struct, Enum
        {
            using var figure = DrawnFigure.Build([.. parts], default, [default, default], 0, area.Scale);
            foreach (var one in Enum.GetValues<T>())
                In(area, Convert.ToInt32(one), x, y, () => figure.Draw(c, Pose(moodOf(one))));
        }
        var parts = eye.Parts().ToLookup(static part => part.Name.StartsWith("iris", StringComparison.Ordinal));
        Moods<Eye>(Eyes, face.Look.EyeApart, 0, parts[false], MoodOf);
        In(Irises, 0, face.Look.EyeApart, 0, () => parts[true].First().Paint(c));
        Moods<Brow>(Brows, face.Look.EyeApart, face.Look.BrowHeight, [eye.Brow()], MoodOf);
        Moods<Mouth>(Mouths, 0, face.Look.MouthHeight, new DrawnMouth(face).Parts(), MoodOf);
        var features = face.Features().ToArray();
        In(Cheeks, 0, 0, 0, () => features[0].Paint(c));
        In(
            Skins,
            0,
            0,
            0,
            () =>
            {
                new Art.People.Hair(person.Hair, face, hair, hair, hair, wind: 0).Shadow(c);
                face.Marks(c);
                features[1].Paint(c);
                FadeSides(c);
            }
        );
        return sheet;
    }

    /// <summary>Fades the picture out at its sides, where it would be distorted around the temples.</summary>
    static void FadeSides(SKCanvas c)
    {
        var box = Skins.Shown;
        using var fade = new SKPaint { BlendMode = SKBlendMode.DstIn };
        fade.Shader = SKShader.CreateLinearGradient(
            new(box.Left, 0),
            new(box.Right, 0),
            [SKColors.Transparent, SKColors.White, SKColors.White, SKColors.Transparent],
            [0.03f, 0.16f, 0.84f, 0.97f],
            SKShaderTileMode.Clamp
        );
        c.DrawRect(box, fade);
    }

    static string MoodOf(Eye eye) =>
        eye switch
        {
            Eye.Half => "ShutR .45",
            Eye.Closed => "ShutR 1",
            Eye.Joy => "ShutR 1, EyeSmile 1",
            Eye.Sharp => "LidAngle -.8, ShutR .08",
            Eye.Wide => "Wide 1",
            _ => "",
        };

    static string MoodOf(Brow brow) =>
        brow switch
        {
            Brow.Firm => "BrowAngle -.9, BrowY -.5",
            Brow.Sad => "BrowAngle 1, BrowY .2",
            Brow.Up => "BrowY .9, BrowBend .5",
            _ => "",
        };

    static string MoodOf(Mouth mouth) =>
        mouth switch
        {
            Mouth.Smile => "Smile .9",
            Mouth.Grit => "MouthI 1, Frown .4",
            Mouth.Laugh => "MouthA 1, Smile 1",
            Mouth.Sad => "Frown .9",
            Mouth.Calm => "Smile .1",
            _ => $"Mouth{mouth} .9",
        };

    /// <summary>Reads values of parameters, as moves.txt writes them.</summary>
    static FigurePose Pose(string mood)
    {
        var pose = new FigurePose();
        foreach (string value in mood.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            pose[Enum.Parse<FigureParameter>(value.Split(' ')[0])] = WorldText.Number(value.Split(' ')[1]);
        return pose;
    }

    public static SKColor Ink(uint rgb, byte alpha = 255) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, alpha);
}
