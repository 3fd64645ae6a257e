/*
 * Gathers the numbers of one card in a record, so that the details can show an own card, another
 * player's card or a bare table row in the same way. Four factories fill it, one for each source.
 * Three of them pass the statuses through WithBonus, which applies the event skill when asked to,
 * while AtMost adds the raise of the board instead. The maximum values and the trust are not
 * stored but worked out from the card's row on each read.
 */
using QV.Temporary;

namespace QV.PlayerCardDetails;

/// <summary>The numbers that the details show of a card, wherever it comes from.</summary>
/// <param name="Position">Decides the emblem beside the level.</param>
public sealed record CardFigures(
    CardMaster Card,
    int ImageType,
    int Position,
    int Level,
    int LimitBreaks,
    Statuses Statuses,
    int Reliability,
    int GrowRate
)
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    public int MaxLevel => CardMaster.GetMaxCardLevel(Card.Rarity, LimitBreaks);

    public int MaxLimitBreaks => CardMaster.GetMaxCardLimitBreak(Card.Rarity);

    /// <summary>
    /// The cast cuts the fraction, so a trust of 99.9 reads 99 and 100 appears only when it is
    /// reached.
    /// </summary>
    public int TrustPercent => (int)CardRules.Trust(Reliability, Card.ReliabilityMax);

    /// <summary>
    /// The share for the gauge: 30 of 120 gives 0.25. Without the cast to float the whole-number
    /// division would give 0, and a card with no maximum gets 0 instead of a division by zero.
    /// </summary>
    public float TrustPart => Card.ReliabilityMax > 0 ? (float)Reliability / Card.ReliabilityMax : 0;

    /// <param name="isEventDoubles">The statuses include the card's skill in the two-on-two event.</param>
    public static CardFigures OfOwn(CardMaster row, UCardDO card, bool isEventDoubles) =>
        new(
            row,
            card.ImageType,
            card.MstChara?.Position ?? 0,
            card.CardLevel,
            card.LimitBreakCount,
            WithBonus(
                row,
                new(card.TotalStatusOffense, card.TotalStatusDefense, card.TotalStatusPhysical, card.TotalStatusMental),
                card.LimitBreakCount,
                isEventDoubles,
                rounding: 0
            ),
            card.CardReliability,
            card.CardGrowRate
        );

    /// <summary>
    /// The position comes from the card's row here, whereas OfOwn takes it from the character of
    /// the player's card.
    /// </summary>
    public static CardFigures OfOtherPlayer(CardMaster row, LeagueCardInfoVO card, bool isEventDoubles) =>
        new(
            row,
            card.image_type,
            row.CardAttribute,
            card.card_level,
            card.limit_break_count,
            WithBonus(
                row,
                new(card.status_offense, card.status_defense, card.status_physical, card.status_mental),
                card.limit_break_count,
                isEventDoubles,
                rounding: 0.5f
            ),
            card.card_reliability,
            card.card_grow_rate
        );

    /// <summary>The card fully grown, its whole board included.</summary>
    public static CardFigures AtMost(CardMaster row) =>
        new(
            row,
            0,
            row.CardAttribute,
            LimitsOf(row).Select(static limit => limit.LevelMax).DefaultIfEmpty().Max(),
            CardMaster.GetMaxCardLimitBreak(row.Rarity),
            new Statuses(row.StatusOffenseMax, row.StatusDefenseMax, row.StatusPhysicalMax, row.StatusMentalMax) + Tables.BoardRaise(row),
            row.ReliabilityMax,
            100
        );

    /// <summary>The card as the player would receive it.</summary>
    public static CardFigures AtLeast(CardMaster row, bool isEventDoubles) =>
        new(
            row,
            0,
            row.CardAttribute,
            Tables.CardLevelMasterTable.Rows.Select(static level => level.Id).DefaultIfEmpty().Min(),
            LimitsOf(row).Select(static limit => limit.LimitBreakCount).DefaultIfEmpty().Min(),
            WithBonus(
                row,
                new(row.StatusOffenseMin, row.StatusDefenseMin, row.StatusPhysicalMin, row.StatusMentalMin),
                0,
                isEventDoubles,
                rounding: 0.5f
            ),
            0,
            0
        );

    /// <summary>
    /// May be empty when the table has no row for the rarity. The callers therefore use
    /// DefaultIfEmpty, which makes Max and Min return 0 instead of throwing.
    /// </summary>
    static IEnumerable<CardLevelLimitMaster> LimitsOf(CardMaster row) =>
        Tables.CardLevelLimitMasterTable.Rows.Where(limit => limit.Rarity == row.Rarity);

    /// <param name="rounding">Added before the fraction is cut: own cards are rounded down, others to the nearest.</param>
    static Statuses WithBonus(CardMaster row, Statuses plain, int limitBreaks, bool isEventDoubles, float rounding)
    {
        // Outside the event the statuses stay as they are, and rounding plays no part.
        if (!isEventDoubles)
            return plain;
        // The event id is read from shared state and not passed in, so the same card can give
        // other figures once that id changes.
        var raised = QVConstants.EventDoubles.ApplyBonusSkill(
            row.Id,
            new(plain.Offense, plain.Defense, plain.Physical, plain.Mental),
            limitBreaks,
            TemporaryVariable.EventDoubles.EventId
        );
        // The cast cuts towards zero. A raised value of 120.6 becomes 120 with a rounding of 0,
        // and 121 with 0.5, since 121.1 is cut.
        return new(
            (int)(raised.Offense + rounding),
            (int)(raised.Defense + rounding),
            (int)(raised.Physical + rounding),
            (int)(raised.Mental + rounding)
        );
    }
}
