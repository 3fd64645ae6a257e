namespace QV.Chara.Board;

/// <summary>Reports the taps of all panels that lie below an object.</summary>
public sealed class BoardController : Component
{
    public required SceneObject BoardCanvasRoot { get; init; }

    public void InitializeBoard(Action<BoardPanel> panelClick)
    {
        foreach (var view in BoardCanvasRoot.GetAllBelow<BoardPanelView>())
            OnTap(view.Choose, () => panelClick(view.Panel));
    }
}
