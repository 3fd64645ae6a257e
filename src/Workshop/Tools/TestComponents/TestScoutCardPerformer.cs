/*
 * Shows gold cards from the card table in a grid and replays their result animation at each tap.
 * OnStarted and Frame both go through RunCards, which builds all performers anew.
 */
using Performances;

namespace QV.Tools;

/// <summary>Ten result cards, which are turned over at each tap.</summary>
public sealed class TestScoutCardPerformer : SceneView, IFrame
{
    const int Cards = 10;
    const int RARE_GOLD = 3;
    readonly SceneObject row = Group("Cards");

    protected override SceneObject Build() => ToolKit.ToolPage("ScoutCardTest", "タップするたびに、10枚がもう一度めくれる", row.At(Fill));

    protected override void OnStarted() => RunCards();

    public void Frame()
    {
        if (App.Current.Input.PointerWentDown)
            RunCards();
    }

    /// <summary>
    /// Replacing the children gives fresh performers, so nothing has to be rewound, even if a tap
    /// comes in mid-turn.
    /// </summary>
    void RunCards()
    {
        // Takes the first matches in table order, so each tap shows the same cards; with fewer
        // matches the grid is shorter.
        var cards = DatabaseManager.Instance.CardMasterTable.Rows.Where(static card => card.Rarity == RARE_GOLD).Take(Cards);
        row.ReplaceChildren(cards.Select(static (card, place) => Performer(card.Id, place)));
    }

    /// <summary>
    /// Place 7 lands in column 7 % 5 = 2 and row 7 / 5 = 1, so at x 120 + 624 = 744 and y 420.
    /// </summary>
    static SceneObject Performer(int cardId, int place)
    {
        const int columns = 5;
        var card = Image("Card", AssetDataLoad.GetCardSmallImagePath(cardId, 1));
        return Group(
                "Place",
                new ResultCardPerformer(card.At(Fill), New().At(TopRight, -15, -12, h: 42), Group("NoGifts"), RARE_GOLD, place)
            )
            .At(TopLeft, 120 + place % columns * 312, place / columns * 420, 264, 378);
    }
}
