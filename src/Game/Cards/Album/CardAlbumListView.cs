/*
 * Lays out the album list with a footer for the collected count, and the full-screen viewer next
 * to the list page in one group. The presenter passes the numbers in through ShowCollected.
 */
using QV.Card;

namespace QV.CardList;

public sealed class CardAlbumListView() : CardListViewBase(static () => new CardImageLargeInfinityCell(), hasPossess: true)
{
    public readonly CardListFullScreenViewer FullScreenViewer = new() { IsCardAlbumScene = true };

    readonly Gauge progress = Gauge("Progress");
    readonly Label owned = Line("Owned", "", Face.Title, align: TextAlign.Right);

    protected override SceneObject Build() =>
        Group(
            "Album",
            ListPage(
                "CardAlbumList",
                Foot(
                    Panel(
                            "Collected",
                            Line("Heading", Text("CARD_SORT_HAVE_SITUATION"), Face.Lead, Tone.Deep).At(Left, 36, 0, 150, 48),
                            progress.At(Left, 204, 0, 420, 21),
                            owned.At(Right, 36, 0, 240, 60)
                        )
                        .At(Left, 0, 0, 930, 96)
                )
            ),
            FullScreenViewer
        );

    public void ShowCollected(int cards, int all)
    {
        owned.Text = $"{cards}<size=27> / {all}</size>";
        // Math.Max avoids a division by zero: 0 of 0 gives 0 / 1 = 0. The cast applies before the
        // division; with whole numbers 30 of 120 would give 0 instead of 0.25.
        progress.Value = (float)cards / Math.Max(all, 1);
    }
}
