/*
 * Has the players read side by side, each starting a little after the next. Exercise splits a
 * figure for the length of its motion, so that the books can lie between its halves, then joins it
 * again.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>They sit down with a book. On failure the main player is asleep by the third page.</summary>
public sealed class PracticeReading : SpotDrill
{
    /// <summary>
    /// The row is Level - 1 and the column the role. With three, Main starts last, at .5.
    /// </summary>
    static readonly float[][] delays =
    [
        [0],
        [.5f, 0],
        [.5f, .25f, 0],
    ];

    Prop[] books = [];

    protected override FieldLayout Lay() =>
        new("locker", MenuName.Men002)
        {
            Zoom = 1.3f,
            Spacing = 4,
            IsSitting = true,
        };

    protected override void Furnish()
    {
        PutAtEach("reading.cushion", isFlat: true);
        books = PutAtEach("reading.books", BetweenHalves);
    }

    protected override Task PlayPracticeAnimation()
    {
        SetSuccessConfirm();
        return Begin(delays[Level - 1]);
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        // The place in the cast, from 1. Three players get 1 to 3 and 10 to 12, so no two share a
        // value.
        int order = Cast.TakeWhile(other => other != player).Count() + 1;
        Separate(player, order, order + 9);
        await PlayWith(player, isSuccess ? ReadingSuccess : ReadingFail, books);
        player.SetIsSkeletonSeparate(false);
    }
}
