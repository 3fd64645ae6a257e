/*
 * Gives each player a scroll in his own slot and plays brush and scroll together. Exercise picks
 * the opening motion by the better hand and the outcome, then goes on to a writing motion that
 * depends on the outcome alone.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each writes a motto with a big brush, in his better hand. On failure the main player's ends in a blot.</summary>
public sealed class PracticeCalligraphy : SpotDrill
{
    Prop[] scrolls = [];

    /// <summary>
    /// The row is centred on x = -1: three players stand at -5.6, -1 and 3.6, two at -3.3 and 1.3.
    /// </summary>
    protected override FieldLayout Lay() =>
        new("gym", MenuName.Men007)
        {
            Zoom = 1.15f,
            Start = [.. Enumerable.Range(0, PlayerCount).Select(slot => At((slot - (PlayerCount - 1) / 2f) * 4.6f - 1, -1))],
            ResultPositionX = 0,
        };

    protected override void Furnish() => scrolls = PutAtEach("calligraphy.scroll", order: -1);

    protected override Task PlayPracticeAnimation()
    {
        SeparateAll();
        return Begin([0, .3f, .6f], SetSuccessConfirm);
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        var (success, fail) =
            player.DominantHand == DominantType.Right
                ? (Calligraphy01SuccessPre, Calligraphy01FailPre)
                : (Calligraphy02SuccessPre, Calligraphy02FailPre);
        await PlayWith(player, isSuccess ? success : fail, scrolls);
        var writing = isSuccess ? CalligraphySuccess : CalligraphyFail;
        await PlayWith(player, writing, scrolls);
        // The name is built from the writing motion, such as CalligraphySuccessEnd. It loops on
        // the scroll without being awaited.
        scrolls[SlotOf(player)].Play($"{writing}End", loop: true);
    }
}
