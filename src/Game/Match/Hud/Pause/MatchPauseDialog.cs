/*
 * Shows the standing of a match in a dialog and keeps the history of its goals. SetCharacterIcons
 * must come first, as it creates the history that both Create methods add to and fills the two
 * team views. Scores, names and totals are written straight into their labels and may change at
 * any time, while the list of goals is filled only when Show opens the menu. The taps on the two
 * extra buttons are only passed on; acting on them is left to the listeners.
 */
using QV.Card;
using QV.Match.Lottery;
using QV.Temporary;
using R3;
using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>The menu of a match: score, both teams and the goals so far, with the ways to a clear view and out of the match.</summary>
public sealed class MatchPauseDialog() : FrameDialog("MatchPauseDialog", DialogSize.Large, buttons: 1)
{
    const string ZeroColor = "#FFFFFF";

    readonly TeamView user = new(isUserSide: true);
    readonly TeamView rival = new(isUserSide: false);
    readonly Label score = Line("Score", "", Face.Score, align: TextAlign.Center);
    readonly TextPlate cheerBuff = Tag("CheerBuff", "", Tone.Coral);
    /// <summary>
    /// The flag beside each row is true for the first, third and fifth row and so on, which lets
    /// neighbouring rows differ.
    /// </summary>
    readonly ListView<(ScoreHistoryRow, bool)> rows = List(
        "History",
        static () => new ScoreHistoryElement(),
        ScoreHistoryElement.Size,
        spacing: 6,
        whenEmpty: Text("MATCH_PAUSE_MENU_NO_GOAL")
    );
    readonly QVButton fullScreenButton = Button("FullScreen", Text("MATCH_PAUSE_MENU_DIALOG_BUTTON_FULL_SCREEN"), "eye");
    readonly QVButton matchCancelButton = Button("MatchCancel", Text("MATCH_PAUSE_MENU_DIALOG_BUTTON_MATCH_CANCEL"), "flag");
    /// <summary>
    /// Null until SetCharacterIcons has run. Reading copes with that and gives no rows; adding
    /// goals does not.
    /// </summary>
    ScoreHistory? history;

    sealed class TeamView(bool isUserSide) : SceneView
    {
        const float Pitch = 95;
        public readonly Label TeamName = Written("Name", Face.Number, Tone.Paper, TextAlign.Center);
        public readonly Label TotalPower = Line("Power", "", Face.Number, align: TextAlign.Right);
        /// <summary>
        /// The group takes no hits, so the card icons in it are there to be looked at and do not
        /// react to taps.
        /// </summary>
        readonly SceneObject icons = Group("Icons").With(new CanvasGroup { TakesHits = false });

        protected override SceneObject Build() =>
            Group(
                isUserSide ? "User" : "Rival",
                Ground("Plate", SideLook.Of(isUserSide).Plate, Color.White, TeamName.At(Fill, 30)).At(Top, 0, 0, 510, 57),
                icons.At(Top, 0, 72, 510, 120),
                Ground(
                        "Total",
                        Parts.Plate,
                        Tone.Line,
                        Label("Caption", Text("MATCH_SCORE_TOTAL_POWER"), Face.Small).At(Left, 27),
                        TotalPower.At(Left, 117, 0, 216, 48)
                    )
                    .At(Top, 0, 204, 510, 48)
            );

        /// <summary>
        /// Adds icons without removing earlier ones, so a second call would lay a second row over
        /// the first. The check in SetCharacterIcons keeps it to one call for each team.
        /// </summary>
        public void Show(IReadOnlyList<BasePlayerData> members)
        {
            foreach (var (i, member) in members.Index())
            {
                var icon = new CardImageSmallBeforeMatchController();
                // Centres the row for any number of members: five stand at -190, -95, 0, 95 and
                // 190, two at -47.5 and 47.5. The division must be by 2f, since whole numbers
                // would push an even row off the middle.
                icons.AddChild(icon.At(Center, (i - (members.Count - 1) / 2f) * Pitch, 0, 84, 120));
                // The user's icon needs just the card's id, while for the rival the level and the
                // awakening come from the match's own data.
                if (isUserSide)
                    icon.Init(member.CardId);
                else
                    icon.InitWithLevel(member.CardId, member.CardLevel, member.IsAwake);
                icon.ShowCaptainMark(member.IsCaptain);
            }
        }
    }

    public IReadOnlyList<ScoreHistoryRow> History => history?.Rows ?? [];

    public Observable<Unit> OnMatchCancelAsObservable() => matchCancelButton.Taps;

    public Observable<Unit> OnFullScreenAsObservable() => fullScreenButton.Taps;

    protected override IReadOnlyList<INode> Content() =>
        [
            user.At(TopLeft, 12, 0, 510, 252),
            rival.At(TopRight, 12, 0, 510, 252),
            Label("Heading", Text("MTACH_PAUSE_MENU_DIALOG_TITLE_SCORE"), Face.Lead, Tone.Muted, TextAlign.Center).At(Top, 0, 24, 360, 48),
            score.At(Top, 0, 66, 390, 138),
            cheerBuff.At(TopLeft, 357, 210),
            rows.At(Fill).Below(276),
            matchCancelButton.At(BottomLeft, 12, -120, 348, 84),
            fullScreenButton.At(BottomRight, 12, -120, 348, 84),
        ];

    public void Show(Action onClose)
    {
        Show(Text("MATCH_PAUSE_MENU_DIALOG_TITLE"), "", [Text("MATCH_PAUSE_MENU_DIALOG_BUTTON_CLOSE")], onClose);
        // The rows are copied on opening, so goals that are added while the menu is open appear
        // the next time it is shown.
        rows.Show([.. (history?.Rows ?? []).Select(static (row, i) => (row, i % 2 == 0))]);
    }

    /// <summary>Takes the open menu out of sight, or brings it back.</summary>
    public void SetActive(bool isActive) => Conceal(!isActive);

    public void SetMatchScore(int userScore, int rivalScore) => score.Text = $"{userScore} {Text("MATCH_SCORE_HYPHEN")} {rivalScore}";

    public void SetTeamName(string userTeamName, string rivalTeamName)
    {
        user.TeamName.Text = userTeamName;
        rival.TeamName.Text = rivalTeamName;
    }

    /// <summary>Only the first call has an effect. It must come before any history.</summary>
    public void SetCharacterIcons(IReadOnlyList<BasePlayerData> userMembers, IReadOnlyList<BasePlayerData> rivalMembers)
    {
        // The history doubles as the mark that the icons are set. Going on here would also throw
        // away the goals recorded so far.
        if (history != null)
            return;
        history = new(userMembers, rivalMembers, TemporaryVariable.Match.MatchType == MatchType.EVENT_DOUBLES);
        user.Show(userMembers);
        rival.Show(rivalMembers);
    }

    /// <param name="buff">The level of the cheer's buff; 0 for none.</param>
    public void SetTotalPower(int userTotal, int rivalTotal, int buff)
    {
        // D8 fills up with zeros to eight digits, so 54321 becomes 00054321.
        user.TotalPower.SetDigitalText(userTotal, "D8", ZeroColor);
        rival.TotalPower.SetDigitalText(rivalTotal, "D8", ZeroColor);
        cheerBuff.Object.IsActive = buff != 0;
        // Shows only what the buff adds, not the new total: if 10000 is raised to 11000, the tag
        // reads +1000. The text is also set at level 0, where the line above has hidden the tag.
        cheerBuff.Text = $"+{ScoreHistory.Buffed(userTotal, DatabaseManager.Instance.BuffPercent(buff)) - userTotal}";
    }

    /// <param name="isFirstHalf">The goals fell before the cheer.</param>
    public void CreateHalfScoreHistory(IEnumerable<LotteryResultData> goalResultData, bool isFirstHalf, int buff) =>
        history!.AddGoals(goalResultData, isFirstHalf, DatabaseManager.Instance.BuffPercent(buff));

    /// <param name="techniqueName">Without it, that of the character's first technique.</param>
    public void CreateSpecialSkillHistory(
        int userGoalCount,
        int rivalGoalCount,
        int activateCharacterId,
        int shootCharacterId,
        string? techniqueName = null
    )
    {
        // The character here is the one who activates the skill, not the one who shoots. The
        // lookup matters only if no name was given; a character without techniques then gets an
        // empty name.
        var known = DatabaseManager.Instance.TechniqueSpecialMasterTable.FindByCharacterId(activateCharacterId);
        techniqueName ??= known is [var first, ..] ? first.Name : "";
        // Relies on SetCharacterIcons having been called; without a history this throws.
        history!.AddSpecialSkill(userGoalCount, rivalGoalCount, activateCharacterId, shootCharacterId, techniqueName);
    }
}
