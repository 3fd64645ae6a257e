using System.Diagnostics;
using SkiaSharp;

namespace Engine;

public enum FontWeight
{
    Medium = 500,
    Bold = 700,
    ExtraBold = 800,
    Black = 900,
}

/// <summary>One font of a chain, ready to measure.</summary>
public sealed class FontFace(SKTypeface typeface, int index)
{
    /// <summary>Its number, for glyph keys.</summary>
    public int Index { get; } = index;
    public SKTypeface Typeface { get; } = typeface;
    public SKFont Unit { get; } = new(typeface, 100) { Hinting = SKFontHinting.None, Subpixel = true };
    readonly Dictionary<int, (ushort Glyph, float Advance)> glyphs = [];

    /// <summary>The glyph of a character and how far it moves on, in parts of the font size. Glyph 0: it has none.</summary>
    public (ushort Glyph, float Advance) Find(int code)
    {
        if (glyphs.TryGetValue(code, out var found))
            return found;
        ushort glyph = Unit.GetGlyph(code);
        found = (glyph, glyph == 0 ? 0 : Unit.GetGlyphWidths([glyph])[0] / 100);
        return glyphs[code] = found;
    }
}

/// <summary>
/// The fonts of the game: a first choice for each weight, and behind it one that has every Japanese character. Files
/// are found through fontconfig, or in the system's folders.
/// </summary>
public sealed class Fonts
{
    /// <summary>Families in order of choice. The last ones cover all of Japanese on some system.</summary>
    static readonly string[] Families =
    [
        "M PLUS 1",
        "Noto Sans CJK JP",
        "Noto Sans JP",
        "Hiragino Sans",
        "Yu Gothic UI",
        "Yu Gothic",
        "Meiryo",
        "IPAGothic",
        "MS Gothic",
    ];
    const char Probe = '鬱';

    readonly Dictionary<FontWeight, FontFace[]> chains = [];
    readonly Dictionary<string, FontFace> opened = [];

    public FontFace[] Chain(FontWeight weight)
    {
        if (chains.TryGetValue(weight, out var chain))
            return chain;
        var faces = new List<FontFace>();
        foreach (var family in Families)
            if (Open(family, weight) is { } face)
            {
                faces.Add(face);
                // The chain may end with the first font that has the rare characters too.
                if (family != Families[0] && face.Find(Probe).Glyph != 0)
                    break;
            }
        if (faces.Count == 0)
            throw new FontException("No Japanese font was found. On Debian: apt install fonts-mplus fonts-noto-cjk");
        return chains[weight] = [.. faces];
    }

    public (FontFace Face, ushort Glyph, float Advance) Find(int code, FontWeight weight)
    {
        var chain = Chain(weight);
        foreach (var face in chain)
            if (face.Find(code) is { Glyph: > 0 } found)
                return (face, found.Glyph, found.Advance);
        return (chain[^1], 0, 1);
    }

    FontFace? Open(string family, FontWeight weight)
    {
        string? file = null;
        int index = 0;
        if (OperatingSystem.IsLinux())
            (file, index) = Ask(family, weight);
        string key = file != null ? $"{file}#{index}" : $"{family}#{weight}";
        if (opened.TryGetValue(key, out var known))
            return known;
        SKTypeface? face;
        if (file != null)
            face = SKTypeface.FromFile(file, index);
        else if (OperatingSystem.IsLinux())
            return null;
        else
        {
            face = SKFontManager.Default.MatchFamily(family, new SKFontStyle((int)weight, 5, SKFontStyleSlant.Upright));
            if (face?.FamilyName != family)
                return null;
        }
        return face == null ? null : opened[key] = new(face, opened.Count);
    }

    /// <summary>Asks fontconfig. It always answers with some font, so the family must be compared.</summary>
    static (string? File, int Index) Ask(string family, FontWeight weight)
    {
        // Fontconfig counts weights its own way.
        int own = weight switch
        {
            FontWeight.Medium => 100,
            FontWeight.Bold => 200,
            FontWeight.ExtraBold => 205,
            _ => 210,
        };
        try
        {
            var start = new ProcessStartInfo("fc-match") { RedirectStandardOutput = true };
            start.ArgumentList.Add("-f");
            start.ArgumentList.Add("%{family}|%{file}|%{index}");
            start.ArgumentList.Add($"{family}:weight={own}");
            using var process = Process.Start(start)!;
            var answer = process.StandardOutput.ReadToEnd().Split('|');
            if (answer.Length == 3 && answer[0].Split(',').Contains(family))
                return (answer[1], int.Parse(answer[2]) & 0xFFFF);
            return default;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new FontException("Fonts are found with fontconfig, which is missing. On Debian: apt install fontconfig");
        }
    }
}

public sealed class FontException(string message) : Exception(message);
