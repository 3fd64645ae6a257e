/*
 * Has each player mix a drink at a table of his own. Furnish fills tables and blenders, and
 * Exercise hands both to PlayWith along with the motion, so Furnish has to come first.
 */
using static Performances.AnimationName;

namespace Performances.Drills;

/// <summary>Each fills a blender and tastes what comes out. On failure the main player has added a fish.</summary>
public sealed class PracticeMakeDrink : SpotDrill
{
    const float PanTime = 1;

    Prop[] tables = [];
    Prop[] blenders = [];

    protected override FieldLayout Lay() =>
        new("locker", MenuName.Phy005)
        {
            Zoom = 1.25f,
            Spacing = 4.2f,
            FormationPositionX = .6f,
        };

    protected override void Furnish()
    {
        tables = PutAtEach("drink.table", BetweenHalves);
        // One order above the table, so that the blender is drawn over it.
        blenders = PutAtEach("drink.blender", BetweenHalves + 1);
    }

    protected override Task PlayPracticeAnimation()
    {
        SeparateAll();
        Camera.PanTo(Layout.FormationPositionX, PanTime);
        // SetSuccessConfirm is handed over, not called here: Begin settles when it runs.
        return Begin(MainLast(.1f), SetSuccessConfirm);
    }

    protected override Task Exercise(Player player, bool isSuccess) =>
        PlayWith(player, isSuccess ? MakedrinkSuccess : MakedrinkFail, tables, blenders).End;
}
