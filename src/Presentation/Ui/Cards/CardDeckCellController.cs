/*
 * Shows one deck slot as a small card with a selection frame and a goalkeeper mark. Build lays the
 * parts out once; afterwards either CardDeckCellInit, for the deck, or CaptainDialogInit, for
 * choosing a captain, fills them. Both set the card and all the marks anew, so a cell can be
 * filled again without keeping marks of its last content.
 */
using QV.Card;
using static QV.CardListState;

namespace QV.CardDeck;

/// <param name="UCardDo">Null for an empty slot.</param>
public sealed record CardDeckCellParam(UCardDO? UCardDo, int CardIndex, int DeckIndex);

/// <summary>One starting slot of a deck, with the marks of captain and goalkeeper.</summary>
public class CardDeckCellController(string name = "Slot") : UIComponentBase
{
    /// <summary>
    /// Compared with CardIndex, which counts from 0, so this is the fifth slot.
    /// </summary>
    const int GoalkeeperSlot = 4;

    readonly Image selectFrame = Image("Select", CardLook.Silhouette, Tone.Lemon);

    protected SceneObject PositionIcon { get; } = GoalkeeperMark();

    public CardImageSmallController CardImage { get; } = new(name);

    internal static SceneObject GoalkeeperMark() =>
        Group(
            "Goalkeeper",
            Image("Rim", Parts.Dot).At(Fill),
            Image("Disc", Parts.Dot, Art.Interface.Look.Positions[^1].Color.ToColor()).At(Fill, 3, 3),
            Icon("Glove", "glove", Tone.Paper, Tone.Paper).At(Fill, 11, 11)
        );

    protected override SceneObject Build()
    {
        var size = CardImageSmallController.SizeFor(CardImageSmallController.MAIN_VIEW_SIZE);
        // The selection frame comes first and reaches 10 units beyond the card, so only its rim
        // shows around it.
        return Sized(
            $"{name}Cell",
            size,
            selectFrame.At(Fill, -10, -10),
            CardImage.At(Center, 0, 0, size.X, size.Y),
            PositionIcon.At(TopRight, -10, -10, 57, 57)
        );
    }

    public virtual void CardDeckCellInit(
        int captainNumber,
        CardDeckCellParam param,
        IReadOnlyList<int> cardIds,
        Action<int, int, SelectMemberTypeState>? onTap,
        Action<int, IReadOnlyList<int>>? onLongPress
    )
    {
        CardImage.DeckCardInit(
            new(param.UCardDo, param.CardIndex, false),
            SelectMemberTypeState.StarterMember,
            cardIds,
            onTap,
            onLongPress
        );
        // An empty slot passes 0 as the card id, which also replaces the icon of an earlier card.
        CardImage.SetStoryEventIcon(param.UCardDo?.CardId ?? 0);
        PositionIcon.IsActive = param.CardIndex == GoalkeeperSlot;
        // Captain numbers count from 1 and card indexes from 0: captain 5 is the card at index 4.
        // An empty slot never shows the mark here.
        SetShowCaptainIcon(param.UCardDo != null && captainNumber == param.CardIndex + 1);
        SetSelect(false);
    }

    public void CaptainDialogInit(int captainNumber, CardDeckCellParam param, Action<int> onTap)
    {
        // The callback receives the index counted from 0, not a captain number, so a caller has to
        // add 1 before comparing the two.
        CardImage.ChangeCaptainDialogInit(new(param.UCardDo, param.CardIndex, false), () => onTap(param.CardIndex));
        PositionIcon.IsActive = param.CardIndex == GoalkeeperSlot;
        SetShowCaptainIcon(captainNumber == param.CardIndex + 1);
        // In this dialog the frame marks the current captain, whereas the deck starts with no slot
        // selected.
        SetSelect(captainNumber == param.CardIndex + 1);
    }

    public void SetSelect(bool isSelected) => selectFrame.Object.IsActive = isSelected;

    public void SetShowCaptainIcon(bool isShown) => CardImage.ShowCaptainMark(isShown);
}
