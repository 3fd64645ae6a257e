using Art.Interface;
using QV.Card;
using QV.CutScene;
using QV.Match.Team;
using QV.Temporary;
using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>Makers of the pieces that the displays over a match share. All are placed around the middle of their parent.</summary>
public static class HudKit
{
    /// <summary>Wider than a window of 32:9, also when turned.</summary>
    public const float RibbonLength = 4000;

    public static Color Gold => Color.Parse("#FFB21E");
    public static Color Dusk => Color.Parse("#5B2A86");

    public static Face Leaning(float size) => new(size, FontWeight.Black, Leans: true);

    /// <summary>One centred line in large outlined letters.</summary>
    public static Label Headline(string name, string text, float size, Color? color = null, Color? lower = null)
    {
        var label = Shout(name, text, Leaning(size), color);
        label.Align = TextAlign.Center;
        label.Wraps = false;
        label.LowerColor = lower;
        label.Outline = Math.Clamp(size * 0.08f, 3, 12);
        return label.At(Edge.Center, 0, 0, 1800, size * 1.6f);
    }

    /// <summary>A headline whose letters are objects of their own, named by the prefix and their place.</summary>
    public static SceneObject Spelled(string prefix, string word, float size, Color color, Color lower)
    {
        Label[] letters = [.. word.Select((letter, i) => Headline($"{prefix}{i}", $"{letter}", size, color, lower))];
        float x = -letters.Sum(Advance) / 2;
        foreach (var letter in letters)
        {
            letter.At(Edge.Center, x + Advance(letter) / 2, 0, size * 1.6f, size * 1.6f);
            x += Advance(letter);
        }
        return Placement.Group(prefix, [.. letters]);

        float Advance(Label letter) => letter.PreferredWidth - size * 0.02f;
    }

    /// <summary>Shows a team's name. A line shrinks to half its size at most, so a longer name gets several.</summary>
    public static void ShowName(this Label label, string name)
    {
        label.Text = name;
        label.Wraps = label.PreferredWidth > 2 * label.Rect.Width;
    }

    /// <summary>A band across the whole window.</summary>
    public static Image Ribbon(string name, Color color, float height, float y = 0) =>
        Image(name, Parts.Bar, color).At(Edge.Center, 0, y, RibbonLength, height);

    public static T Turned<T>(this T part, float degrees)
        where T : INode
    {
        part.Object.Transform.Turn = degrees;
        return part;
    }

    /// <summary>Moves a part that is centred on its parent.</summary>
    public static T Shifted<T>(this T part, float x, float y)
        where T : INode
    {
        part.Object.Rect.AnchoredPosition = new(x, y);
        return part;
    }

    /// <summary>A burst of stars that waits for its <c>Play</c>.</summary>
    public static CanvasParticles Stars(int count, float spread, float size) =>
        Particles(
            new(SparkShape.Star, count, 1, Tone.Lemon, Color.White)
            {
                Spread = spread,
                Size = size,
                Spin = 0.5f,
            },
            drag: 3.5f
        );

    public static CanvasParticles Particles(ParticleKind kind, float drag = 0) =>
        Make("Particles", new CanvasParticles(kind) { Drag = drag, IsPlaying = false }).At(Edge.Center, 0, 0, 1, 1);

    public static void ShowMember(this CardImageSmallController card, ICutSceneMember member) =>
        card.Init(member.CardId, isUseUserCard: false, member.IsAwake);

    public static string FullName(this ICutSceneMember member) =>
        DatabaseManager.Instance.CharacterMasterTable.FindById(member.CharacterId)?.FullName ?? "";

    /// <summary>The captain, or the first member of a team that has none.</summary>
    public static BasePlayerData Leader(this IMatchTeam team) =>
        team.StartingMembers.FirstOrDefault(static member => member.IsCaptain) ?? team.StartingMembers[0];

    /// <summary>The crest of the leader's school, in white.</summary>
    public static Sprite Crest(this IMatchTeam team)
    {
        int id = DatabaseManager.Instance.CharacterMasterTable.FindById(team.Leader().CharacterId)?.SchoolId ?? 1;
        var school = Look.Schools[Math.Clamp(id, 1, Look.Schools.Count) - 1];
        return Parts.Whole(
            $"match crest {school.Id}",
            (pen, r) => pen.Crest(school, r.MidX, r.MidY, r.Height, Look.Colors.Paper, Look.Colors.Lemon)
        );
    }

    /// <summary>A two-on-two match has no second half, so its clock names none.</summary>
    static bool HasOneHalf => TemporaryVariable.Match.MatchType == MatchType.EVENT_DOUBLES;

    public static string HalfName(bool isFirstHalf) =>
        Text(
            HasOneHalf ? "MATCH_ONLY_HALF"
            : isFirstHalf ? "MATCH_FIRST_HALF"
            : "MATCH_LATTER_HALF"
        );

    public static string RemainName(bool isFirstHalf) =>
        Text(
            HasOneHalf ? "MATCH_ONLY_HALF_REMAIN"
            : isFirstHalf ? "MATCH_FIRST_HALF_REMAIN"
            : "MATCH_LATTER_HALF_REMAIN"
        );

    public static string Minutes(int minutes) => $"{minutes:D2}{Text("MATCH_TIMER_MINUTES")}";

    /// <summary>The percentage to which a cheer of this level raises the team; null without a buff.</summary>
    public static int? BuffPercent(this IMasterTables tables, int cheerBuff) =>
        tables.LeagueSetting(QVConstants.Cheer.GetCheerBuffRateKey(cheerBuff), 0) is > 0 and var percent ? percent : null;
}
