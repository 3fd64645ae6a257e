/*
 * Holds the points that DorAzuvPlayer adds to its gauge: Read fills them from the league settings,
 * and BonusAt turns a combo into an extra.
 */
namespace QV.DorAzuv;

/// <summary>What each grade adds to the gauge, and how the combo raises it.</summary>
public sealed record CheerPoints(
    int Perfect = 2,
    int Good = 1,
    int Bad = -1,
    int Miss = 0,
    int BonusInterval = 10,
    int BonusMax = 100,
    float BonusUpValue = 0.5f
)
{
    /// <summary>A missing setting keeps its default.</summary>
    public static CheerPoints Read(DatabaseManager tables)
    {
        var usual = new CheerPoints();
        // The key ending in miss fills Bad, the one ending in invalid fills Miss. The base score
        // is in hundredths, so 50 becomes 0.5; a missing one stays null through the division and
        // takes the default.
        return new(
            tables.LeagueSetting("cheer_notes_judgment_value_perfect") ?? usual.Perfect,
            DorAzuvPlayer.GetGoodNoteScore(tables),
            tables.LeagueSetting("cheer_notes_judgement_value_miss") ?? usual.Bad,
            tables.LeagueSetting("cheer_notes_judgment_value_invalid") ?? usual.Miss,
            tables.LeagueSetting("cheer_combo_bonus_effect_step") ?? usual.BonusInterval,
            tables.LeagueSetting("cheer_combo_bonus_combo_max") ?? usual.BonusMax,
            tables.LeagueSetting("cheer_combo_bonus_base_score") / 100f ?? usual.BonusUpValue
        );
    }

    /// <summary>
    /// Integer division makes the bonus rise in steps: by default a combo of 25 gives 2 steps, or
    /// 1.0, and from 100 on it stays at 5. An interval of 0 means no bonus.
    /// </summary>
    public float BonusAt(int combo) => BonusInterval == 0 ? 0 : BonusUpValue * (Math.Min(combo, BonusMax) / BonusInterval);
}
