/*
 * Lays out the selection part of the page, with the item list above and three buttons in the foot.
 * It reacts to nothing itself: the item presenter fills the list, enables buttons and handles
 * reset and recommend, while the scene's controller handles the tap on enhance.
 */
namespace QV.CardEnhance;

/// <summary>The experience items with their counters, and the buttons in the foot of the page.</summary>
public sealed class CardEnhanceItemSelectView : UIComponentBase
{
    /// <summary>
    /// Two cells of 621 with a gap of 18 need 1260, which fits the 1314 that Build gives the list.
    /// </summary>
    public readonly ListView<CardEnhanceItemCellData> Items = List("Items", static () => new CardEnhanceItemCell(), new(621, 216), 2, 18);
    public readonly QVButton ResetButton = Button("Reset", Text("DIALOG_RESET"), "refresh");
    public readonly QVButton RecommendButton = Button("Recommend", Text("CARD_ENHANCE_RECOMMEND_BTN_TEXT"), "auto");
    public readonly QVButton EnhanceButton = Button("Enhance", Text("CARD_ENHANCE_ACTION_BTN_TEXT"), "up", Kind.Go);

    protected override SceneObject Build() =>
        Group(
            "ItemSelect",
            CardEnhanceView.Stage("ItemList", Items.At(BottomRight, -48, 0, 1314, 474)),
            Foot(ResetButton.At(Left, 0, 0, 330, 96), RecommendButton.At(Left, 342, 0, 330, 96), EnhanceButton.At(Right, 24, 0, 480, 114))
        );
}
