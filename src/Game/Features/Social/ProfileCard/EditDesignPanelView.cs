/*
 * Shows the controls for designing the card: a column of buttons and a row of slots below. The
 * panel holds no design of its own; Show receives the slots, the selected layer and the modes, and
 * derives each picture, switch and enabled state from them. It hands every selector its own slot,
 * and the selector reloads its picture only when the path changes. Actions are attached from
 * outside through the public buttons.
 */
namespace QV.Options.ManagerBusinessCard;

/// <summary>One slot below the card: its picture, and whether it is selected or waits to be swapped.</summary>
public sealed class CardSelectorContent(int layerIndex) : SceneView
{
    public readonly QVButton Button = new() { IsScaleForcePivotCenter = false };
    readonly Image rim = new() { Sprite = Parts.Panel(12, 1) };
    readonly ImageLoader picture = Picture("Still");
    readonly MarkImage plus = Icon("Empty", "plus", Tone.Muted, Tone.Muted);
    readonly SceneObject sorting = Ground("Sorting", Parts.Dot, Tone.Lemon, Icon("Swap", "swap").At(Fill, 12, 12));
    /// <summary>
    /// The path of the picture now in the loader. Replace compares and updates it, so repeated
    /// calls of Show do not load the same still again.
    /// </summary>
    string? shown;

    /// <summary>
    /// Counts from 0 and serves as the index into the slots, while the tag on the selector shows it
    /// from 1.
    /// </summary>
    public int LayerIndex => layerIndex;

    protected override SceneObject Build() =>
        Group(
                $"Selector{layerIndex}",
                Image("Bed", color: Tone.Mist).At(Fill, 9, 9),
                picture.At(Fill, 9, 9),
                plus.At(Center, 0, 0, 54, 54),
                Tag("Number", $"{layerIndex + 1}", Tone.Ink).At(TopLeft, -3, -6, h: 36),
                sorting.At(Center, 0, 0, 78, 78)
            )
            .With(rim)
            .With(Button);

    public void Show(DesignCardInfo slot, bool isSelect, bool isSorting)
    {
        picture.Replace(ref shown, slot.StillPath(isOwn: true));
        rim.Color = isSelect ? Tone.Lemon : Tone.Paper;
        plus.Object.IsActive = slot.card_id == 0;
        // The swap mark appears on the selected slot alone, and only while sorting.
        sorting.IsActive = isSelect && isSorting;
    }
}

public sealed class EditDesignPanelView : SceneView
{
    public readonly QVButton CardSelect = Button("CardSelect", Text("PROFILE_EDIT_SELECT_PLAYER"), "cards", textSize: 30);
    public readonly QVButton CardBgSelect = Button("CardBg", textSize: 27);
    public readonly QVButton CardAwakeSelect = Button("CardAwake", textSize: 27);
    public readonly QVButton BgSelect = Button("BgSelect", Text("PROFILE_EDIT_SELECT_BG"), "camera", textSize: 30);
    public readonly QVButton ProfileEnabled = Button("ProfileEnabled", textSize: 27);
    public readonly QVButton Reset = Button("ResetDesign", Text("PROFILE_EDIT_RESET"), "refresh", textSize: 30);
    public readonly QVButton Apply = Button("ApplyDesign", Text("PROFILE_EDIT_APPLY"), "check", Kind.Go);
    public readonly CardSelectorContent[] Selectors =
    [
        .. Enumerable.Range(0, ManagerBusinessCardModel.MAX_CARD).Select(static i => new CardSelectorContent(i)),
    ];
    readonly Label description = Label("Description", "", Face.Small, align: TextAlign.Center, fit: TextFit.Shrink);

    protected override SceneObject Build()
    {
        // The column holds the description, these six buttons and Apply: 75 + 6 × 78 + 90 plus
        // seven gaps of 9 is 696, within the 756 available. Another button of 78 with its gap
        // would not fit.
        QVButton[] buttons = [CardSelect, CardBgSelect, CardAwakeSelect, BgSelect, ProfileEnabled, Reset];
        return Group(
            "EditDesignPanel",
            Down(9, [description.WithSize(468, 75), .. buttons.Select(static button => button.WithSize(450, 78)), Apply.WithSize(450, 90)])
                .At(Right, 0, 0, 468, 756),
            Foot(Across(15, [.. Selectors.Select(static selector => selector.WithSize(238, 142))]))
        );
    }

    /// <summary>
    /// Needs a slot for each selector, at least MAX_CARD in all, and a layer that is a valid index
    /// into them.
    /// </summary>
    public void Show(IReadOnlyList<DesignCardInfo> slots, int layer, bool isSorting, bool isShowProfile)
    {
        foreach (var selector in Selectors)
            selector.Show(slots[selector.LayerIndex], selector.LayerIndex == layer, isSorting);
        var slot = slots[layer];
        bool hasCard = slot.card_id != 0;
        // A card that the player does not own yields null and so counts as not awakened.
        bool isAwake = CardMaster.GetUserCardDO(slot.card_id)?.VO.is_awake == 1;
        CardBgSelect.IsInteractable = hasCard;
        CardAwakeSelect.IsInteractable = isAwake;
        // An empty slot is stored with is_show_bg set, so without the check for a card its
        // disabled switch would look on.
        ShowSwitch(CardBgSelect, hasCard && slot.is_show_bg, "PROFILE_EDIT_ENABLED_BG", "PROFILE_EDIT_DISABLE_BG");
        // The flag is inverted: image_type selects the art numbered 0, so the awakened art is on
        // when it is false. A newly placed awakened card has it true and starts with this switch
        // off.
        ShowSwitch(CardAwakeSelect, isAwake && !slot.image_type, "PROFILE_EDIT_ENABLE_AWAKENING", "PROFILE_EDIT_DISABLE_AWAKENING");
        ShowSwitch(ProfileEnabled, isShowProfile, "PROFILE_EDIT_ENABLE", "PROFILE_EDIT_DISABLED");
        description.Text = Text(isSorting ? "PROFILE_EDIT_SWAP_DISCRIPTION" : "PROFILE_EDIT_DISCRIPTION");
    }

    static void ShowSwitch(QVButton button, bool isOn, string onKey, string offKey) =>
        (button.Text, button.Kind) = isOn ? (Text(onKey), Kind.On) : (Text(offKey), Kind.Plain);
}
