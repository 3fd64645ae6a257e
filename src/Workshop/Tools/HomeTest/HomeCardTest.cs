/*
 * Shows one home card per character, to compare their figures. Initialize keeps the first card of
 * each character, and both the button and the toggle go through Show, which builds a new card each
 * time.
 */
using QV.Home;

namespace QV.Tools;

public sealed class HomeCardTestView : SceneView
{
    public readonly SceneObject Room = Group("Cards");
    public readonly QVButton Next = Button("Next", "次の人", "right");
    public readonly Toggle LevelHeads = Choice("LevelHeads", "頭の高さをそろえる");

    protected override SceneObject Build() =>
        Group(
            "HomeCardTest",
            Room,
            Across(24, Next.WithSize(360, 96), LevelHeads.WithSize(480, 96)).At(Bottom, 0, 36, 1200, 96).With(new Canvas { Order = 2 })
        );
}

/// <summary>Shows all characters as on home, and with all heads at the same height.</summary>
public sealed class HomeCardTest(HomeCardTestView view) : ToolScene("ホームのカード")
{
    /// <summary>The growth of a figure for two centimetres of height.</summary>
    const float Level = 5.1f;
    CardMaster[] cards = [];
    int shown;

    protected override async Task Initialize()
    {
        await base.Initialize();
        cards = [.. DatabaseManager.Instance.CardMasterTable.Rows.DistinctBy(static card => card.CharacterId)];
        OnTap(view.Next, () => Show(shown + 1));
        // Shows the same index again, because the height setting is applied while a card is being
        // built.
        OnTap(view.LevelHeads.Changes, _ => Show(shown));
        await Show(0);
    }

    async Task Show(int index)
    {
        // Wraps round after the last character: with 30 cards, index 30 becomes 0. The list must
        // not be empty, as the remainder would divide by zero.
        shown = index % cards.Length;
        var card = new HomeCharacterCard(new(1, cards[shown], 1)) { PerHeightAnchorDistance = Level };
        view.Room.ReplaceChildren([card.At(Edge.Fill)]);
        if (view.LevelHeads.IsOn)
            card.Anim2dCharaHeightSetUp(card.CharacterId);
        await card.ChangeCardType(isAnim2D: true, isImmediate: true);
    }
}
