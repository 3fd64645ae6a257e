/*
 * Shows every player twice, in home and away kit, as a grid of bodies that a button rebuilds.
 * Arrange dresses them once and hands Dress to the button. Dress preloads the files, destroys the
 * old bodies and makes new ones, with keepers and field players exchanged on every second run.
 */
using Art.World3D;
using QV.Chara;

namespace QV.Tools;

/// <summary>All characters in both kits, as field players or goalkeepers.</summary>
sealed class CostumesExhibit : Exhibit
{
    const int Columns = 17;
    CharaBody[] bodies = [];
    bool areSwapped;

    protected override async Task Arrange()
    {
        Watch(new(0, 3.05f, 0), 40, new(0, 0), 10.8f);
        await Dress();
        var swap = Offer("キーパーと交換");
        OnTap(swap, Dress);
    }

    async Task Dress()
    {
        var all = Players.All.Values.SelectMany(static player => (int[])[1, 2], static (player, kit) => (player, kit));
        await Preload(all.Select(one => (one.player.Id, one.kit, one.player.IsKeeper != areSwapped)));
        bodies.Foreach(static body => body.Object.Destroy());
        bodies = await Task.WhenAll(
            all.Select(
                (one, i) =>
                    Person(
                        one.player.Id,
                        new((i % Columns - Columns / 2) * 0.76f, (2 - i / Columns) * 2.05f, 0),
                        12,
                        one.kit,
                        one.player.IsKeeper != areSwapped,
                        i % 10 == 4
                    )
            )
        );
        // Flipped last, since Preload and Person must both see the same value.
        areSwapped = !areSwapped;
    }
}
