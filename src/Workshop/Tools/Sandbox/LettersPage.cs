/*
 * Lays out specimen sheets for the look of the interface: text faces, colours with badges, and
 * icons. Build places three panels, and each comes from a static method that reads the shared
 * tables and keeps no state on the page. Letters measures its samples and lets Flow find their
 * places, whereas Colors and Icons compute positions from an index.
 */
using Art.Interface;

namespace QV.Tools;

/// <summary>Text styles, colours, markup and all icons.</summary>
sealed class LettersPage : SceneView
{
    static readonly (string Name, Face Face, string Sample)[] Faces =
    [
        ("Score", Face.Score, "2-1"),
        ("Count", Face.Count, "116"),
        ("Hero", Face.Hero, "勝った!"),
        ("Head", Face.Head, "GREAT"),
        ("Title", Face.Title, "カード"),
        ("Talk", Face.Talk, "まだ間に合う"),
        ("Lead", Face.Lead, "大潮 岳"),
        ("Body", Face.Body, "もう一本!"),
        ("Small", Face.Small, "七割二分"),
        ("Note", Face.Note, "あと 240"),
        ("Ruby", Face.Ruby, "しおみ"),
    ];

    protected override SceneObject Build() =>
        Group(
            "Letters",
            Letters().At(TopLeft, 60, 174, 900, 492),
            Colors().At(TopLeft, 60, 720, 900, 300),
            Icons().At(TopLeft, 1008, 174, 852, 846)
        );

    static SceneObject Letters()
    {
        var panel = Panel("Letters", Band("Name", "文字").At(TopLeft, -18, -27, h: 60));
        // One Flow serves the whole panel, since it remembers where the last sample ended. Samples
        // are placed in the order of Faces, and a later short one doesn't fill a gap in an earlier
        // line.
        var flow = new Flow(48, 42, 810);
        foreach (var (name, face, sample) in Faces)
        {
            var label = Label(name, sample, face);
            var size = label.PreferredSize;
            // The minimum width of 72 leaves room for the caption under a short sample. The height
            // covers sample and caption: for small faces 60 + 27 = 87, and for faces above 55 the
            // caption starts at 102 of 135.
            var (x, y) = flow.Next(
                Math.Max(size.X, 72),
                face.Size > 55 ? 135
                    : face.Size > 29 ? 99
                    : 87
            );
            panel.AddChild(label.At(TopLeft, x, y, size.X + 12, face.Size > 55 ? 105 : 60));
            panel.AddChild(Label("Size", $"{name} {face.Size}", Face.Ruby, Tone.Muted).At(TopLeft, x, y + (face.Size > 55 ? 102 : 60)));
        }
        var spoken = Label("Spoken", "<ruby=まけ>負</ruby>けた日の海は、なぜか<color=#1E6FD9>静か</color>だろ。", Face.Talk);
        panel.AddChild(spoken.At(BottomLeft, 48, 12, 760, 66));
        return panel;
    }

    static SceneObject Colors()
    {
        var panel = Panel("Colors", Band("Name", "色としるし").At(TopLeft, -18, -27, h: 60));
        Color[] tones = [Tone.Ink, Tone.Muted, Tone.Line, Tone.Mist, Tone.Lemon, Tone.Aqua, Tone.Coral, Tone.Good, Tone.Off];
        for (int i = 0; i < tones.Length; i++)
            panel.AddChild(Image("Tone", Parts.Plate, tones[i]).At(TopLeft, 42 + i * 90, 48, 102, 57));
        // Pennants are numbered from 1, but the list index starts at 0; the rarities below follow
        // the same rule.
        for (int i = 0; i < Look.Schools.Count; i++)
            panel.AddChild(Image("Pennant", Parts.Pennant(i + 1)).At(TopLeft, 48 + i * 102, 129));
        // From the fourth badge on, 12 is added, which sets the first three apart: X is 48, 150,
        // 252, then 366.
        for (int i = 0; i < Look.Rarities.Count; i++)
            panel.AddChild(Image("Rarity", Parts.Rarity(i + 1)).At(TopLeft, 48 + i * 102 + (i > 2 ? 12 : 0), 237));
        // Tags fill two columns row by row. Index 3 gives X 576 + 135 = 711 and Y 132 + 48 = 180.
        for (int i = 0; i < Look.Positions.Count; i++)
            panel.AddChild(
                Tag("Position", Look.Positions[i].Name, Look.Positions[i].Color.ToColor()).At(TopLeft, 576 + i % 2 * 135, 132 + i / 2 * 48)
            );
        for (int i = 0; i < 3; i++)
            panel.AddChild(
                Icon(
                        "Icon",
                        i == 0 ? "ball"
                            : i == 1 ? "trophy"
                            : "ferry",
                        null,
                        Tone.Coral
                    )
                    .At(TopLeft, 576 + i * 78, 231, 54, 54)
            );
        return panel;
    }

    static SceneObject Icons()
    {
        var panel = Panel("Icons", Band("Name", $"アイコン {Art.Interface.Icon.All.Count}").At(TopLeft, -18, -27, h: 60));
        int i = 0;
        foreach (var name in Art.Interface.Icon.All.Keys)
        {
            // The remainder lets the school colours repeat when there are more icons than schools.
            var accent = Look.Schools[i % Look.Schools.Count].Main.ToColor();
            // Eight icons go in a row, so index 9 lands at X 135 and Y 138. Icon and caption share
            // the centre x + 43.5; shift both if one of the widths changes.
            float x = 36 + i % 8 * 99;
            float y = 51 + i / 8 * 87;
            panel.AddChild(Icon(name, name, null, accent).At(TopLeft, x + 21, y, 45, 45));
            var caption = Label("Caption", name, Face.Ruby, Tone.Muted);
            caption.Align = TextAlign.Center;
            panel.AddChild(caption.At(TopLeft, x - 6, y + 45, 99, 27));
            i++;
        }
        return panel;
    }

    /// <summary>Places objects side by side, and starts a new line when one is full.</summary>
    sealed class Flow(float left, float top, float width)
    {
        /// <summary>
        /// Both offsets are relative to left and top, and x already includes the gap after the last
        /// object.
        /// </summary>
        float x;
        float y;
        float height;

        public (float X, float Y) Next(float wide, float high)
        {
            // The gap after an object doesn't count towards the limit. With a width of 810, a 400
            // wide object is followed by one of up to 362 on the same line, as 448 + 362 = 810.
            if (x + wide > width)
            {
                x = 0;
                y += height;
                height = 0;
            }
            var place = (left + x, top + y);
            x += wide + 48;
            // The tallest object of the line decides how far the next line moves down.
            height = Math.Max(height, high);
            return place;
        }
    }
}
