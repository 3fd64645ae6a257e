using Performances;

namespace QV.MatchResult;

/// <summary>The reliability of one card on both sides of the match.</summary>
public sealed record CardReliabilityData(CardMaster Card, int PrevValue, int NowValue)
{
    public int GetValue => NowValue - PrevValue;
    public bool ReachedMax => PrevValue < Card.ReliabilityMax && Card.ReliabilityMax <= NowValue;
    public GaugeStep Step => GaugeStep.Of(PrevValue, NowValue, 0, Card.ReliabilityMax);
}

public static class MatchResultCardModel
{
    /// <summary>In the order of the cards. One that <paramref name="before"/> lacks has gained nothing.</summary>
    public static IReadOnlyList<CardReliabilityData> GetReliabilityData(
        IEnumerable<CardMaster> cardList,
        PlayerStanding before,
        PlayerStanding after
    ) =>
        [
            .. from card in cardList
            let now = after.Reliability.GetValueOrDefault(card.Id)
            select new CardReliabilityData(card, before.Reliability.GetValueOrDefault(card.Id, now), now),
        ];
}
