using System.Globalization;
using QV.Card;

namespace QV.WaitingRoom;

public sealed class WaitingRoomCardCellData(UCardDO card) : InfinityCardListViewCellData(card)
{
    /// <summary>The place among the picked cards, from 1; 0 when not picked.</summary>
    public int SelectedIndex { get; init; }

    /// <summary>Unlike other lists, the waiting room shows the fraction of the percentage.</summary>
    public string Reliability =>
        field ??=
            (UCardDo.MstCard is { ReliabilityMax: > 0 and var most } ? UCardDo.CardReliability * 100f / most : 0).ToString(
                "G7",
                CultureInfo.InvariantCulture
            ) + "%";
}

public sealed class WaitingRoomCardInfinityCell : CardListCell<WaitingRoomCardCellData>
{
    protected override void Show(WaitingRoomCardCellData row)
    {
        ShowPick(row.SelectedIndex);
        if (row.IsStatus)
            Status.SetTextValue(row.UCardDo, reliability: row.Reliability);
        ShowEventMarks();
    }
}
