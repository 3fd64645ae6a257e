/*
 * Runs the design editor of the player's card: which cards lie in the slots, their order and look,
 * the background and whether the profile block shows. EnterDesignPanel shows the panel and selects
 * a slot, and the subscribed taps then change either the slots in the card view or the design
 * record. Most changes end in Select, which redraws the panel from both. Nothing reaches the saved
 * card before ApplyDesign sends the two together, and ResetDesign copies the saved state back.
 */
using Saved = QV.Options.ManagerBusinessCard.ManagerBusinessCardModel;

namespace QV.Options.ManagerBusinessCard;

// The design editor. The card itself holds the working slots, since gestures change them there.
public sealed partial class ManagerBusinessCardPresenter
{
    readonly CardSelectListModel picker = new();
    EditDesignPanelModel design = null!;

    /// <summary>Fills the dialog with all cards, at the first visit to the editor: the screen opens sooner without it.</summary>
    Task? filling;

    /// <summary>The next tap on a selector swaps its slot with the selected one.</summary>
    bool IsCardSelectorContentSorting
    {
        get => Card.Gestures.IsPaused;
        set => Card.Gestures.IsPaused = value;
    }

    int Layer => Card.CurrentSelectLayer;
    DesignCardInfo[] Slots => Card.GetCurrentDesignCardInfoList();

    /// <summary>
    /// Leaves out IsShowProfile. Leaving the editor with just that switch changed asks no question,
    /// and BackToTop carries the switch over, so ApplyDesign has to compare it separately.
    /// </summary>
    bool IsPictureChanged =>
        !DesignSlots.AreEqual(Slots, Saved.DesignCardInfoList) || design.ManagerBackgroundId != Saved.ProfileCardInfo.ManagerCardBgId;

    void SubscribeDesignPanel()
    {
        var panel = view.DesignPanel;
        foreach (var selector in panel.Selectors)
            OnTap(selector.Button, () => TapSelector(selector.LayerIndex));
        // A tap on a card selects it or toggles the swap mode, but the swap itself is made by the
        // selector buttons alone.
        On(Card.CardTaps, SelectCardSelector);
        OnTap(panel.CardSelect, PickCard);
        OnTap(panel.CardBgSelect, () => ChangeSlot(static slot => slot with { is_show_bg = !slot.is_show_bg }));
        OnTap(panel.CardAwakeSelect, () => ChangeSlot(static slot => slot with { image_type = !slot.image_type }));
        OnTap(panel.BgSelect, PickBackground);
        OnTap(panel.ProfileEnabled, () => ChangeDesign(design with { IsShowProfile = !design.IsShowProfile }));
        OnTap(panel.Reset, ResetDesign);
        OnTap(panel.Apply, ApplyDesign);
    }

    void EnterDesignPanel()
    {
        ShowPanel(PanelType.EditDesign);
        filling ??= Initialize(view.CardDialog.List, picker);
        // Must follow ShowPanel, whose SetEditMode clears the gesture target. The last layer, 4 of
        // 0 to 4, is the front card.
        Select(Saved.MAX_CARD - 1);
    }

    void Select(int layer, bool isSorting = false)
    {
        Card.SetCurrentEditCardLayer(layer);
        IsCardSelectorContentSorting = isSorting;
        view.DesignPanel.Show(Slots, layer, isSorting, design.IsShowProfile);
    }

    /// <summary>A second tap on the selected card starts a swap, and a third ends it.</summary>
    void SelectCardSelector(int layer) => Select(layer, layer == Layer && !IsCardSelectorContentSorting && Slots[layer].card_id != 0);

    async Task TapSelector(int layer)
    {
        // Slots builds a new array at each call, so the swap has to work on one copy and hand it
        // back to the card.
        var slots = Slots;
        if (IsCardSelectorContentSorting)
        {
            (slots[layer], slots[Layer]) = (slots[Layer], slots[layer]);
            Card.UpdateDesignCardListView(slots);
            // The selection follows the moved card: with layer 4 selected, a tap on selector 1
            // swaps slots 4 and 1, then selects 1 and ends the swap mode.
            Select(layer);
            return;
        }
        SelectCardSelector(layer);
        if (slots[layer].card_id == 0)
            await PickCard();
    }

    void ChangeSlot(Func<DesignCardInfo, DesignCardInfo> change)
    {
        // The copy holds the positions and scales that gestures have left, so writing it back
        // keeps them.
        var slots = Slots;
        slots[Layer] = change(slots[Layer]);
        Card.UpdateDesignCardListView(slots);
        Select(Layer);
    }

    void ChangeDesign(EditDesignPanelModel next)
    {
        design = next;
        Card.LoadManagerBg(next.ManagerBackgroundId);
        Card.SetUserProfileViewActive(next.IsShowProfile);
        Select(Layer);
    }

    async Task PickCard()
    {
        // The list must be filled before a choice is offered. EnterDesignPanel has set the task by
        // then.
        await filling!;
        var choice = view.CardDialog.Choose(Lifetime);
        picker.Slots = Slots;
        picker.UpdateCardList();
        // An answer of 0 means no card was chosen and leaves the slot as it was.
        if (await choice is not 0 and var cardId)
            ChangeSlot(slot => CardSelectListModel.OnClickCard(slot, cardId));
    }

    protected override Task OnClickCardImage(int cardId)
    {
        // The slot is not changed here: PickCard waits for the dialog's answer and changes it
        // then.
        view.CardDialog.Apply(cardId);
        return Task.CompletedTask;
    }

    async Task PickBackground() =>
        ChangeDesign(
            design with
            {
                ManagerBackgroundId = await view.BackgroundDialog.Choose(Saved.Backgrounds, design.ManagerBackgroundId, Lifetime),
            }
        );

    void ResetDesign()
    {
        // The slots go back first, because ChangeDesign redraws the panel from them.
        Card.UpdateDesignCardListView(Saved.DesignCardInfoList);
        ChangeDesign(EditDesignPanelModel.Of(Saved.ProfileCardInfo));
        Select(Saved.MAX_CARD - 1);
    }

    async Task ApplyDesign()
    {
        if (IsPictureChanged || design.IsShowProfile != Saved.ProfileCardInfo.IsShowProfile)
            await Finish(Saved.AccessProfileCardDesignEditApi(design, Slots, Lifetime));
        else
            BackToTop();
    }
}
