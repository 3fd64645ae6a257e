/*
 * Plays the tea drill, in which each place has its own chair, table, tea set and steam. Furnish
 * puts these out and keeps them in arrays, PlayPracticeAnimation settles the result and starts the
 * turns, and Exercise is one player's turn. A turn is three motions in a row, which the table and
 * the tea set play along with.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each sits down at his table, pours a cup and drinks. On failure the main player scalds his tongue and spills it.</summary>
public sealed class PracticeAfternoonTea : SpotDrill
{
    const float PanTime = 1;
    const float SteamTime = 4;

    Prop[] tables = [];
    Prop[] teasets = [];
    CanvasParticles[] steams = [];

    protected override FieldLayout Lay() =>
        new("pool", MenuName.Men005)
        {
            Zoom = 1.25f,
            Spacing = 4.3f,
            FormationPositionX = .6f,
        };

    protected override void Furnish()
    {
        PutAtEach("tea.chair", order: -1);
        tables = PutAtEach("tea.table", BetweenHalves);
        teasets = PutAtEach("tea.set", BetweenHalves + 1);
        // Needs the tea sets in place, and follows their order, so a player's slot finds his own
        // steam.
        steams = [.. teasets.Select(teaset => Emit(ParticleType.SteamEffect, teaset.PointAt(128, 190)))];
    }

    protected override Task PlayPracticeAnimation()
    {
        SeparateAll();
        SetSuccessConfirm();
        Camera.PanTo(Layout.FormationPositionX, PanTime);
        return Begin(MainLast(.1f), endingRole: Level - 1);
    }

    protected override async Task Exercise(Player player, bool isSuccess)
    {
        await PlayWith(player, AfternoonteaPre, tables, teasets);
        // Counted from the end of the first motion and not awaited, so the steam stops while the
        // next motions run.
        After(SteamTime, steams[SlotOf(player)].Stop);
        await PlayWith(player, isSuccess ? AfternoonteaSuccess : AfternoonteaFail, tables, teasets);
        await PlayWith(player, isSuccess ? AfternoonteaSuccessEnd : AfternoonteaFailEnd, tables, teasets);
    }
}
