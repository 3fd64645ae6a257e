/*
 * Turns lines of text into patches. Read starts a patch at each bracketed header, and the lines
 * below it go to that newest patch, as a tune or as a layer that ReadLayer builds. A tune or layer
 * before the first header therefore throws, as there is no patch to take it.
 */
namespace Art.Sound;

/// <summary>A named list of layers and tunes, as drums.txt and effects.txt hold them.</summary>
/// <param name="Level">How much louder than other effects it is, in decibels.</param>
public sealed record Patch(string Name, float Place, float Level, List<Layer> Layers, List<string> Tunes)
{
    /// <summary>
    /// The end of the layer that finishes last. Max throws if there are no layers.
    /// </summary>
    public float Seconds => Layers.Max(layer => layer.Seconds);

    public static List<Patch> Read(IEnumerable<string> lines)
    {
        var patches = new List<Patch>();
        foreach (string line in lines.Where(static line => line.Length > 0 && line[0] != ';'))
        {
            var words = line.Trim('[', ']').Split(' ');
            if (line[0] == '[')
                patches.Add(new(words[0], float.Parse(words[1]), words.Length > 2 ? float.Parse(words[2]) : 0, [], []));
            else if (words[0] == "play")
                patches[^1].Tunes.Add(line[5..]);
            else
                patches[^1].Layers.Add(ReadLayer(words));
        }
        return patches;
    }

    static Layer ReadLayer(string[] words)
    {
        // "200>50>0.1" starts at 200 Hz and slides to 50 with a Slide of 0.1. "200" alone gets 200
        // as its target too, since To is otherwise 0 and the pitch would sink.
        var path = Numbers(words[1]);
        var layer = new Layer
        {
            Noise = words[0] == "noise" ? 1 : 0,
            From = path[0],
            To = path.Length > 1 ? path[1] : path[0],
            Slide = path.Length > 2 ? path[2] : 0.03f,
        };
        // Words and values alternate, so a doubled space, which Split turns into an empty word,
        // ends in an exception.
        for (int i = 2; i < words.Length; i += 2)
        {
            var x = Numbers(words[i + 1]);
            layer = words[i] switch
            {
                "at" => layer with { At = x[0] },
                "gain" => layer with { Gain = x[0] },
                "attack" => layer with { Attack = x[0] },
                "hold" => layer with { Hold = x[0] },
                "fall" => layer with { Fall = x[0] },
                "q" => layer with { Q = x[0] },
                "bend" => layer with { Bend = x[0], BendRatio = x[1], BendFall = x[2] },
                "tremble" => layer with { Tremble = x[0], Depth = x[1] },
                _ => throw new FormatException($"Unknown word '{words[i]}' in '{string.Join(' ', words)}'"),
            };
        }
        return layer;
    }

    static float[] Numbers(string text) => [.. text.Split('>', '/').Select(float.Parse)];
}
