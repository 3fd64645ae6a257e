/*
 * Shows one team's part of the score board. The side is fixed at construction and decides the
 * colors and the mirroring in Build, while Show fills in name and crest and Goals rewrites the
 * number. Point works on the same goals label that Goals writes to.
 */
using QV.Match.Team;

namespace QV.Match;

/// <summary>One team on the score board: crest, name and goals, the goals towards the middle.</summary>
sealed class ScoreSideView : SceneView
{
    readonly bool isUserSide;
    readonly Image crest = Image("Crest");
    readonly Label team = Written("Team", Face.Number, Tone.Paper, TextAlign.Center);
    readonly Label goals = Label("Goals", "0", Face.Score, align: TextAlign.Center);

    public ScoreSideView(bool isUserSide)
    {
        this.isUserSide = isUserSide;
        // Made in the constructor because a property initializer can't refer to the goals field of
        // the same instance.
        Point = new(goals);
    }

    public MatchUserPointPerformer Point { get; }

    public int Goals
    {
        set => goals.Text = $"{value}";
    }

    public void Show(IMatchTeam shown)
    {
        team.ShowName(shown.DeckName);
        crest.Sprite = shown.Crest();
    }

    protected override SceneObject Build()
    {
        var side = SideLook.Of(isUserSide);
        // The badge and name lie at the outer edge and the goals at the inner one, so the two
        // boards mirror each other. The widths 108 + 180 + 126 fill the 414 exactly.
        var (outer, inner) = isUserSide ? (Left, Right) : (Right, Left);
        crest.IsEmptyHidden = true;
        return Sized(
            isUserSide ? "UserScore" : "RivalScore",
            new(414, 99),
            Image("Plate", side.Plate).At(Fill),
            Group(
                    "Badge",
                    Image("Rim", Parts.Plate).At(Fill),
                    Image("Field", Parts.Plate, side.Deep).At(Fill, 6, 5),
                    crest.At(Center, 0, 0, 60, 60)
                )
                .At(outer, 0, 0, 108, 99),
            team.At(outer, 108, 0, 180, 66),
            Group("Box", Image("Paper", Parts.Plate).At(Fill), goals.At(Fill, -30, -30), Point).At(inner, 0, 0, 126, 99)
        );
    }
}
