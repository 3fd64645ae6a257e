/*
 * Fills a history row for an event match: the base class shows opponent and score, and this one
 * adds the points and the rate below the name.
 */
using System.Globalization;

namespace QV.MatchHistory;

/// <summary>A past match of the two-on-two event.</summary>
public sealed class MatchEventComponent : HistoryRowBase<EventHistoryDataVO>
{
    readonly Label point = Line("Point", "", Face.Number, Tone.Deep);
    readonly Label rate = Line("Rate", "", Face.Number, Tone.Deep);

    protected override SceneObject Build() =>
        RowWith(Figure(Text("MATCH_HISTORY_POINT"), point, 0, 240), Figure(Text("MATCH_HISTORY_RATE"), rate, 252, 330));

    protected override void Show(EventHistoryDataVO row)
    {
        ShowMatch(row.battle_target, row.user_score, row.target_score, row.battle_start_at);
        point.Text = row.point.ToStringThousandSeparator();
        // The sign is always written, with zero counted as positive: 12.5 gives "+ 00012.50" and
        // -3.25 gives "- 00003.25".
        rate.Text = row.rate.ToString("+ 00000.00;- 00000.00", CultureInfo.InvariantCulture);
    }
}
