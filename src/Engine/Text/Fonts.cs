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
    /// <summary>The number of the font, for glyph keys.</summary>
    public int Index { get; } = index;
    public SKTypeface Typeface { get; } = typeface;
    public SKFont Unit { get; } = new(typeface, 100) { Hinting = SKFontHinting.None, Subpixel = true };
    readonly NumberTable<(ushort Glyph, float Advance)> glyphs = new();

    /// <summary>
    /// The glyph of a character and its width as a fraction of the font size. Glyph 0 means that the font does not have the character.
    /// </summary>
    public (ushort Glyph, float Advance) Find(int code)
    {
        if (glyphs.TryGet((uint)code, out var found))
            return found;
        ushort glyph = Unit.GetGlyph(code);
        found = (glyph, glyph == 0 ? 0 : Unit.GetGlyphWidths([glyph])[0] / 100);
        return glyphs.Set((uint)code, found);
    }
}

/// <summary>
/// The fonts of the game: for each weight a preferred one, followed by fallbacks that have all Japanese characters. Font files are found by
/// fontconfig, or in the system's folders.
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

    readonly Dictionary<FontWeight, FontChain> chains = [];
    readonly Dictionary<string, FontFace> opened = [];
    Task<Installed[]>? installed;

    /// <summary>Starts to look for the installed fonts on a worker thread; otherwise the first text waits for the search.</summary>
    public Fonts LookAhead()
    {
        if (OperatingSystem.IsLinux())
            installed ??= Task.Run(List);
        return this;
    }

    /// <summary>The preferred font for a weight.</summary>
    public FontFace First(FontWeight weight) =>
        FaceAt(ChainOf(weight), 0)
        ?? throw new FontException("No Japanese font was found. On Debian: apt install fonts-mplus fonts-noto-cjk");

    public (FontFace Face, ushort Glyph, float Advance) Find(int code, FontWeight weight)
    {
        var chain = ChainOf(weight);
        for (int i = 0; FaceAt(chain, i) is { } face; i++)
            if (face.Find(code) is { Glyph: > 0 } found)
                return (face, found.Glyph, found.Advance);
        return (First(weight), 0, 1);
    }

    FontChain ChainOf(FontWeight weight)
    {
        if (!chains.TryGetValue(weight, out var chain))
            chains[weight] = chain = new(weight);
        return chain;
    }

    /// <summary>
    /// The font at a place of the chain. Fallbacks are large, so each is opened only when the fonts before it lack a character.
    /// </summary>
    FontFace? FaceAt(FontChain chain, int place)
    {
        while (chain.Faces.Count <= place && chain.Tried < Families.Length)
        {
            string family = Families[chain.Tried++];
            if (Open(family, chain.Weight) is not { } face)
                continue;
            chain.Faces.Add(face);
            // The chain may end with the first font that has the rare characters too.
            if (family != Families[0] && face.Find(Probe).Glyph != 0)
                chain.Tried = Families.Length;
        }
        return place < chain.Faces.Count ? chain.Faces[place] : null;
    }

    sealed class FontChain(FontWeight weight)
    {
        public FontWeight Weight => weight;
        public List<FontFace> Faces { get; } = [];

        /// <summary>The number of families that have been searched for.</summary>
        public int Tried { get; set; }
    }

    FontFace? Open(string family, FontWeight weight)
    {
        string? file = null;
        int index = 0;
        if (OperatingSystem.IsLinux())
        {
            LookAhead();
            if (
                installed!
                    .GetAwaiter()
                    .GetResult()
                    .Where(font => font.Families.Contains(family))
                    .MinBy(font => Math.Abs(font.Weight - Own(weight))) is
                { } nearest
            )
            {
                file = nearest.File;
                index = nearest.Index;
            }
        }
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

    /// <summary>Converts a weight to fontconfig's scale.</summary>
    static float Own(FontWeight weight) =>
        weight switch
        {
            FontWeight.Medium => 100,
            FontWeight.Bold => 200,
            FontWeight.ExtraBold => 205,
            _ => 210,
        };

    /// <summary>Asks fontconfig for all upright fonts at once, because each query starts a process.</summary>
    static Installed[] List()
    {
        try
        {
            var start = new ProcessStartInfo("fc-list") { RedirectStandardOutput = true };
            start.ArgumentList.Add("-f");
            start.ArgumentList.Add("%{family}|%{weight}|%{index}|%{file}\n");
            start.ArgumentList.Add(":slant=0:variable=False");
            using var process = Process.Start(start)!;
            var fonts = new List<Installed>();
            while (process.StandardOutput.ReadLine() is { } line)
                if (line.Split('|', 4) is [var families, var weight, var index, var file])
                    fonts.Add(new(families.Split(','), float.Parse(weight), file, int.Parse(index)));
            return [.. fonts];
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new FontException("Fonts are found with fontconfig, which is missing. On Debian: apt install fontconfig");
        }
    }

    sealed record Installed(string[] Families, float Weight, string File, int Index);
}

public sealed class FontException(string message) : Exception(message);
