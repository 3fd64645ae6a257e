/*
 * Asks whether one or more panels are to be released and returns the player's answer. Confirm
 * fills in the question, the caution, the effects and the costs before it calls Ask, since the
 * height of the dialog depends on the effects. Subclasses supply the title key and the view for
 * each effect type, and may narrow the effects or replace the frame around the items.
 */
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard.Dialogs;

/// <summary>Asks whether panels are to be released, and shows what they give and what they cost.</summary>
public abstract class CardBoardOpenDialogBase(string name, DialogSize size) : FrameDialog(name, size)
{
    const float QuestionHeight = 60;
    const float ItemsHeight = 180;
    const float Spacing = 9;
    const float BarRoom = 42;

    readonly Label releaseMessageText = Line("Question", "", Face.Lead, align: TextAlign.Center);
    readonly Label cautionText = Line("Caution", "", Face.Lead, Tone.Coral, TextAlign.Right);
    readonly SceneObject effectViewParent = Group("Effects");
    /// <summary>
    /// Written by CreateEffectList and read by ContentHeight, so the effects must be laid out
    /// before the dialog takes its size.
    /// </summary>
    float effectsHeight;

    /// <summary>The items side by side.</summary>
    protected SceneObject ItemRoot { get; } = Group("ItemRoot");

    /// <summary>The text key of the title; those of the two buttons begin with it.</summary>
    protected abstract string TitleKey { get; }

    protected abstract CardBoardEffectViewBase ViewFor(EffectViewType type);

    /// <summary>The part of the dialog that contains <see cref="ItemRoot"/>.</summary>
    protected virtual SceneObject ItemList() => Group("ItemList", ItemRoot.At(Center, 0, 0, 1, CardBoardConsumeItemIconView.Size.Y));

    protected virtual IReadOnlyList<PanelEffectData> ShownEffects(IReadOnlyList<PanelEffectData> effects) => effects;

    /// <summary>
    /// Rounds up to a multiple of 30: with effects of 200 the sum is 60 + 200 + 180 = 440, which
    /// becomes 450.
    /// </summary>
    protected override float? ContentHeight => MathF.Ceiling((QuestionHeight + effectsHeight + ItemsHeight) / 30) * 30;

    protected override IReadOnlyList<INode> Content()
    {
        var effects = Scroll("EffectList", effectViewParent).At(Fill);
        // The list fills what the question above and the items below leave free. The negative
        // inset lets it extend 42 past the right edge.
        effects.Rect.Insets = (0, ItemsHeight, -BarRoom, QuestionHeight);
        return
        [
            releaseMessageText.At(Top, 0, 0, 900, 45),
            effects,
            Line("NeedItem", Text("CARD_BOARD_DIALOG_NEED_ITEM"), Face.Tag, Tone.Deep).At(BottomLeft, 6, 129, 300, 39),
            cautionText.At(BottomRight, 6, 126, 660, 45),
            ItemList().At(Bottom, h: CardBoardConsumeItemIconView.Size.Y),
        ];
    }

    /// <param name="isReachable">False when a locked panel lies before these.</param>
    public async Task<bool> Confirm(UCardDO card, IReadOnlyList<CardBoardPanelData> panels, bool isReachable, CancellationToken token)
    {
        releaseMessageText.Text =
            panels.Count == 1 ? Text("CARD_BOARD_DIALOG_RELEASE_QUESTION") : Text("CARD_BOARD_MULTI_DIALOG_DESCRIPTION", panels.Count);
        // A lock blocks the release here only if the panel stands alone; for several panels
        // isReachable alone decides.
        bool canRelease = isReachable && panels is not [{ IsLocked: true }];
        Buttons[0].IsInteractable = canRelease;
        // The first panel's own reason goes before the general text. The panels must not be empty
        // when the release is refused.
        cautionText.Text = canRelease ? "" : panels[0].LockedReasonText ?? Text("CARD_BOARD_DIALOG_UNREACHABLE");
        CreateEffectList(card, ShownEffects([.. panels.SelectMany(static panel => panel.PanelEffects)]));
        CreateConsumeItemList(panels);
        // Only the first button, with index 0, counts as consent; every other result gives false.
        return await Ask(Text(TitleKey), "", [Text($"{TitleKey}_OK"), Text($"{TitleKey}_CANCEL")], token) == 0;
    }

    void CreateEffectList(UCardDO card, IReadOnlyList<PanelEffectData> effects)
    {
        // The list is built anew on each call. Without this the old views would lie under the new
        // ones.
        effectViewParent.DestroyChildObject();
        effectsHeight = 0;
        foreach (var (type, group) in CardBoardPanelEffectUtility.GetViewEffects(effects, card).Where(static view => view.Value.Count > 0))
        {
            var view = ViewFor(type);
            // Initialize must come before Height is read, because it creates the rows and adds up
            // their heights.
            view.Initialize(CardBoardPanelEffectUtility.GetViewTitle(type), group, card);
            effectViewParent.AddChild(view.At(Top, 0, effectsHeight, h: view.Height));
            effectsHeight += view.Height + Spacing;
        }
        // The views are placed by offset, so the parent needs its height set by hand. The sum
        // includes a spacing of 9 after the last view.
        effectViewParent.Rect.Height = effectsHeight;
    }

    void CreateConsumeItemList(IReadOnlyList<CardBoardPanelData> panels)
    {
        var cell = CardBoardConsumeItemIconView.Size;
        // Costs are merged by item: two panels that need 3 and 5 of one item give a single icon
        // with 8.
        var needs = panels
            .SelectMany(static panel => panel.ConsumeItems)
            .GroupBy(static item => item.ItemId, static item => item.ItemNum)
            .ToArray();
        // Without player data the owned count is shown as 0.
        ItemRoot.ReplaceChildren(
            needs.Select(
                (need, i) =>
                    new CardBoardConsumeItemIconView(need.Key, ProxyBase.Data?.ItemCount(need.Key) ?? 0, need.Sum()).At(
                        Left,
                        i * cell.X,
                        0,
                        cell.X,
                        cell.Y
                    )
            )
        );
        // ItemList starts the root with a width of 1; the real width is known only once the
        // distinct items are counted.
        ItemRoot.Rect.Width = needs.Length * cell.X;
    }
}
