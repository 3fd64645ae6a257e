namespace QV.Tools;

/// <summary>A developers' scene with several pages and a tab for each. A page is created again each time it is chosen.</summary>
/// <param name="first">The page that is shown at first, from 1.</param>
public abstract class PagedTool(int first, (string Name, Func<SceneView> Make)[] pages) : SceneView
{
    protected readonly SceneObject room = Group("Page");
    protected readonly TabBase tabs = Tabs(
        "Tabs",
        new TabBase { First = Math.Clamp(first - 1, 0, pages.Length - 1) },
        [.. pages.Select(static page => page.Name)]
    );

    /// <summary>Arranges the tabs and the area for the page.</summary>
    protected abstract SceneObject Lay();

    protected sealed override SceneObject Build()
    {
        Show(tabs.First);
        On(tabs.Chosen, Show);
        return Lay();
    }

    void Show(int page)
    {
        room.DestroyChildObject();
        room.AddChild(pages[page].Make().Open());
    }
}
