/*
 * Shows one exhibit at a time and swaps it when a tab is chosen. Initialize prepares the shared
 * loader before the first Show, because each exhibit receives that loader when it opens. Input
 * reaches whichever exhibit is current through Orbit, which is a component of the stage itself and
 * so stays when Show empties the stage.
 */
using QV.Match.Loader;

namespace QV.Tools;

/// <summary>For developers: shows heads, costumes, bodies and stadiums as the game loads them.</summary>
public sealed class ModelTest(ModelTestView view) : QVSceneBase
{
    readonly RuntimeModelResourceLoader loader = new();

    public Exhibit? Shown { get; private set; }

    protected override async Task Initialize()
    {
        loader.Initialize(SceneAssetManager!);
        On(view.Tabs.Chosen, page => Show(page).Forget());
        view.Stage.Add(new Orbit(this));
        await Show(view.Tabs.First);
    }

    public Task Show(int page)
    {
        Shown?.Object.Destroy();
        view.Stage.ReplaceChildren([]);
        view.Buttons.ReplaceChildren([]);
        Shown = ModelTestView.Pages[page].Make();
        Object.Scene!.Add(new SceneObject("Exhibit", Shown));
        return Shown.Open(view, loader, SceneAssetManager!);
    }

    /// <summary>Dragging turns the camera, the wheel changes its distance, and a tap selects.</summary>
    sealed class Orbit(ModelTest test) : Component, IDrag, IWheel, ITap
    {
        public void DragStart(PointerEvent e) { }

        /// <summary>
        /// The factor 1 keeps the distance, and a drag of 10 units becomes a turn of -2.
        /// </summary>
        public void Drag(PointerEvent e) => test.Shown?.Orbit(e.DeltaIn(this) / -5, 1);

        public void DragEnd(PointerEvent e) { }

        public void Wheel(PointerEvent e) => test.Shown?.Orbit(default, 1 - e.Wheel.Y * 0.1f);

        public void Tap(PointerEvent e) => test.Shown?.Tap(e.Position);
    }
}
