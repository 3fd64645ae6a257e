/*
 * Builds and fills the part of a history row that does not depend on the kind of match. A subclass
 * calls RowWith in its Build, passing its own nodes, and ShowMatch in its Show, then fills its own
 * labels. The opponent arrives as a LeagueTargetVO in both cases, so a row with another record
 * type has to convert it first.
 */
using QV.Card;
using QV.League;
using QV.Match.Lottery;
using static QV.Match.Lobby.LobbyKit;

namespace QV.MatchHistory;

/// <summary>What the rows of league and event matches share: opponent, outcome, score and day.</summary>
public abstract class HistoryRowBase<TRow> : Cell<TRow>
{
    readonly CardImageSmallController captainIcon = new();
    readonly Image end = Image("End", Parts.RowEnd);
    readonly Label userName = Written("Name", Face.Number);
    readonly Label outcome = Line("Outcome", "", Face.Head, align: TextAlign.Center);
    readonly Label myScore = Line("MyScore", "", Face.Hero, align: TextAlign.Right);
    readonly Label rivalScore = Line("RivalScore", "", Face.Hero);
    readonly Label day = Line("Day", "", Face.Body);
    readonly QVButton targetInfoButton = Button("TargetInfo", Text("MATCH_HISTORY_DETAIL"), "search");

    public override QVButton MainButton => targetInfoButton;

    /// <param name="own">What only one kind of row shows. Free are the line below the name, and from 1110 to 1290.</param>
    protected SceneObject RowWith(params INode[] own) =>
        Ground(
            "Match",
            Parts.Panel(24, 1),
            Tone.Paper,
            [
                end.At(Left, w: 60),
                outcome.At(Left, 60, 0, 186, 72),
                Well(
                        "Score",
                        myScore.At(Left, 12, 0, 96, 84),
                        Line("Hyphen", Text("MATCH_USER_HYPHEN"), Face.Hero, Tone.Muted, TextAlign.Center).At(Center, 0, 0, 42, 84),
                        rivalScore.At(Right, 12, 0, 96, 84)
                    )
                    .At(Left, 258, 0, 270, 96),
                Untouchable(captainIcon.At(Left, 564, 0, 88, 126)),
                userName.At(TopLeft, 678, 21, 456, 48),
                Caption("MATCH_USER_MATCH_DAY").At(Left, 1305, 21, 180, 30),
                day.At(Left, 1305, -15, 192, 42),
                targetInfoButton.At(Right, 24, 0, 210, 84),
                .. own,
            ]
        );

    /// <summary>A small caption with its value, on the line below the name.</summary>
    protected static SceneObject Figure(string title, Label value, float x, float width) =>
        Group("Figure", Line("Title", title, Face.Note, Tone.Muted).At(Left, 0, -3, 69, 30), value.At(Left, 72, 0, width - 72, 48))
            .At(BottomLeft, 678 + x, 21, width, 48);

    /// <summary>
    /// Both scores are seen from the player's side: userScore is his and is written on the left.
    /// The starting cards must not be null, since they are searched for the captain.
    /// </summary>
    protected void ShowMatch(LeagueTargetVO opponent, int userScore, int targetScore, string date)
    {
        // The search serves only to find the captain's level. If he is not among the starting
        // cards, the icon still gets his card id, with level 1.
        var captain = Array.FindLast(opponent.starting_cards, card => card.card_id == opponent.captain_card_id);
        captainIcon.InitWithLevel(opponent.captain_card_id, captain?.card_level ?? 1, 0);
        userName.Text = opponent.user_name;
        day.Text = LeagueDates.Write(date);
        // D2 fills up to two digits, so a score of 3 is written as 03.
        myScore.SetDigitalText(userScore, "D2", PaleZeros);
        rivalScore.SetDigitalText(targetScore, "D2", PaleZeros);
        // Whatever is neither WIN nor DRAW is written as a defeat, so a further value of the enum
        // would need its own case here.
        var (key, color) = LotteryResultData.GetBattleResult(userScore, targetScore) switch
        {
            BattleResult.WIN => ("MATCH_USER_WIN", QVConstants.Colors.WIN_TEXT_COLOR),
            BattleResult.DRAW => ("MATCH_USER_DRAW", QVConstants.Colors.DRAW_TEXT_COLOR),
            _ => ("MATCH_USER_LOSE", QVConstants.Colors.LOSE_TEXT_COLOR),
        };
        outcome.Text = Text(key);
        outcome.Color = color;
        // The light blue of a defeat is too pale for the sheet by itself.
        outcome.Outline = color == QVConstants.Colors.LOSE_TEXT_COLOR ? 4 : 0;
        // Set for every outcome, but it shows only after a defeat, as the width is 0 otherwise.
        outcome.OutlineColor = Tone.Ink;
        // The strip at the row's left edge repeats the colour of the outcome.
        end.Color = color;
    }
}
