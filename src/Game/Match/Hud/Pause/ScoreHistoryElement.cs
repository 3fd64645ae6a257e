/*
 * Draws one row of the score history, with the user's half on the left and the rival's mirrored on
 * the right. Show fills the user's half by the kind of row, through InitializeTimer for a goal or
 * InitializeSpecialSkill for a technique, and then the rival's half in the same way for both. Each
 * half is a Side, which holds its card, score, heading and value. A technique finished by another
 * member also shows an arrow and a second, smaller block for the shooter's card.
 */
using static QV.Match.HudKit;
using static QV.QVConstants.Colors;

namespace QV.Match;

/// <summary>One goal in the pause menu: when, the score, and the two members who decided it.</summary>
public sealed class ScoreHistoryElement : Cell<(ScoreHistoryRow Row, bool IsWhite)>
{
    public static readonly Vector2 Size = new(1410, 108);

    readonly Image background = Image("Ground", Parts.Panel(21, 0));
    readonly Label timeText = Line("Time", "", Face.Note, Tone.Muted, TextAlign.Center);
    readonly Side user = new(isUserSide: true);
    readonly Side rival = new(isUserSide: false);
    readonly ScoreHistoryCardSmallController specialSkillCard = new();
    readonly MarkImage pass = Icon("Pass", "play", Tone.Muted);

    sealed class Side(bool isUserSide) : SceneView
    {
        public readonly ScoreHistoryCardSmallController Card = new();
        readonly Label score = Line("Score", "", Face.Hero, align: TextAlign.Center);
        readonly Label title = Line("Title", "", Face.Small);
        readonly Label value = Line("Value", "", Face.Number);
        readonly MarkImage attack = Icon("Attack", "shoe", RED, RED);
        readonly MarkImage defence = Icon("Defence", "glove", NAVY, NAVY);

        protected override SceneObject Build()
        {
            // Offsets count from the outer edge, so one layout serves both halves. Heading and
            // value both end at 468 (114 + 354 and 159 + 309), which leaves room for the arrow at
            // 474 on the user's side.
            var (outer, inner) = isUserSide ? (Left, Right) : (Right, Left);
            title.Align = value.Align = isUserSide ? TextAlign.Left : TextAlign.Right;
            return Group(
                "Side",
                Card.At(outer, 24),
                title.At(outer, 114, 24, 354, 39),
                attack.At(outer, 114, -21, 36, 36),
                defence.At(outer, 114, -21, 36, 36),
                value.At(outer, 159, -21, 309, 48),
                score.At(inner, 15, -15, 78, 78)
            );
        }

        /// <summary>
        /// The side that acted gets red figures and the shoe, the other navy figures and the glove.
        /// An empty heading hides both icons, but the score is still written.
        /// </summary>
        public void Show(int goals, bool hasActed, string heading, string detail)
        {
            score.Text = $"{goals}";
            title.Text = heading;
            value.Text = detail;
            score.Color = value.Color = hasActed ? RED : NAVY;
            // With two players a side there is no keeper to show beside the scorer: his card is the grey one.
            bool hasMember = heading != "";
            attack.Object.IsActive = hasMember && hasActed;
            defence.Object.IsActive = hasMember && !hasActed;
        }
    }

    protected override SceneObject Build() =>
        Group(
            "History",
            background.At(Fill),
            user.At(Left, 0, 0, Size.X / 2, Size.Y),
            rival.At(Right, 0, 0, Size.X / 2, Size.Y),
            pass.At(Left, 474, 0, 30, 30),
            specialSkillCard.At(Left, 513),
            timeText.At(Top, 0, 3, 210, 33),
            Line("Hyphen", Text("MATCH_SCORE_HYPHEN"), Face.Title, align: TextAlign.Center).At(Center, 0, -15, 36, 60)
        );

    protected override void Show((ScoreHistoryRow Row, bool IsWhite) entry)
    {
        var row = entry.Row;
        background.Color = entry.IsWhite ? SCORE_BG_WHITE : SCORE_BG_GRAY;
        // The cast in the other branch relies on there being only two kinds of row; a third kind
        // needs its own branch here.
        if (row is ScoreHistoryRow.Goal goal)
            InitializeTimer(goal);
        else
            InitializeSpecialSkill((ScoreHistoryRow.SpecialSkill)row);
        // A technique row is no Goal, so here the rival counts as the defender and his value is
        // labelled as defense.
        bool hasRivalScored = row is ScoreHistoryRow.Goal { IsUserSide: false };
        rival.Card.InitializeScoreCard(row.Rival.CardId, row.Rival.IsAwake, hasRivalScored, isCheerEffect: false);
        rival.Show(row.Rival.Score, hasRivalScored, CardName(row.Rival), Param(row.Rival, hasRivalScored, row.RivalCardParam));
    }

    void InitializeTimer(ScoreHistoryRow.Goal goal)
    {
        var own = goal.User;
        timeText.Text = $"{HalfName(goal.IsFirstHalf)} {Minutes(goal.ElapsedTime)}";
        // Switched off here and set again for techniques, so that nothing of an earlier entry
        // remains when the cell is shown anew.
        pass.Object.IsActive = specialSkillCard.Object.IsActive = false;
        user.Card.InitializeScoreCard(own.CardId, own.IsAwake, goal.IsUserSide, own.IsCheerBuff);
        user.Show(own.Score, goal.IsUserSide, CardName(own), Param(own, goal.IsUserSide, goal.UserCardParam));
    }

    /// <summary>
    /// The big card is the activator, while the score comes from the shooter's side of the row. The
    /// label takes the place of the time, which such a row does not carry.
    /// </summary>
    void InitializeSpecialSkill(ScoreHistoryRow.SpecialSkill skill)
    {
        var shooter = skill.User;
        var activator = skill.Activator;
        timeText.Text = Text("MATCH_SPECIAL_SKILL");
        // When the activator shot himself, his own card carries the ball; otherwise the arrow
        // leads to the shooter's card, and the ball is there.
        pass.Object.IsActive = specialSkillCard.Object.IsActive = !shooter.IsSkillShoot;
        user.Card.InitializeSpecialSkillCard(activator.CardId, activator.IsAwake, shooter.IsSkillShoot);
        user.Show(shooter.Score, hasActed: true, activator.FullName(), skill.Technique);
        if (!shooter.IsSkillShoot)
            specialSkillCard.InitializeScoreCard(shooter.CardId, shooter.IsAwake, isGoal: true, isCheerEffect: false);
    }

    /// <summary>
    /// An id without a master row gives an empty name, which Side.Show reads as nobody to show.
    /// </summary>
    static string CardName(TeamScoreInfo side) => DatabaseManager.Instance.CardMasterTable.FindById(side.CardId)?.Name ?? "";

    /// <summary>
    /// Card id 0 gives an empty text rather than a label with the value 0.
    /// </summary>
    static string Param(TeamScoreInfo side, bool isOffense, int value) =>
        side.CardId == 0 ? "" : $"{Text(isOffense ? "CARD_PARAMETER_OFFENSE_SHORT" : "CARD_PARAMETER_DEFENSE_SHORT")} {value}";
}
