/*
 * Shows one page of framework samples at a time, chosen by tabs. The names and factories in Pages
 * give both the tabs and their content, so the index of a tab is the index of its page. Show swaps
 * the page inside room.
 */
using R3;

namespace QV.Tools;

/// <summary>The framework's parts that no screen uses yet, a page for each kind.</summary>
public sealed class FrameworkTestView(int first) : SceneView
{
    static readonly (string Name, Func<SceneView> Make)[] Pages =
    [
        ("リスト", static () => new PagedLists()),
        ("値と文字", static () => new RuntimeValues()),
        ("サウンド", static () => new PlainSounds()),
        ("データ", static () => new PlainData()),
        ("配置", static () => new Placements()),
    ];

    readonly SceneObject room = Group("Page");
    /// <summary>
    /// The argument counts from 1 and is clamped: 0 opens the first page, and 9 opens the last, at
    /// index 4.
    /// </summary>
    readonly TabBase tabs = Tabs(
        "Tabs",
        new TabBase { First = Math.Clamp(first - 1, 0, Pages.Length - 1) },
        [.. Pages.Select(static page => page.Name)]
    );

    protected override SceneObject Build()
    {
        Show(tabs.First);
        On(tabs.Chosen, Show);
        return Group(
            "FrameworkTest",
            Image("Ground", Parts.Ground).At(Fill),
            Band("Title", "フレームワーク", indent: 90).At(TopLeft, -51, 21, h: 90),
            tabs.At(TopRight, 48, 36, 1050, 60),
            room.At(Center, 0, -66, 1800, 900)
        );
    }

    void Show(int page)
    {
        // The old page is destroyed, so coming back to a tab makes a fresh page without its former
        // state.
        room.DestroyChildObject();
        room.AddChild(Pages[page].Make().Open());
    }
}
