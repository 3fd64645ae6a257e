/*
 * Tests the life of a panel: showing it again reuses the instance and calls OnShow once more,
 * while showing it after a finished hide builds a new one.
 */
using QV.UI;

namespace Game.Tests.Ui;

public sealed class PanelTests : UiTest
{
    sealed class Sheet : BaseUIPanelPresenter
    {
        public int Shown { get; private set; }
        public override ELayerType LayerType => ELayerType.Dialog;

        protected override SceneObject Build() => SceneObject.Flat("Sheet");

        public override void OnShow() => Shown++;
    }

    [Fact]
    public void A_panel_is_made_once_and_anew_after_it_was_hidden()
    {
        var panels = UIPanelController.Instance;
        var layer = panels.LayerOf(ELayerType.Dialog)!;
        layer.ShowMaskPanel();
        var first = panels.OnShow<Sheet>();
        Assert.Same(first, panels.OnShow<Sheet>());
        Assert.Equal(2, first!.Shown);
        // Hiding runs over several frames and is not awaited, so the panel can still be fetched
        // one frame later.
        panels.OnHideAnimation<Sheet>().Forget();
        Frames();
        // It is seen on its way out.
        Assert.Same(first, panels.Get<Sheet>());
        Frames(10);
        Assert.Null(panels.Get<Sheet>());
        Assert.NotSame(first, panels.OnShow<Sheet>());
        // The sheet is showing, so a clean-up limited to inactive panels must leave it on the
        // layer.
        layer.OnStackPanelDestroy(isNotActiveOnly: true);
        Assert.True(layer.Has(typeof(Sheet)));
        panels.OnAllHide();
        Assert.False(layer.IsStack);
    }
}
