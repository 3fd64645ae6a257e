/*
 * Paints the sprite sheet of the crowd, one column for each kind of spectator. The rows are:
 * person at rest, person with raised arms, megaphone lowered, megaphone raised. Draw moves the
 * origin to each cell and clips it, so Person and Megaphone work in the same cell coordinates and
 * a megaphone fits the hand of the person in the matching pose. Nothing is random: a kind's looks
 * follow from remainders of its number.
 */
namespace Art.World3D;

/// <summary>
/// Sixteen spectators in two poses, 96 x 128 each, and below them their megaphones. Pure grey parts are coloured for each spectator.
/// </summary>
public static class CrowdArt
{
    public const int Kinds = 16;
    public const int CellW = 96;
    public const int CellH = 128;
    static readonly uint[] hairs = [0x3A2C38, 0x5A3B2E, 0x2B2F45, 0x8A5A3A, 0xC99A5B, 0x4A3558];

    public static SKBitmap Draw()
    {
        // 16 x 96 by 4 x 128 gives 1536 x 512 pixels. The caller receives the bitmap and owns it.
        var sheet = new SKBitmap(new SKImageInfo(Kinds * CellW, CellH * 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var c = new SKCanvas(sheet);
        c.Clear(SKColors.Transparent);
        for (int i = 0; i < Kinds; i++)
        for (int pose = 0; pose < 4; pose++)
        {
            // Save and Restore bracket each cell because shifts and clips add up; without them the
            // second cell would be clipped to nothing.
            c.Save();
            c.Translate(i * CellW, pose * CellH);
            // The gap below keeps a body from bleeding into the next row when it is seen from afar.
            c.ClipRect(new(1, 1, CellW - 1, CellH - 10));
            if (pose < 2)
                Person(c, i, pose == 1);
            else
                Megaphone(c, pose == 3);
            c.Restore();
        }
        return sheet;
    }

    /// <summary>
    /// The narrow end sits at the left hand of Person, near (22, 44) raised and (38, 112) lowered.
    /// If the arms move, these paths must follow.
    /// </summary>
    static void Megaphone(SKCanvas c, bool isRaised)
    {
        Strokes.Fill(c, 0xF0F0F0, isRaised ? "M19 50 L6 14 L30 10 L26 49Z" : "M36 114 L22 84 L44 78 L43 112Z");
        Strokes.Line(c, 0xB0B0B0, 4, isRaised ? "M7 14 L29 10" : "M23 84 L43 78");
    }

    static void Person(SKCanvas c, int kind, bool isRaised)
    {
        // Different divisors mix the features, so the kinds don't repeat. Kind 13 has the lighter
        // skin, the second hair colour, short hair, the darker shirt and, as 13 % 5 = 3, a light
        // stick.
        uint skin = kind % 3 == 0 ? 0xF2BF9Au : 0xFFDCC0u;
        uint hair = hairs[kind % hairs.Length];
        uint line = 0x4B3A62;
        bool isGirl = kind % 2 == 0;
        uint shirt = kind % 4 == 3 ? 0xE8E8E8u : 0xC8C8C8u;
        string body = "M28 128 L30 92 Q31 80 48 79 Q65 80 66 92 L68 128Z";
        string arms = isRaised ? "M33 88 Q20 66 22 44 M63 88 Q76 66 74 44" : "M32 90 Q24 106 38 112 M64 90 Q72 106 58 112";
        if (kind % 5 == 1 && isRaised) // a scarf held high
        {
            Strokes.Line(c, line, 17, "M16 36 Q48 50 80 36");
            Strokes.Line(c, 0xFAFAFA, 12, "M16 36 Q48 50 80 36");
            Strokes.Line(c, 0xA0A0A0, 12, "M30 40 Q48 46 66 40");
        }
        // Dark outlines come first and the colours cover their middle: an arm of 10 on a line of
        // 16 keeps a rim of 3 on each side. The order of the calls is the order of the layers, so
        // long hair falls behind the shirt and the fringe lies over the face.
        Strokes.Line(c, line, 16, arms);
        Strokes.Line(c, line, 5, body);
        if (isGirl)
            Strokes.Fill(c, line, "M24 50 Q24 22 48 21 Q72 22 72 50 L75 84 L21 84Z");
        if (isGirl)
            Strokes.Fill(c, hair, "M27 50 Q27 25 48 24 Q69 25 69 50 L71 81 L25 81Z");
        Strokes.Fill(c, shirt, body);
        Strokes.Fill(c, 0x9A9A9A, "M56 80 Q65 82 66 92 L68 128 L56 128Z");
        Strokes.Line(c, skin, 10, arms);
        Strokes.Line(c, shirt, 12, isRaised ? "M33 88 Q28 80 25 70 M63 88 Q68 80 71 70" : "M32 90 Q28 97 29 101 M64 90 Q68 97 67 101");
        Strokes.Fill(c, line, "M29 50 Q29 28 48 28 Q67 28 67 50 Q66 74 48 78 Q30 74 29 50Z");
        Strokes.Fill(c, skin, "M32 50 Q32 31 48 31 Q64 31 64 50 Q63 71 48 75 Q33 71 32 50Z");
        Strokes.Fill(c, hair, "M29 54 Q25 24 48 23 Q71 24 67 54 Q64 42 58 40 Q52 47 40 42 Q33 45 29 54Z");
        // Raised arms go with eyes closed in a smile and an open mouth, the resting pose with two
        // short strokes.
        Strokes.Line(c, line, 3.4f, isRaised ? "M38 56 q3.5 -4 7 0 M52 56 q3.5 -4 7 0" : "M41 54 v4 M55 54 v4");
        Strokes.Fill(c, 0xC2505A, isRaised ? "M42 63 h12 q-1 8 -6 8 q-5 0 -6 -8z" : "M45 65 q3 3 6 0 q-3 1 -6 0z");
        if (kind % 5 == 3) // a light stick
        {
            string stick = isRaised ? "M74 44 L82 14" : "M60 110 L74 88";
            Strokes.Line(c, 0xFFFFFF, 9, stick);
            Strokes.Line(c, 0xCCCCCC, 5, stick);
        }
        if (kind % 5 == 4) // a small flag
        {
            string pole = isRaised ? "M74 46 L80 6" : "M60 110 L66 66";
            Strokes.Line(c, line, 3, pole);
            Strokes.Fill(c, 0xD8D8D8, isRaised ? "M80 6 Q68 12 56 6 L54 24 Q66 30 77 24Z" : "M66 66 Q76 72 88 67 L86 84 Q74 89 64 83Z");
        }
    }
}
