using Art.Interface;

namespace QV.UI;

/// <summary>The placeholders for pictures that are being loaded: the picture's outline in pale colours with a ball in the middle.</summary>
public static class Placeholders
{
    const string Prefix = "Placeholder/";
    static readonly Dictionary<string, string> Icons = new()
    {
        ["item"] = "star",
        ["ADV_select"] = "person",
        ["label"] = "ticket",
    };

    public static bool Is(Sprite sprite) => sprite.Name.StartsWith(Prefix, StringComparison.Ordinal);

    public static Sprite For(string name) =>
        Parts.Whole(
            Prefix + name,
            (pen, r) =>
            {
                pen.Panel(r, (Look.Colors.Mist, Look.Colors.Line), r.Width * 0.1f, 0);
                string icon = Icons.GetValueOrDefault(name, "ball");
                pen.Icon(icon, r.MidX, r.MidY, Math.Min(r.Width, r.Height) * 0.45f, Look.Colors.Paper, Look.Colors.Line);
            }
        );
}
