/*
 * Loads figures into one Anim2DCharacterController, among them one that does not exist and two at
 * the same time, and checks that each wait ends and which figure is left.
 */
using Game.Tests.Ui;
using QV.Anim2D;
using R3;

namespace Game.Tests.Staging;

public sealed class Anim2DTests : UiTest
{
    [Fact]
    public void Every_wait_for_a_figure_ends_and_the_last_one_asked_for_stays()
    {
        const int nobody = 999;
        var view = Show(new Anim2DCharacterController());
        int failed = 0;
        int shown = 0;
        view.IsFailedAsyncLoadAsObservable().Subscribe(_ => failed++);
        // The second try shows that a failed load leaves nothing behind that would block the next.
        for (int i = 0; i < 2; i++)
            RunUntil(view.OnInitializedAsync(nobody, 1, isLocal: true));
        Assert.Equal((2, 0), (failed, view.Anim2DdCharaId));

        var late = view.OnInitializedAsync(1, 1, isLocal: true);
        RunUntil(view.OnInitializedAsync(30, 1, isLocal: true));
        // The load that was overtaken still has to end, but its figure 1 must not replace 30.
        RunUntil(late);
        // Subscribed after the loading and told once all the same. The load of figure 1 further
        // down does not raise the count.
        view.OnInitializedAsObservable().Subscribe(_ => shown++);
        var figure = Assert.Single(App.Scenes.FindAll<Figure>());
        Assert.Equal((1, 30), (shown, view.Anim2DdCharaId));

        view.OnFace("idle");
        Assert.Equal("normal", figure.Face.Current);
        view.OnDestroyAnim2DModel();
        Frames();
        Assert.Empty(App.Scenes.FindAll<Figure>());

        RunUntil(view.OnInitializedAsync(1, 1, isLocal: true));
        Assert.Equal((1, 1), (shown, view.Anim2DdCharaId));
    }
}
