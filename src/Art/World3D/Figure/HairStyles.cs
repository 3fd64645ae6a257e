namespace Art.World3D;

/// <summary>
/// Cap is the thickness of the smooth cap, Line its lower edge at the sides, Tips how far the second colour comes up,
/// Shade the height down to which the fringe darkens the brow (0: bare forehead).
/// </summary>
public record HairStyle(float Cap, float Line, float Tips, float Shade, bool Shaved, List<Tufts> Rows);

public static class HairStyles
{
    static readonly Dictionary<string, HairStyle> All = Read();

    public static HairStyle Get(string name) =>
        All.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"Figures in 3D have no hair called '{name}'");

    static Dictionary<string, HairStyle> Read()
    {
        var styles = new Dictionary<string, HairStyle>();
        foreach (var (title, rows) in WorldText.Read("hair3d"))
        {
            var words = WorldText.Words(title);
            float[] n = Numbers(words[1..], 4);
            var style = new HairStyle(n[0], n[1], n[2], n[3], words.Contains("shaved"), [.. rows.Select(Row)]);
            foreach (string name in words[0].Split(','))
                styles.Add(name, style);
        }
        return styles;
    }

    static Tufts Row(string[] words)
    {
        float[] n = Numbers(words, 11);
        var bone = words.Length > 11 && Enum.TryParse(words[11], out Bone sways) ? sways : Bone.Head;
        return new(n[0], n[1], n[2], (int)n[3], n[4], n[5], n[6], n[7], n[8], n[9], n[10], bone, words.Contains("streak"));
    }

    static float[] Numbers(string[] words, int count) => [.. words.Take(count).Select(WorldText.Number)];
}
