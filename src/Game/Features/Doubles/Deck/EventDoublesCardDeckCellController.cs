using QV.CardDeck;

namespace QV.EventDoublesCardDeck;

/// <summary>A starting slot of an event deck. The label "1P" or "2P" tells its position, in place of the goalkeeper's mark.</summary>
public sealed class EventDoublesCardDeckCellController(int slot) : CardDeckCellController($"Starter{slot + 1}"), IFirstChoice
{
    bool IFirstChoice.IsFirstChoice => true;

    protected override SceneObject Build()
    {
        var root = base.Build();
        root.AddChild(Image("Label", AssetDataLoad.GetEventDoublesPlayerLabelImagePath(slot + 1)).At(TopLeft, -18, -33, 120, 60));
        return root;
    }

    /// <summary>Shows the goalkeeper's mark as well, until the slot is filled again.</summary>
    public void SetPositionIcon() => PositionIcon.IsActive = true;

    public void SetBonusIcon(int cardId) => CardImage.SetStoryEventIcon(cardId);
}
