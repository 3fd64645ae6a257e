/*
 * Compares the player's deck and assist with one opponent in two equal columns. Tell fills both
 * columns and the opponent's grade, then opens the dialog and returns the task of its answer. The
 * rates come from SuccessRates; SetMatchUserInfo arranges them as four rows, and each Column
 * writes its side of them by index. The order of those rows and of Column.Rates must therefore
 * stay the same.
 */
using QV.Card;
using QV.Common;
using QV.Match.Lobby;
using static QV.Match.Lobby.LobbyKit;

namespace QV.MatchBattleSelect;

/// <summary>Sets the chances of the player's team beside those of an opponent.</summary>
public sealed class MatchUserInfoDialog() : FrameDialog(nameof(MatchUserInfoDialog), DialogSize.Large, buttons: 1, Kind.Plain)
{
    readonly Column user = new("USER_INFO_DIALOG_YOU", Tone.Deep),
        rival = new("USER_INFO_DIALOG_RIVAL", Tone.Coral);
    readonly GradeMark grade = new();

    protected override float? ContentHeight => 558;

    protected override IReadOnlyList<INode> Content() => [user.At(TopLeft, w: 702), rival.At(TopRight, w: 702), grade.At(TopRight, 6)];

    public Task Tell(LeagueTargetVO target, UDeckDO deck, AssistResponseVO assist, CancellationToken token)
    {
        SetMatchUserInfo(target, deck, assist);
        return Ask(Text("USER_INFO_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }

    void SetMatchUserInfo(LeagueTargetVO target, UDeckDO deck, AssistResponseVO assist)
    {
        // Cards that are not found are dropped here, so the list of single starters can be shorter
        // than the deck. CalcParameter still gets the full id lists.
        var starters = deck.StartingMemberCardIdList.Select(CardMaster.GetUserCardDO).OfType<UCardDO>();
        var rates = new SuccessRates(
            DeckUtility.CalcParameter(deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList),
            [.. starters.Select(static card => (card.StatusOffense, card.StatusDefense))],
            assist.captain_card_info,
            target
        );
        // A side's chance to cut is what the other side's shot leaves of 100. With shots of 62.4
        // for the player and 48.7 for the rival, the cuts are 51 and 38. This row is rounded
        // before it is compared, the others are compared unrounded: shots of 48.6 and 49.2 both
        // read 49%, yet the rival gets the mark.
        var shoot = rates.ShootSuccessRate;
        (float User, float Rival)[] rows =
        [
            shoot,
            (MathF.Round(100 - shoot.Rival), MathF.Round(100 - shoot.User)),
            rates.SaveSuccessRate,
            rates.TensionFluctuationRate,
        ];
        // A tie counts for the opponent.
        user.ShowRates(rows.Select(static row => (row.User, row.User > row.Rival)));
        // The exact opposite of the player's condition, so that a tie marks the rival as higher
        // and the player as lower.
        rival.ShowRates(rows.Select(static row => (row.Rival, row.User <= row.Rival)));

        // May be null, for a captain's card that is not found; the card, its level and the skill
        // below then get 0.
        var captain = CardMaster.GetUserCardDO(deck.CaptainCardId);
        user.ShowTeam(ProxyBase.User?.Name ?? "", ProxyBase.User?.Rank ?? 0, rates.UserPower);
        user.Captain.InitWithLevel(captain?.CardId ?? 0, captain?.CardLevel ?? 0, 0);
        user.Skill.InitUserData(QVConstants.App.Skill.SkillType.CAPTAIN, captain?.CardId ?? 0);

        // An opponent without a captain is shown with zeros as well. Unlike the player's own card,
        // this one brings its image type along.
        var other = target.CaptainCard;
        rival.ShowTeam(target.user_name, target.user_rank, target.power);
        rival.Captain.InitWithLevel(other?.card_id ?? 0, other?.card_level ?? 0, other?.image_type ?? 0);
        rival.Skill.ShowCaptainSkill(other);
        grade.Show(target.target_grade);
    }

    sealed class Column(string titleKey, Color color) : SceneView
    {
        /// <summary>
        /// Each key names its row and completes a text key, as in
        /// USER_INFO_DIALOG_SHOT_SUCCESS_RATE. The tension must stay last, since ShowRates treats
        /// the last row as the one that is no percentage.
        /// </summary>
        static readonly string[] Rates = ["SHOT_SUCCESS_RATE", "CUT_SUCCESS_RATE", "SAVE_SUCCESS_RATE", "TENSION_VARIABLE"];

        public readonly CardImageSmallController Captain = new();
        public readonly SkillDataView Skill = new();
        readonly Label userName = NameLine("Name", Face.Lead),
            figures = Line("Figures", "", Face.Tag, Tone.Muted);
        readonly Label[] values = [.. Rates.Select(static _ => Line("Value", "", Face.Number, align: TextAlign.Right))];
        readonly CompareMark[] marks = [.. Rates.Select(static _ => new CompareMark())];

        /// <summary>
        /// The rows start 60 apart from 165, so the fourth ends at 399. The skill follows from 411
        /// to 543, within the dialog's content height of 558. A fifth rate would run into it.
        /// </summary>
        protected override SceneObject Build() =>
            Group(
                titleKey,
                [
                    Captain.At(TopLeft, 6, 0, 105, 150),
                    Tag("Side", Text(titleKey), color).At(TopLeft, 132, 6),
                    userName.At(TopLeft, 132, 51, 360, 48),
                    figures.At(TopLeft, 132, 105, 360, 36),
                    .. Rates.Select(
                        (key, i) =>
                            Well(
                                    key,
                                    Line("Title", Text($"USER_INFO_DIALOG_{key}"), Face.Small).At(Left, 24, 0, 270, 36),
                                    values[i].At(Right, 84, 0, 180, 48),
                                    marks[i].At(Right, 24)
                                )
                                .At(Top, 0, 165 + i * 60, h: 54)
                    ),
                    Skill.At(Top, 0, 411, h: 132),
                ]
            );

        public void ShowTeam(string name, int rank, int power) =>
            (userName.Text, figures.Text) = (name, $"{Text("USER_INFO_DIALOG_RANK")} {rank}　{Text("USER_INFO_DIALOG_TOTAL")} {power}");

        /// <summary>Three rates in percent, then the change of tension. Very unequal teams give rates beyond 0 and 100, which are cut off.</summary>
        public void ShowRates(IEnumerable<(float Value, bool IsHigher)> rows)
        {
            foreach (var (i, (value, isHigher)) in rows.Index())
            {
                // MathF.Round takes halves to the even number, so 62.5 becomes 62. A rate of 107.3
                // becomes 107 and is shown as 100%, while the tension is left uncut.
                int whole = (int)MathF.Round(value);
                if (i == values.Length - 1)
                    values[i].SetDigitalText(whole, "D5", PaleZeros);
                else
                    values[i].Text = $"{Math.Clamp(whole, 0, 100)}%";
                // The mark follows the values before the cut: 120 against 105 reads 100% on both
                // sides and still has a higher one. It never gets 0, unlike the marks of
                // StatusComparisonView.
                marks[i].Sign = isHigher ? 1 : -1;
            }
        }
    }
}
