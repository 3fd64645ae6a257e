/*
 * Extends the release dialog with a view for each kind of effect and with a cost list that scrolls
 * sideways. ItemList puts the item root of the base class into a scroll view and wires the arrows.
 * Show then decides whether scrolling is needed, and SetInteractiveArrowButton recolours the
 * arrows there and at each move.
 */
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>Asks whether to release a chain of panels, or a single panel that changes a skill.</summary>
public sealed class CardBoardMultipleOpenDialog() : CardBoardOpenDialogBase(nameof(CardBoardMultipleOpenDialog), DialogSize.Large)
{
    const string WHITE_COLOR = "#FFFFFF";
    const string GRAY_COLOR = "#CACACA";

    readonly QVButton leftArrow = Stepper("ItemsLeft", "left");
    readonly QVButton rightArrow = Stepper("ItemsRight", "right");
    /// <summary>
    /// Stays null until ItemList has run, so Show needs the content to be built by then.
    /// </summary>
    ScrollView itemScrollView = null!;

    protected override string TitleKey => "CARD_BOARD_DIALOG_RELEASE_CHECK";

    protected override CardBoardEffectViewBase ViewFor(EffectViewType type) =>
        type switch
        {
            EffectViewType.StatusUp => new CardBoardEffectStatusUpView(),
            EffectViewType.SkillGet => new CardBoardEffectSkillView(),
            EffectViewType.SkillEnhance or EffectViewType.SkillEvolution => new CardBoardEffectSkillLvUpView(),
            EffectViewType.Awakening => new CardBoardEffectTextView(),
            _ => new CardBoardEffectCostumeView(),
        };

    protected override SceneObject ItemList()
    {
        itemScrollView = Scroll("ItemScroll", ItemRoot, isHorizontal: true, hasBar: false);
        // An arrow jumps to its end of the list, not by one item.
        OnTap(leftArrow, () => itemScrollView.NormalizedPosition = new(0, 1));
        OnTap(rightArrow, () => itemScrollView.NormalizedPosition = new(1, 1));
        On(itemScrollView.Moves, SetInteractiveArrowButton);
        return Group("ItemList", itemScrollView.At(Fill, 72), leftArrow.At(Left, 0, 0, 60, 60), rightArrow.At(Right, 0, 0, 60, 60));
    }

    public override void Show(params Action?[] actions)
    {
        base.Show(actions);
        // Without room to scroll, the list is locked and both arrows disappear.
        itemScrollView.IsLocked = itemScrollView.Room.X <= 0;
        leftArrow.Object.IsActive = rightArrow.Object.IsActive = !itemScrollView.IsLocked;
        SetInteractiveArrowButton();
    }

    void SetInteractiveArrowButton()
    {
        // This changes only the colour, not whether an arrow takes a tap. At 0.1 the left arrow is
        // grey and the right one white; at 0.5 both are white.
        float position = itemScrollView.NormalizedPosition.X;
        leftArrow.Body!.Top.Color = Color.Parse(position < 0.15f ? GRAY_COLOR : WHITE_COLOR);
        rightArrow.Body!.Top.Color = Color.Parse(position > 0.85f ? GRAY_COLOR : WHITE_COLOR);
    }
}
