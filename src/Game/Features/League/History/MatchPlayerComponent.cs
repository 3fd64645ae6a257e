/*
 * Fills a history row for a league match and adds the opponent's rank, power and grade. OpponentOf
 * turns the flat history record into the form that the base row and the opponent's dialog take.
 * Bench players are known by id alone, so their other fields keep their defaults.
 */
using QV.Match.Lobby;

namespace QV.MatchHistory;

/// <summary>A past league match.</summary>
public sealed class MatchPlayerComponent : HistoryRowBase<BattleHistoryListVO>
{
    readonly Label rank = Line("Rank", "", Face.Number, Tone.Deep);
    readonly Label power = Line("Power", "", Face.Number, Tone.Deep);
    readonly GradeMark grade = new();

    /// <summary>The opponent as he was in that match.</summary>
    public static LeagueTargetVO OpponentOf(BattleHistoryListVO match) =>
        new()
        {
            user_name = match.user_name,
            user_rank = match.user_rank,
            captain_card_id = match.captain_card_id,
            power = match.power,
            power_offense = match.power_offense,
            power_defense = match.power_defense,
            power_physical = match.power_physical,
            power_mental = match.power_mental,
            target_grade = match.target_grade,
            starting_cards = match.starting_cards,
            bench_cards = [.. match.bench_card_ids.Select(static id => new LeagueCardInfoVO { card_id = id })],
        };

    protected override SceneObject Build() =>
        RowWith(Figure(Text("MATCH_USER_RANK"), rank, 0, 150), Figure(Text("MATCH_USER_OVERALL"), power, 162, 300), grade.At(Left, 1164));

    protected override void Show(BattleHistoryListVO row)
    {
        // The shared part reads the converted opponent, while rank, power and grade below come
        // straight from the record.
        ShowMatch(OpponentOf(row), row.user_score, row.target_score, row.battle_date);
        rank.Text = $"{row.user_rank}";
        // D9 fills up to nine digits: 123456 is written as 000123456, with PaleZeros passed for
        // the leading zeros.
        power.SetDigitalText(row.power, "D9", LobbyKit.PaleZeros);
        grade.Show(row.target_grade);
    }
}
